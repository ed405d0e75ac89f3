/*
 * Checks how cover variants are dealt over a grid of 35 cells and how the effect cache loads in
 * steps. The fixture stores the step count that init() reports and advances the timers by hand
 * until the done callback fires. begin() can be called again in the middle of a load, and the
 * cache then counts what is still left.
 */
#include "app/Data/EffectCache.h"
#include "app/Data/PlayerData.h"
#include "platform/base/Timers.h"
#include "tests/support/GameTest.h"

using namespace app;

TEST(DealCovers, EndsWithAnyNumberOfVariantsAndKeepsTouchingWallsApartWhereItCan) {
  constexpr int kColumns = 5, kCells = 35;
  for (int variants = 0; variants <= 6; ++variants) {
    SCOPED_TRACE(variants);
    const auto deal = dealCovers(variants);
    ASSERT_EQ(deal.size(), variants > 0 ? kCells : 0u);
    for (int cell = 0; cell < int(deal.size()); ++cell) {
      EXPECT_THAT(deal[cell], testing::AllOf(testing::Ge(1), testing::Le(variants)));
      // Four directions are enough, because the other neighbours meet this cell from their own
      // side. The column check stops a wrap: cell 4 with dx 1 gives x 5, which belongs to the next
      // row.
      for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 1}, {0, 1}, {1, 1}}) {
        const int x = cell % kColumns + dx, other = cell + dx + dy * kColumns;
        if (variants >= 5 && x >= 0 && x < kColumns && other < kCells) {
          EXPECT_NE(deal[cell], deal[other]) << cell << " and " << other;
        }
      }
    }
  }
}

class PreloadTest : public GameTest {
 protected:
  PreloadTest() : GameTest({.account = ""}) {
    playerdata.pveMapInfo.mapID = 1;
    begin();
  }
  void begin() {
    done = false;
    cache.init(SceneKind::Battle, {.count = [this](int n) { steps = n; }, .done = [this] { done = true; }});
  }
  /// Ticks until it is done, or as many as that.
  int run(int most) {
    int ticks = 0;
    for (; !done && ticks < most; ++ticks) timers.advance(0.01);
    return ticks;
  }

  EffectCache cache;
  int steps = 0;
  bool done = false;
};

TEST_F(PreloadTest, WhatWasCutShortIsLoadedNextTimeAndTheBarIsAlwaysSeenToFill) {
  constexpr int kCovers = 5, kFewestTicks = 100;
  // Stops three ticks short of the reported step count, so three steps are left over for the next
  // begin().
  run(steps - kCovers + 2);
  begin();
  EXPECT_EQ(steps, kCovers - 2) << "two of the five covers were loaded";
  EXPECT_EQ(run(1000), kFewestTicks);
  EXPECT_FALSE(cache.getSoilArmatureNames().names.empty());
  begin();
  EXPECT_EQ(steps, 0);
  EXPECT_EQ(run(1000), kFewestTicks);
}
