/*
 * Checks the arithmetic of idle rewards without opening a page: which cells a time yields, how
 * they grow, how full the chest looks and how the clock is written. Cells are compared as text, so
 * 3x10 1x2 stands for 10 of item 3 and 2 of item 1, in that order.
 */
#include "app/Dlgs/Adventure/IdleRules.h"

#include "platform/base/Concat.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

using IdleRulesTest = GameTest;

constexpr int kMinute = 60;
constexpr int kHour = 3600;

/// 10 gold and 2 experience a period.
CapterRow chapter(int time, int time1, int iron, int max = 600) {
  // `time` is the length in minutes of a period for gold, experience and iron, `time1` that for
  // item 123.
  return {.money = Whole(10),
          .matnum = Whole(iron),
          .expNum = Whole(2),
          .time = Whole(time),
          .time1 = Whole(time1),
          .max = Whole(max)};
}

std::string words(const std::vector<RewardItem>& cells) {
  std::string text;
  for (const RewardItem& cell : cells)
    text += concat(text.empty() ? "" : " ", cell.itemID, "x", cell.itemNum);
  return text;
}

// After 4 of 5 minutes nothing shows, though 4 / 2 would give two of item 123. Iron is split at
// 999: two periods of 500 make 999 and 1. A zero length drops just the items that depend on it.
TEST_F(IdleRulesTest, ThePreviewStacksIronAndLeavesOutWhatWouldDivideByZero) {
  const struct {
    CapterRow chapter;
    int minutes;
    std::string_view cells;
  } cases[] = {
      {chapter(5, 2, 1), 4, ""},
      {chapter(5, 2, 1), 5, "3x10 1x2 11x1 123x1 123x1"},
      {chapter(1, 60, 999), 2, "3x20 1x4 11x999 11x999"},
      {chapter(1, 60, 500), 2, "3x20 1x4 11x999 11x1"},
      {chapter(0, 2, 1), 3, "123x1"},
      {chapter(1, 0, 1), 3, "3x30 1x6 11x3"},
  };
  for (const auto& [row, minutes, cells] : cases)
    EXPECT_EQ(words(idle::preview(row, minutes * kMinute)), cells);
}

TEST_F(IdleRulesTest, CellsAreRaisedInPlaceUntilOneIsFull) {
  const CapterRow row = chapter(1, 1, 400);
  auto cells = idle::preview(row, kMinute);
  EXPECT_TRUE(idle::topUp(cells, row, 2 * kMinute));
  EXPECT_EQ(words(cells), "3x20 1x4 11x800 123x2");
  // Three periods make 1200 iron, more than a cell holds, so raising in place is refused.
  EXPECT_FALSE(idle::topUp(cells, row, 3 * kMinute));
}

// The chapter's own limit counts from six hours on: with a limit of 120 minutes, five hours still
// give 3, but six give 5 instead of 4. Without a chapter the fullness stays at 4.
TEST_F(IdleRulesTest, TheChestFillsByTheHour) {
  const CapterRow tenHours = chapter(1, 1, 1), twoHours = chapter(1, 1, 1, 120);
  const struct {
    const CapterRow* chapter;
    int seconds, fullness;
  } cases[] = {
      {&tenHours, kHour - 1, 1}, {&tenHours, kHour, 2},      {&tenHours, 3 * kHour, 3},
      {&tenHours, 6 * kHour, 4}, {&tenHours, 10 * kHour, 5}, {&twoHours, 5 * kHour, 3},
      {&twoHours, 6 * kHour, 5}, {nullptr, 99 * kHour, 4},
  };
  for (const auto& [row, time, fullness] : cases) EXPECT_EQ(idle::chestFullness(row, time), fullness) << time;
  EXPECT_EQ(idle::clockText(100 * kHour + 69), "100:01:09");
}

}  // namespace
