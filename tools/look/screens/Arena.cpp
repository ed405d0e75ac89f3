/*
 * Registers the screens of the rankings and the arena, up to the end of a fight. An entry opens
 * one of two dialogs, and `after` puts the taps that lead further in before the entry's own steps.
 * Accounts and orders make the difference between screens with the same taps, such as
 * "arena-rewards" and "arena-rewards-unranked".
 */
#include "app/Dlgs/Arena/RankPvPDlg.h"
#include "app/Dlgs/Ranks/RankDlg.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

/// The screen after these taps.
Screen after(const Lines& taps, Screen screen) {
  // The first wait gives the dialog time to open. {"caifu"} becomes "wait 0.3", "tap caifu", "wait
  // 0.300000"; without taps just the first wait remains.
  const Lines opening = joined({"wait 0.3"}, tapping(taps, 0.3));
  // The entry's own steps go last: "arena-fight" looks for `log` after `kaishi` has been tapped.
  screen.steps = joined(opening, screen.steps);
  return screen;
}

// The board is a template parameter so that each one yields a function without arguments, which
// fits `Screen::open` as it is.
template <RankDlg::Board board>
void openBoard() {
  openDlg<RankDlg>(Shade::None, board);
}

void openLadder() {
  openDlg<RankPvPDlg>(Shade::None);
}

constexpr auto openFamilyBoards = openBoard<RankDlg::Board::Level>;

// Short entries rely on the order of the fields in `Screen`: name, open, account, orders. The
// fights name their fields, as they skip to `steps`. "arena-fight" stops two seconds after `log`
// appears, while "arena-won" and "arena-lost" go on until `Image_8` can be seen.
const Screens kScreens{
    after({}, {"ranks", openFamilyBoards}),
    after({"caifu"}, {"ranks-wealth", openFamilyBoards}),
    after({"cengji", "you"}, {"ranks-layers", openFamilyBoards}),
    after({}, {"ranks-tower", openBoard<RankDlg::Board::Tower>, "yunqi"}),
    after({}, {"ranks-hall", openBoard<RankDlg::Board::Hall>}),
    after({"huizhang1"}, {"other-family", openFamilyBoards}),

    after({}, {"arena", openLadder}),
    after({"you"}, {"arena-unranked", openLadder, "linhai", {"score 0"}}),
    after({"jiangli"}, {"arena-rewards", openLadder}),
    after({"jiangli"}, {"arena-rewards-unranked", openLadder, "xinren"}),
    after({"jiangli", "lingqu"}, {"arena-rewards-claimed", openLadder, "linhai", {"score 1300"}}),
    after({"tiaozhan"}, {"arena-opponents", openLadder}),
    after({"tiaozhan"}, {"arena-opponents-no-tries", openLadder, "xinren", {"arena 0"}}),

    after({"fangshou"}, {"defence", openLadder}),
    after({"fangshou"}, {"defence-empty", openLadder, "xinren"}),
    after({"fangshou", "xuanz"}, {"formations", openLadder}),
    after({"fangshou", "xuanz", "xuankuang1"}, {"formation", openLadder, "linhai", {"item 1401 20"}}),
    after({"fangshou", "xuanz", "xuankuang5"}, {"formation-locked", openLadder}),
    after({"fangshou", "xuanz", "xuankuang3"}, {"formation-top", openLadder, "linhai", {"formation 3 10"}}),
    after({"tiaozhan", "tiaozhan1", "roster/1", "roster/2", "roster/3", "roster/5"}, {"attack", openLadder}),
    after({"tiaozhan", "tiaozhan4"}, {"attack-empty", openLadder, "xinren"}),

    after({"tiaozhan", "tiaozhan1", "roster/1", "roster/2", "roster/3", "roster/5", "kaishi"},
          {.name = "arena-fight", .open = openLadder, .steps = {"waitfor log", "wait 2"}}),
    after({"tiaozhan", "tiaozhan4", "kaishi"},
          {.name = "arena-won", .open = openLadder, .steps = {"waitfor log", "waitfor Image_8"}}),
    after({"tiaozhan", "tiaozhan1", "kaishi"},
          {.name = "arena-lost", .open = openLadder, .steps = {"waitfor log", "waitfor Image_8"}}),
};

}  // namespace

}  // namespace look
