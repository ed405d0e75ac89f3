/*
 * Checks the workshop's rules without any dialog: the preview of an enhancement, the dots of the
 * forge, the choice and order of materials, and the tier of a merge. Most checks are tables of
 * inputs and results, which mark where each rule changes.
 */
#include "app/Dlgs/Workshop/WorkshopRules.h"

#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;

namespace {

constexpr int kWhiteHammer = 21111;  // up to level 4

/// The sheet's levels take 20, 30 and 30 experience, and 30, 40 and 50 gold.
using WorkshopRulesTest = GameTest;

std::vector<int> itemIDs(const BagData::Items& items) {
  std::vector<int> ids;
  for (const auto& item : items) ids.push_back(item->itemID);
  return ids;
}

}  // namespace

TEST_F(WorkshopRulesTest, ThePreviewWalksUpTheLevelsAndStopsAtTheCap) {
  const struct {
    std::string_view what;
    int level, held, fed;
    // Experience held and fed is added up and spent level by level. From level 1, 50 pays for 20
    // and 30, so two levels cost 30 + 40 = 70 gold. Nothing is carried then, yet the bar shows the
    // last level as full, 30 of 30. From level 3 only 30 of 100 fit below the cap, and 70 are
    // carried.
    EnhancePreview expected;  // levels, carried, bar, its length, gold
  } cases[] = {
      {"nothing chosen", 1, 5, 0, {0, 5, 5, 20, 0}},
      {"an exact fit shows a full bar", 1, 5, 15, {1, 0, 20, 20, 30}},
      {"an exact fit of two levels", 1, 0, 50, {2, 0, 30, 30, 70}},
      {"a rest", 1, 0, 60, {2, 10, 10, 30, 70}},
      {"more than the cap takes", 3, 0, 100, {1, 70, 70, 30, 50}},
      {"at the cap", 4, 0, 100, {0, 100, 0, 0, 0}},
      {"a level without a row", 0, 0, 100, {0, 100, 100, 0, 0}},
  };
  for (const auto& [what, level, held, fed, expected] : cases) {
    const EnhancePreview preview =
        previewEnhance({.itemID = kWhiteHammer, .equipLevel = level, .curExp = held}, fed);
    EXPECT_EQ(preview, expected) << what;
    if (expected.barLength == 0) EXPECT_EQ(preview.percent(), 0) << what;
  }
}

TEST_F(WorkshopRulesTest, ARoundOfForgeDotsStaysLitOnlyWhileItIsPreviewed) {
  // Level 4 completes a round of three: reached by a preview from level 1 it shows three dots, but
  // as the present level it shows none.
  EXPECT_THAT(
      (std::vector{forgeDots(1, 0), forgeDots(1, 1), forgeDots(1, 2), forgeDots(1, 3), forgeDots(4, 0)}),
      ElementsAre(0, 1, 2, 3, 0));
}

TEST_F(WorkshopRulesTest, IronIsOfferedFirstThenEquipmentByQualityLevelAndSlot) {
  bagdata.items.clear();
  const std::pair<int, int> stored[] = {{21121, 1}, {21111, 2}, {21211, 1}, {1002, 0},
                                        {1102, 0},  {21112, 1}, {1001, 0},  {21113, 1}};
  for (uint32_t place = 1; const auto& [itemID, level] : stored) {
    bagdata.addItem(int(place), std::make_shared<ItemInfo>(
                                    ItemInfo{.onlyID = place, .itemID = itemID, .equipLevel = level}));
    ++place;
  }
  // The piece stored last, at place 8. It is missing from the expected list, as a piece cannot be
  // its own material; 1102 is not offered either.
  ItemInfo target = *bagdata.items.rbegin()->second;
  EXPECT_THAT(itemIDs(enhanceMaterials(target)), ElementsAre(1001, 1002, 21112, 21211, 21111, 21121));
  // At the cap no experience can be used, so nothing is offered.
  target.equipLevel = levelCap(target);
  EXPECT_TRUE(enhanceMaterials(target).empty());
}

TEST_F(WorkshopRulesTest, AMergeTierOpensBeyondItsGate) {
  for (const auto& [gate, tier] : {std::pair{9, 0}, {10, 1}, {15, 1}, {16, 2}, {23, 3}, {99, 3}})
    EXPECT_EQ(mergeTier(gate), tier) << "gate " << gate;
}
