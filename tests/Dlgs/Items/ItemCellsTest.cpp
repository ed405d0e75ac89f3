/*
 * Shows single cells for items, rewards and worn pieces, and checks what they display and how they
 * answer taps. A test builds a cell with showCell, keeps the reference to call it directly, and
 * reads the result back through widget names, sounds and sent messages. Whether an item is new is
 * kept in the shared `bagdata`, which a warehouse record replaces, so a cell can outlive the
 * record it was made from. The last two tests need a real layout with named holders and therefore
 * add the folder of the look tools to the file search.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/WornSlots.h"
#include "platform/files/Files.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;

namespace {

constexpr int kBlueSword = 21132, kPurpleSword = 21142, kHat = 21211, kDust = 1101, kUnknown = 987654;

class ItemCellsTest : public GameTest {
 protected:
  ItemGrid& showItem(ItemInfo item) {
    return showCell<ItemGrid>(std::make_shared<ItemInfo>(std::move(item)));
  }
  // A hidden widget and a visible one without text both give "", so an expected "" accepts either.
  std::string shown(std::string_view widget) { return sees(widget) ? textOf(widget) : ""; }
  // Gives the lowest quality whose frame is visible, or 0 if the cell has no frame, as with
  // shards.
  int frame() {
    for (int quality = 1; quality <= 6; ++quality)
      if (sees(concat("pinji", quality))) return quality;
    return 0;
  }
};

TEST_F(ItemCellsTest, EachKindOfCellWordsLevelAndCountItsOwnWay) {
  struct Case {
    RewardItem reward;
    int frame;
    std::string count, gridLevel, boxLevel;
  };
  // Rewards are id, count and level. A count of 1 is left out. The grid words the level as it is,
  // while the box shows the steps above level 1: level 4 reads "4级" in the grid and "+3" in the
  // box, and level 1 leaves the box without a text.
  const Case kCases[] = {
      {{kBlueSword, 1, 1}, 3, "", "1级", ""},
      {{kPurpleSword, 1, 4}, 4, "", "4级", "+3"},
      {{kDust, 2, 0}, 6, "2", "", ""},
      {shardsOf(3, 5), 0, "5", "", ""},
  };
  for (const Case& it : kCases) {
    SCOPED_TRACE(it.reward.itemID);
    showCell<ItemGrid>(it.reward);
    EXPECT_EQ(frame(), it.frame);
    EXPECT_EQ(shown("shuliangTxt"), it.count);
    EXPECT_EQ(shown("dengji"), it.gridLevel);
    EXPECT_EQ(sees("pingji"), !it.gridLevel.empty());
    showCell<BoxItemUnit>(it.reward);
    EXPECT_EQ(frame(), it.frame);
    EXPECT_EQ(shown("dengji"), it.boxLevel);
    EXPECT_EQ(shown("mingzitxt"), nameOf(it.reward));
    EXPECT_FALSE(sees("pingji"));
  }
  showCell<ItemGrid>(RewardItem{kDust, 0}, ItemGrid::Count::Always);
  EXPECT_EQ(shown("shuliangTxt"), "0");
}

TEST_F(ItemCellsTest, AnIdWithoutARowGivesAnEmptyCellThatIgnoresEverything) {
  // The cell keeps no item info for such an id, so the calls that follow have nothing to act on:
  // no callback runs, and SetNewFlag sends no message.
  ItemGrid& cell = showItem({.itemID = kUnknown, .itemNum = 3});
  cell.onBrowse([] { ADD_FAILURE(); });
  cell.SetSelectedVisible(true);
  cell.AddSelectNum(1);
  cell.SetNewFlag();
  tap("cell");
  EXPECT_TRUE(sees("tubiao01"));
  EXPECT_FALSE(cell.itemInfo());
  EXPECT_THAT(sentIds(), ElementsAre());

  showCell<LevelAwardUnit>(shardsOf(kUnknown, 1)).setHasGet();
  tap("cell");
  EXPECT_FALSE(sees("gongxihuodeUI"));
}

TEST_F(ItemCellsTest, ALaterReactionReplacesTheEarlierOneAndAHoldIsNoTap) {
  std::vector<std::string> heard;
  ItemGrid& cell = showItem({.itemID = kDust, .itemNum = 1});
  cell.onBrowse([&] { heard.push_back("browse"); });
  // Holding for half a second neither opens the description nor runs the callback; "browse" is
  // heard once, from the tap after it.
  driver.hold("cell", 0.5);
  EXPECT_FALSE(sees("xuankuang"));
  tap("cell");
  EXPECT_TRUE(sees("xuankuang"));

  // From here on a tap only toggles. Were the browse reaction still in place, "browse" would be
  // heard again and the tap sound would play more than once.
  cell.onToggle([&](bool chosen) { heard.push_back(chosen ? "in" : "out"); });
  tap("cell");
  EXPECT_TRUE(sees("zhezhao"));
  tap("cell");
  EXPECT_FALSE(sees("zhezhao"));
  EXPECT_THAT(heard, ElementsAre("browse", "in", "out"));
  EXPECT_EQ(timesPlayed(SoundId::TapCell), 1) << "choosing what to sell is silent";

  showItem({.itemID = ItemId::StarStone, .itemNum = 1}).onToggle([](bool) {
    ADD_FAILURE() << "not for sale";
  });
  tap("cell");
  EXPECT_FALSE(sees("zhezhao"));
}

TEST_F(ItemCellsTest, UnitsAreChosenByTapsAndTakenOffByTheMinusButton) {
  ItemGrid& cell = showItem({.itemID = kDust, .itemNum = 2});
  std::vector<int> afterRemoval;
  // The pick callback itself adds the unit, and the cell caps the number at its stack: three taps
  // on a stack of two end at 2/2. The removal callback runs after the number has changed, so it
  // reads 1 and then 0.
  cell.onPick([&] { cell.AddSelectNum(1); }).onUnitRemoved([&] { afterRemoval.push_back(cell.selectNum()); });
  for (int i = 0; i < 3; ++i) tap("cell");
  EXPECT_EQ(textOf("shuliangTxt_0"), "2/2");
  EXPECT_EQ(cell.getLeftNum(), 0);
  tap("jian");
  tap("jian");
  EXPECT_THAT(afterRemoval, ElementsAre(1, 0)) << "a tap on the button is none on the cell";
  EXPECT_EQ(textOf("shuliangTxt"), "2");
  EXPECT_FALSE(sees("jian") || sees("zhezhao"));

  ItemGrid& piece = showItem({.itemID = kBlueSword, .itemNum = 1, .equipLevel = 2});
  piece.AddSelectNum(1);
  // The level, 2, picks the row and the quality picks the entry; 3 is also the frame this sword
  // shows in the first test.
  EXPECT_EQ(piece.GetExpVal(), config.find<EquipExpRow>(2)->provideExps.nth(3));
}

TEST_F(ItemCellsTest, AnItemIsReportedSeenOnceAlsoAfterTheWarehouseWasReplaced) {
  const auto stock = [] {
    const ItemInfo dust{.onlyID = 77, .itemID = kDust, .itemNum = 1};
    server(WarehouseChanged{.props = {{1, std::make_shared<ItemInfo>(dust)}}});
  };
  stock();
  ItemGrid& cell = showCell<ItemGrid>(bagdata.getItemByOnlyID(77));
  EXPECT_TRUE(sees("new"));
  // The second record puts a new object into `bagdata`, while the cell was made with the old one.
  // The seen mark has to reach the new object through its unique id, or the item would count as
  // new again.
  stock();
  cell.SetNewFlag();
  cell.SetNewFlag();
  EXPECT_FALSE(sees("new"));
  EXPECT_EQ(bagdata.getItemByOnlyID(77)->isNew, 1);
  ASSERT_EQ(sent<MarkItemSeen>().size(), 1u);
  EXPECT_EQ(lastSent<MarkItemSeen>().onlyID, 77u);
}

TEST_F(ItemCellsTest, TheRewardsOfARowSkipWhatIsEmptyAndFillAsManyHoldersAsThereAre) {
  files.searchLast("tools/look/");
  Layout& view = showCell<Layout>("heroPanelsUI.json");
  // Gold of 0 and the item without an id take no holder. Gems and shards fill the two there are,
  // and the dust is left over.
  const Rewards rewards = Rewards().gold(0).gems(5).item({}).shards({3, 2}).item({kDust, 9});
  const auto cells = placeRewards<LevelAwardUnit>(view, {"xiezi", "toukui"}, rewards);
  ASSERT_EQ(cells.size(), 2u);
  EXPECT_EQ(cells[0]->reward().itemID, ItemId::Gems);
  EXPECT_TRUE(isShards(cells[1]->reward()));
  EXPECT_EQ(textOf("toukui/shuliangTxt"), "2");

  // An id of -1 stands for shards, with the profession in the level: level 3 is named like shards
  // of profession 3.
  EXPECT_EQ(nameOf(dismissalReward({.itemID = -1, .itemNum = 2, .equipLevel = 3})), nameOf(shardsOf(3, 2)));
}

TEST_F(ItemCellsTest, WornSlotsTellTheirPositionAndPiece) {
  files.searchLast("tools/look/");
  std::vector<std::pair<int, int>> taps;
  WornSlots slots(showCell<Layout>("heroPanelsUI.json"), [&](int position, const auto& piece) {
    taps.emplace_back(position, piece ? piece->itemID : 0);
  });
  const auto worn = [](int id) { return std::make_shared<WornEquip>(WornEquip{.equipID = id, .level = 1}); };
  // The place in this list is the position the callback gets, counted from 0: the blue sword at
  // index 1 sits in "xiezi". "wuqi" is position 5, past the end of the list, and reports no piece.
  slots.show({worn(kHat), worn(kBlueSword), worn(kUnknown)}, WornSlots::Entrance::OneByOne);
  EXPECT_FALSE(sees("xiezi/tubiao02"));
  wait(0.3);
  tap("xiezi");
  tap("wuqi");
  // The new sword takes position 1 from the blue one, whose frame must go with it.
  slots.wear(std::make_shared<ItemInfo>(ItemInfo{.itemID = kPurpleSword, .equipLevel = 2}));
  EXPECT_FALSE(sees("xiezi/pinji3") || sees("xiezi/new"));
  tap("xiezi");
  EXPECT_THAT(taps, ElementsAre(std::pair(1, kBlueSword), std::pair(5, 0), std::pair(1, kPurpleSword)));

  slots.showChoice(2, true);
  slots.showChoice(0, false);
  EXPECT_FALSE(sees("youzhuangbei"));
  EXPECT_TRUE(sees("beishi/wuzhuangbei"));
}

}  // namespace
