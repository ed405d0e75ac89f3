/*
 * Shows how an arena fight ended, from the record that the fight leaves behind. Both sides are
 * filled by the same helper with opposite outcomes, and the result effect follows the player's
 * own. The places appear only if the player's ladder record is there.
 */
#include "app/Dlgs/Arena/VahallaPVPDlg.h"

#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Dlgs/Lineups/LineupFigures.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kResultEffect = dbEID::ID_68;
constexpr int kEffectOrder = 30;

/// The change of score is a fixed text: no reply tells the real one.
struct Outcome {
  std::string_view scoreChange;
  Color color;
  // The effect's two animations: the opening leads over into the loop.
  std::string_view opening;
  std::string_view loop;
};
constexpr Outcome kWon{"+5", {0, 255, 0}, "chenggong1", "chenggong2"};
constexpr Outcome kLost{"-3", {255, 0, 0}, "shibai1", "shibai2"};

// The side's number completes the widget names: side 2 fills `y2`, `mingzi2`, `fenshu2` and
// `fenshu2_1`.
void showSide(Layout& view, int side, const ArenaInfo& family, const Outcome& outcome) {
  addFamilyBadge(view.panel(concat("y", side)), family.huizhangID);
  view.text(concat("mingzi", side)).set(family.nickName);
  view.text(concat("fenshu", side)).set(family.score);
  view.text(concat("fenshu", side, "_1")).set(outcome.scoreChange).setColor(outcome.color);
}

}  // namespace

void VahallaPVPDlg::show(const ArenaOpponent& fight) {
  BaseDlg::show();
  Layout& backdrop = addBackdrop();
  Layout& view = addLayout("ui/pvpjiesuanUI.json");

  if (const auto& own = herodatamgr.rankInfo) {
    // `roleID` is the place on the ladder here, and 0 means not ranked.
    view.text("paiming1").set(own->roleID == 0 ? "未上榜" : concat(own->roleID));
    // `rank` is shown as a change of place. A negative number brings its own sign, so only the
    // others get a plus: 3 reads "+3", -2 reads "-2" and 0 reads "+0".
    view.text("paiming2").set(fight.rank >= 0 ? "+" : "", fight.rank);
  }
  const Outcome& outcome = fight.playerWon() ? kWon : kLost;
  showSide(view, 1, herodatamgr.vahallaInfo, outcome);
  showSide(view, 2, fight.vahallaInfo, fight.playerWon() ? kLost : kWon);
  addEffect(view.panel("texiao"), kResultEffect, {.order = kEffectOrder})
      .playThen(outcome.opening, outcome.loop, [&view] { view.show("Image_8"); });

  backdrop.onClick([] { enterHub(); });
}

}  // namespace app
