/*
 * Shows single building plates and product bubbles as cells, sets their state directly and checks
 * what a tap does and what the effect or ring displays.
 */
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Buildings/BuildingBtn.h"
#include "app/Dlgs/Buildings/ProductItem.h"
#include "platform/widgets/Ring.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

using BuildingsTest = GameTest;

// Building 13 can be built from family level 5: at 4 the plate is dead, at 5 it reacts and carries
// the effect. Once built it still reacts, but without the effect.
TEST_F(BuildingsTest, APlateReactsOnceItIsBuiltOrCanBe) {
  const struct {
    int level, familyLevel;
    bool ready, reacts;
  } kCases[] = {{0, 4, false, false}, {0, 5, true, true}, {1, 14, false, true}, {3, 99, false, true}};
  for (const auto& state : kCases) {
    playerdata.roleInfo.basicInfo.level = state.familyLevel;
    bool tapped = false;
    auto& plate = showCell<BuildingBtn>(BuildingInfo{13, state.level}, [&](auto&&...) { tapped = true; });
    tap("jianzhuming");
    EXPECT_EQ(tapped, state.reacts) << state.familyLevel;
    EXPECT_EQ(static_cast<Widget*>(plate.children()[0])->widget("texiao").children().empty(), !state.ready);
  }
}

TEST_F(BuildingsTest, ABubbleHarvestsOnlyWhatIsThere) {
  auto& bubble = showCell<ProductItem>(BuildingInfo{16, 1, 0});
  driver.tap(bubble.screenBox().center());
  EXPECT_TRUE(sentIds().empty());
  bubble.Init({16, 1, 400});
  tap("cell");
  EXPECT_EQ(lastSent<HarvestBuilding>().buildingID, 16);
}

TEST_F(BuildingsTest, TheRingFillsAndACooldownWithoutLengthIsFull) {
  auto& bubble = showCell<ProductItem>(BuildingInfo{13, 1, 5});
  auto& ring = static_cast<Ring&>(*static_cast<Widget*>(bubble.children()[0])->widget("diban").children()[0]);
  bubble.beginCD(3, 4);
  wait(1);
  // It starts with 3 of 4 seconds left; one second later 2 of 4 remain, which is half.
  EXPECT_NEAR(ring.percent(), 50, 1);
  // A length of 0 cannot be divided by, so the ring has to show 100 instead.
  bubble.beginCD(3, 0);
  EXPECT_EQ(ring.percent(), 100);
}

}  // namespace
