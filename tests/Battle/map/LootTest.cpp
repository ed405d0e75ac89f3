/*
 * Sends loot messages, or taps against the practice server, and checks when the loot takes effect.
 * Loot of an object is taken at once, loot of a monster waits for that monster's step. The outcome
 * is read from the cells, a sound count or a dialog.
 */
#include "app/Battle/map/Loot.h"

#include "app/Battle/UI/SkillBar.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;

namespace {

using LootTest = RunTest;

constexpr int kDropSound = 169;

TEST_F(LootTest, LootRemovesItsObjectButNoDoorOrChest) {
  startRun({"72 501 41 # ."});
  for (const int grid : {0, 1, 2, 3}) server(LootDrop{.dropGrid = grid, .addMoney = 10, .skilladdMoney = 2});
  wait(4);
  EXPECT_EQ(board(), RoomSketch::tidy(". 501 41 # ."));
}

TEST_F(LootTest, LootOfAnExchangeWaitsForItsDeathAndPlaysOnce) {
  startRun({"m2 m2 . . ."});
  const Subscription blow = run().input->hold(Input::Battle);
  server(LootDrop{.dropGrid = 1});
  run().loot->checkMonsterDrop_monsterStep(0);
  EXPECT_EQ(timesPlayed(kDropSound), 0);
  // The step of cell 0 left the drop of cell 1 waiting. The repeated call finds it used up, so the
  // count stays at 1.
  run().loot->checkMonsterDrop_monsterStep(1);
  run().loot->checkMonsterDrop_monsterStep(1);
  EXPECT_EQ(timesPlayed(kDropSound), 1);
}

TEST_F(LootTest, AFullPackIsAskedAboutThoughACardIsChosenMeanwhile) {
  playRun({"floor", "stock 20", "item 21111 1", "element 805 13", "card 301 1", "energy 9"});
  wait(0.5);
  // Holds the answer back, so the card is pressed between the tap and its reply.
  LateReplies late;
  tapCell(13);
  wait(0.5);
  run().skillBar->pressCard(1);
  late.arrive();
  waitFor("qinglibeibao");
}

TEST_F(LootTest, LootOfAnObjectIsNotLostBehindTheNextAction) {
  startRun({"72 . . . ."});
  const Subscription blow = run().input->hold(Input::Battle);
  server(LootDrop{.dropGrid = 0});
  EXPECT_EQ(cell(0), ".");
}

}  // namespace
