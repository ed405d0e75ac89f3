/*
 * Follows the hero from a deadly blow through the prompt that comes after it, to a revive or to
 * leaving the maze. Most tests kill him with fall(), wait for his dying animation or for the
 * prompt, and then play the server's answer. The prompt must appear once, survive a refusal, and
 * stay away when the run has already been settled.
 */
#include "app/Battle/Hero/HeroDeath.h"

#include "app/Battle/Hero/HeroActions.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/Hero/HeroFixture.h"

using namespace app;

namespace {

class HeroDeathTest : public HeroFixture {
 protected:
  HeroDeathTest() { startRun({". . . . .  . . . . .  . . m1 . ."}); }

  /// The monster answers the hero's attack and kills him.
  void fall() {
    attack(12);
    // The blow takes its result from the held hit points, so the 0 has to arrive before the attack
    // result that plays the blow.
    holdHurt(0);
    server(HeroAttackResult{0, hit(1, 12, 1), bite(12, kHp)});
  }
  void grantRevive() {
    tap("mianfei");
    tap("guanggaoUI/fanhui");
    // The hit points come before the outcome, so he already stands above 0 when the revive is
    // handled.
    server(HeroHpHeld{30, eHP_When_Update::HP_Direct_Update});
    server(ReviveHeroResult{ReviveOutcome::Revived});
  }
};

TEST_F(HeroDeathTest, WhileHeSinksDownHeCanNeitherDigNorAim) {
  startRun({"# . . . ."});
  server(HeroHpHeld{0, eHP_When_Update::HP_Direct_Update});
  run().heroDeath->createFuhuoDlg();
  tapCell(0);
  EXPECT_THAT(sent<DigCell>(), testing::IsEmpty());
  tap("attackButton");
  EXPECT_FALSE(run().input->isChoosingTarget());
}

TEST_F(HeroDeathTest, NothingButAReviveReplacesHisDeath) {
  fall();
  ASSERT_TRUE(driver.waitFor([this] { return action() == "binsi"; }));
  int ended = 0;
  // A blow on a dying hero still has to call its end callback, or whatever waits for it would
  // hang. Asking for the prompt again returns true without opening a second dialog.
  run().heroActions->heroHurtShow(bite(12, 0), [&] { ++ended; });
  run().heroActions->heroBattle(1);
  EXPECT_TRUE(run().heroDeath->createFuhuoDlg());
  wait(5);
  EXPECT_EQ(action(), "binsi");
  EXPECT_EQ(ended, 1);
  EXPECT_EQ(openDialogs(), 1);

  grantRevive();
  waitForIdle();
  EXPECT_EQ(action(), "daiji");
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(HeroDeathTest, HeIsAskedAgainIfTheTurnAfterTheReviveKillsHim) {
  fall();
  waitFor("fangqi");
  // This 0 is held for bleeding, so the revive first lifts him to 30 and the turn that follows
  // takes him down again.
  server(HeroHpHeld{0, eHP_When_Update::Hp_Update_Buff_LiuXue});
  grantRevive();
  // Without this wait the next line would be satisfied by the first prompt, which is still on
  // screen.
  ASSERT_TRUE(driver.waitFor([this] { return !sees("fangqi"); }));
  waitFor("fangqi");
}

TEST_F(HeroDeathTest, AfterHisOneReviveHeCanOnlyLeave) {
  server(RunCounter{1, 1});
  fall();
  waitFor("queding2");
  tap("queding2");
  EXPECT_EQ(lastSent<LeaveMaze>().kind, 0);

  server(LeaveMazeResult{
      LeaveMazeOutcome::MonstersPresent});  // a refusal must not leave him dead without a prompt
  waitFor("queding2");
  tap("queding2");
  server(LeaveMazeResult{.result = LeaveMazeOutcome::Left, .isNormalBack = 1});
  waitFor("dengji_2");
}

TEST_F(HeroDeathTest, NoReviveIsOfferedOverTheSettlement) {
  fall();
  ASSERT_TRUE(driver.waitFor([this] { return action() == "binsi"; }));
  // The settlement arrives between the dying animation and the prompt, the gap in which both
  // dialogs could open.
  server(LeaveMazeResult{.result = LeaveMazeOutcome::Left, .isNormalBack = 1});
  waitFor("jixu_0");
  wait(2);
  EXPECT_EQ(openDialogs(), 1);
}

TEST_F(HeroDeathTest, ARunThatIsResumedWithADeadHeroOffersTheRevive) {
  hero().base->curHP = 0;
  // The base version is called on purpose: the fixture's own startRun would set the hit points
  // back to 50.
  RunTest::startRun();
  waitFor("fangqi");
}

TEST_F(HeroDeathTest, ALostTrainingTakesOnlyALentHeroAway) {
  for (const int lent : {0, 1}) {
    startRun({". . . . .  . . . . .  . . m1 . ."});
    playerdata.pveMapInfo.curLayer = 0;
    hero().base->isTrainHero = lent;
    fall();
    waitFor("trainResult");
    tap("trainResult");
    // The first tap sends nothing; only the tap after the continue mark appears asks to leave.
    EXPECT_TRUE(sent<LeaveMaze>().empty());
    waitFor("trainResult/continue");
    tap("trainResult");
    EXPECT_EQ(lastSent<LeaveMaze>().kind, 1);
    EXPECT_EQ(herodatamgr.heros.empty(), lent == 1);
  }
}

}  // namespace
