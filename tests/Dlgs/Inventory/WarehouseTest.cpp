/*
 * Plays the pack dialog as a user would, with taps on named widgets and records sent in the
 * server's name, and checks pages, marks, prices and the messages that go out. A test opens the
 * dialog, pushes the warehouse, starts choosing with "mai" and confirms with "queren". Cells are
 * tapped by their place on the current page, while SellItems carries unique ids, so a new record
 * can put a chosen stack at another place. A sale's answer is a message apart from the record that
 * takes the stacks away, and the late ones arrive while the next choice is already made.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Dlgs/Inventory/MainPackDlg.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;

namespace {

constexpr int kOre = 1001;     // sells for 8
constexpr int kStarStone = 7;  // not for sale

class WarehouseTest : public GameTest {
 protected:
  /// Sends a warehouse of stacks of five with these unique ids. Number 3 is not for sale.
  void push(const std::vector<uint32_t>& onlyIDs) {
    WarehouseChanged record;
    for (const uint32_t id : onlyIDs)
      record.props[int(id)] = std::make_shared<ItemInfo>(
          ItemInfo{.onlyID = id, .itemID = id == 3 ? kStarStone : kOre, .itemNum = 5});
    server(record);
  }
  static std::vector<uint32_t> range(uint32_t first, uint32_t last) {
    std::vector<uint32_t> ids;
    for (uint32_t id = first; id <= last; ++id) ids.push_back(id);
    return ids;
  }
  void open() { openAndWait<MainPackDlg>(); }
  void openWith(uint32_t stacks) {
    open();
    push(range(1, stacks));
  }
  void choose(std::initializer_list<int> places) {
    for (const int place : places) tap(concat("wupin/", place));
  }
  std::vector<int> marked() {
    std::vector<int> places;
    // A page has 30 places, which is why 31 stacks make two pages.
    for (int place = 1; place <= 30; ++place)
      if (sees(concat("wupin/", place, "/zhezhao"))) places.push_back(place);
    return places;
  }
};

}  // namespace

TEST_F(WarehouseTest, OnlyTheFirstRecordLeadsToTheTabOfAllItems) {
  open();
  EXPECT_THAT(sentIds(), ElementsAre(AskWarehouse::id));
  EXPECT_FALSE(sees("wupin/1"));
  tap("zhuangbei");
  tap("mai");
  push(range(1, 31));
  EXPECT_EQ(textOf("shu2"), "1/2");
  EXPECT_FALSE(sees("chushou"));

  // A later record leaves the chosen tab alone. No ore belongs there, hence 0/0, while shu1 goes
  // on counting all 31 stacks.
  tap("zhuangbei");
  push(range(1, 31));
  EXPECT_EQ(textOf("shu2"), "0/0");
  EXPECT_EQ(textOf("shu1"), "31/80");
}

TEST_F(WarehouseTest, ANewItemIsReportedAsSeenOnceAndShowsThePriceOfAUnit) {
  openWith(1);
  for (int look = 0; look < 2; ++look) {
    choose({1});
    EXPECT_EQ(textOf("jiage_2"), "8");
    tap("guanbi");
    EXPECT_FALSE(sees("xuankuang"));
  }
  EXPECT_EQ(sent<MarkItemSeen>().size(), 1);
}

TEST_F(WarehouseTest, WhatIsMarkedIsSoldInTheOrderOfChoosing) {
  openWith(31);
  tap("mai");
  EXPECT_FALSE(sees("you"));
  // Place 3 is not for sale and ignores its tap. 4 is marked and unmarked; 1 is marked, unmarked
  // and marked again, so it now comes after 2. Two stacks of five at 8 make 80.
  choose({1, 2, 3, 4, 1, 4, 1});
  EXPECT_THAT(marked(), ElementsAre(1, 2));
  EXPECT_EQ(textOf("jiaqian"), "80");
  tap("queren");
  EXPECT_THAT(lastSent<SellItems>().onlyIDs, ElementsAre(2, 1));
  EXPECT_THAT(marked(), ElementsAre(1, 2));
  server(SellItemsResult{1});
  EXPECT_THAT(marked(), ElementsAre());
}

TEST_F(WarehouseTest, AStoredItemWithTheLevelOfShardsIsNotForSale) {
  constexpr int kProfessionThatIsNoItem = 12;
  // The case needs an id without an item row, so that only the level of -1 can tell what the stack
  // is.
  ASSERT_FALSE(config.find<ItemRow>(kProfessionThatIsNoItem));
  open();
  const ItemInfo shards{.onlyID = 1, .itemID = kProfessionThatIsNoItem, .itemNum = 1, .equipLevel = -1};
  server(WarehouseChanged{.props = {{1, std::make_shared<ItemInfo>(shards)}}});
  tap("mai");
  EXPECT_TRUE(sees("wupin/1/jinshou") && sees("queren"));
}

TEST_F(WarehouseTest, AChoiceThatWasGivenUpIsNotSold) {
  openWith(2);
  for (const auto way : {"quxiao", "cailiao"}) {
    tap("mai");
    choose({1});
    tap(way);
    tap("mai");
    EXPECT_THAT(marked(), ElementsAre()) << way;
    EXPECT_EQ(textOf("jiaqian"), "0");
    // Confirming an empty choice still plays the sound, once for each way, but sends nothing.
    tap("queren");
  }
  EXPECT_TRUE(sent<SellItems>().empty());
  EXPECT_EQ(timesPlayed(SoundId::ConfirmSale), 2);
}

TEST_F(WarehouseTest, ALateAnswerLeavesANewChoiceOnItsItems) {
  openWith(6);
  tap("mai");
  choose({1});
  tap("queren");
  wait(LateReplies::kPastTheShield);
  tap("mai");
  choose({5});
  // Stack 1 is gone, so the others move up and the chosen id 5 now lies at place 4. The answer
  // after it belongs to the first sale and must not clear this choice.
  push(range(2, 6));
  server(SellItemsResult{0});
  EXPECT_THAT(marked(), ElementsAre(4));
  EXPECT_EQ(textOf("jiaqian"), "40");
  tap("queren");
  EXPECT_THAT(lastSent<SellItems>().onlyIDs, ElementsAre(5));
}

TEST_F(WarehouseTest, AChosenItemThatMovesOffThePageIsNotSold) {
  openWith(33);
  tap("mai");
  choose({1});
  tap("queren");
  wait(LateReplies::kPastTheShield);
  tap("you");
  tap("mai");
  choose({1, 2});
  // Page two held 31, 32 and 33, of which the first two are chosen. Without stack 1, number 31
  // slips to the end of page one and drops out of the choice.
  push(range(2, 33));
  server(SellItemsResult{0});
  tap("queren");
  EXPECT_THAT(lastSent<SellItems>().onlyIDs, ElementsAre(32));
}

TEST_F(WarehouseTest, SellingOutTheLastPageLeadsToTheOneBefore) {
  openWith(31);
  tap("you");
  tap("mai");
  choose({1});
  tap("queren");
  push(range(1, 30));
  server(SellItemsResult{0});
  EXPECT_EQ(textOf("shu2"), "1/1");
  EXPECT_EQ(textOf("shu1"), "30/80");
  EXPECT_FALSE(sees("zuo") || sees("you"));
}
