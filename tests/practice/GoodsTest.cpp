/*
 * Tests granting, paying and room in the warehouse on the server's player, and reads the client's
 * copy after a short wait for the messages to arrive.
 */
#include "practice/Goods.h"

#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "tests/support/PracticePlay.h"

using namespace practice;

class GoodsTest : public PracticePlay {
 protected:
  void SetUp() override {
    PracticePlay::SetUp();
    startAndAgree();
    enterHub("linhai");
  }
  Player& player() { return *server.playing(); }
};

TEST_F(GoodsTest, AGrantFillsStacksAndReachesTheClient) {
  // The stack of 5 takes 94 to reach 99, then come new stacks of 99 and 7. The result lists the
  // amounts added, not the totals, and leaves out the money.
  const auto gained = grant(player(), {item(3, 60), item(1501, 200), item(21112, 2)});
  wait(0.1);
  EXPECT_EQ(playerdata.roleInfo.basicInfo.money, 38700);
  EXPECT_EQ(bagdata.getItemNum(1501), 205);
  std::vector<int> counts;
  for (const auto& stack : gained) counts.push_back(stack->itemNum);
  EXPECT_THAT(counts, testing::ElementsAre(94, 99, 7, 1, 1));
}

TEST_F(GoodsTest, APriceIsPaidWholeOrNotAtAll) {
  // Entries for one item are added up: 3 and 3 are too many, though 5 can be paid. The refused
  // gold stays.
  EXPECT_FALSE(pay(player(), {gold(40), item(1003, 3), item(1003, 3)}));
  EXPECT_FALSE(pay(player(), {gold(-40)}));
  EXPECT_TRUE(pay(player(), {gold(40), item(1003, 5)}));
  wait(0.1);
  EXPECT_EQ(playerdata.roleInfo.basicInfo.money, 38600);
  EXPECT_EQ(bagdata.items.size(), 37u);
}

TEST_F(GoodsTest, AFullWarehouseStillTakesWhatStacks) {
  // With no free place, 94 still fill the stack of 5, but a 95th needs a new one.
  player().account->warehouse.bagSize = 38;
  EXPECT_TRUE(fits(player(), {gold(5), item(1501, 94)}));
  EXPECT_FALSE(fits(player(), {item(1501, 95)}));
}

TEST(SubjectsTest, TwoAnswersToOneRequestAreAConflict) {
  const std::vector<Subject> subjects = {{.name = "shop", .answers = {{1509}}},
                                         {.name = "gold", .answers = {{1506}, {1509}}}};
  EXPECT_THAT(conflicts(subjects), testing::ElementsAre("request 1509 is claimed by shop and gold"));
}
