/*
 * Checks the dealing of cover variants, the stepwise loading before a battle and the shake action.
 * The loading tests drive EffectCache by hand: init reports the number of steps through one
 * callback and the end through another, and advancing the timers does the work between them. A
 * later init on the same cache counts only what is still to be loaded.
 */
#include "app/Data/EffectCache.h"
#include "app/Data/PlayerData.h"
#include "app/ext/Tools.h"
#include "platform/time/Timers.h"
#include "tests/Dlgs/DlgsTest.h"

using namespace app;

TEST(DealCovers, EndsWithAnyNumberOfVariantsAndKeepsTouchingWallsApartWhereItCan) {
  constexpr int kColumns = 5, kCells = 35;
  for (int variants = 0; variants <= 6; ++variants) {
    SCOPED_TRACE(variants);
    const auto deal = dealCovers(variants);
    ASSERT_EQ(deal.size(), variants > 0 ? kCells : 0u);
    for (int cell = 0; cell < int(deal.size()); ++cell) {
      EXPECT_THAT(deal[cell], testing::AllOf(testing::Ge(1), testing::Le(variants)));
      // Four of the eight neighbours are enough, since the other four pairs are met from the
      // earlier cell. The column check stops a wrap: cell 4 plus 1 is cell 5, which lies in the
      // next row and does not touch it.
      for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 1}, {0, 1}, {1, 1}}) {
        const int x = cell % kColumns + dx, other = cell + dx + dy * kColumns;
        if (variants >= 5 && x >= 0 && x < kColumns && other < kCells) {
          EXPECT_NE(deal[cell], deal[other]) << cell << " and " << other;
        }
      }
    }
  }
}

class PreloadTest : public DlgsTest {
 protected:
  PreloadTest() {
    playerdata.pveMapInfo.mapID = 1;
    begin();
  }
  void begin() {
    // Cleared before init, so that an end reported by the new loading is not overwritten.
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
  // One step is loaded per tick, so this stops with three of the five covers left, and the next
  // init must count exactly those three.
  run(steps - kCovers + 2);
  begin();
  EXPECT_EQ(steps, kCovers - 2) << "two of the five covers were loaded";
  EXPECT_EQ(run(1000), kFewestTicks);
  EXPECT_FALSE(cache.getSoilArmatureNames().names.empty());
  begin();
  EXPECT_EQ(steps, 0);
  EXPECT_EQ(run(1000), kFewestTicks);
}

/// No amplitude of these ever becomes exactly (0, 0).
TEST_F(DlgsTest, EveryShakeEndsWhereItBegan) {
  struct Case {
    Vec2 strength, ratio;
  };
  for (const auto& [strength, ratio] :
       {Case{{5, 10}, {2, 1}}, {{5, 10}, {-1, 3}}, {{5, 10}, {-1, -1}}, {{5, 0}, {1, 1}}}) {
    Node& node = stage.scene().add<Node>();
    const Running shaking = node.run(tools::shake(0.03, strength, ratio));
    wait(0.01);
    EXPECT_NE(node.position(), Vec2());
    wait(1);
    EXPECT_FALSE(shaking.active());
    // The offsets are added and taken back in floating point, so the end is compared with a
    // tolerance.
    EXPECT_NEAR(node.position().length(), 0, 1e-9);
  }
}
