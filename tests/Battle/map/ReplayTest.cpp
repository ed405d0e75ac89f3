/*
 * Feeds fight results to the client and checks how their replay unfolds: when a blow lands, when
 * the monster's answer follows and when the input comes back. A result lists pairs, a blow and
 * then its answer, with {} for no answer. Hit points, shields and buffs are sent ahead of the
 * result and show only when the replay reaches them. The input must already await an action when a
 * result comes, which startFight takes care of for the first one.
 */
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Network/messages/Board.h"
#include "tests/Battle/Hero/HeroFixture.h"

using namespace app;

namespace {

class ReplayTest : public HeroFixture {
 protected:
  // Gives each case a fresh fight. Cases that loop over skills call startFight again to restore
  // the monsters and the wall.
  ReplayTest() { startFight(); }

  /// Monsters with 20 hit points on 11 and 13, a wall on 17, and the hero's request on its way.
  void startFight() {
    startRun({". . . . .  . . . . .  . m1 . m1 .  . . # . ."});
    run().input->await(Awaited::Action);
  }
  int hpOn(int grid) { return monster(grid).getMonsterInfo().curHP; }
};

TEST_F(ReplayTest, AnAttackLandsAfterTheActionAndItsAnswerAfterThat) {
  holdHurt(kHp - 3);
  server(HeroAttackResult{0, hit(1, 11, 6), bite(11, 3)});
  ASSERT_TRUE(driver.waitFor([this] { return action() == "daiji"; }));
  // The blow lands between 0.15 and 0.25 seconds after the hero's action has ended: 20 - 6 = 14.
  // The hero's own loss is still held back at that moment.
  wait(0.15);
  EXPECT_EQ(hpOn(11), 20);
  wait(0.1);
  EXPECT_EQ(hpOn(11), 14);
  EXPECT_EQ(hp(), kHp);
  waitForIdle();
  EXPECT_EQ(hp(), kHp - 3);
}

TEST_F(ReplayTest, AComboStartsOneMonsterPhaseAfterItsLastBlow) {
  server(ActingMonsters{{13}});
  server(HeroAreaSkillResult{1, {hit(1, 11, 5), {}, hit(1, 11, 5), {}, hit(1, 11, 5), {}}});
  // The input may leave "battle" only after the third blow, so 20 - 3 * 5 = 5 hit points must
  // already show. The round counter then proves that one phase ran, not three.
  ASSERT_TRUE(driver.waitFor([this] { return input() != "battle"; }));
  EXPECT_EQ(input(), "monsterStep");
  EXPECT_EQ(hpOn(11), 5);
  waitForIdle();
  EXPECT_EQ(run().topBar->curRound(), 1);
}

// One skill of each replay that strikes.
constexpr int kStrikingSkills[] = {324, 232, 215, 307, 302, 305, 352, 315, 213, 354, 355, 311, 339, 301};

TEST_F(ReplayTest, EveryAimPlaysAllItsBlowsBeforeTheTurnComesBackOnce) {
  for (const int skillID : kStrikingSkills) {
    SCOPED_TRACE(skillID);
    startFight();
    holdHurt(kHp - 3);
    // Two shield values wait for the turn's end. Each return of the turn takes one, so 11 at the
    // end means it came back once, and 12 would mean twice.
    for (int shieldAfter : {11, 12})
      server(HeroShieldHeld{shieldAfter, eHP_When_Update::Hp_Update_Round_Add});
    // A survivor that answers, a death, and a cell without a monster; too few target cells for the balance.
    server(HeroAreaSkillResult{
        skillID,
        {hit(skillID, 11, 6), bite(11, 3), hit(skillID, 13, 20), {}, hit(skillID, 99, 1), {}},
        {17},
        {17}});
    waitForIdle();
    // Monster 11 keeps 20 - 6 = 14, monster 13 loses all 20, and the blow on cell 99 must not
    // stall the replay.
    EXPECT_EQ(hpOn(11), 14);
    EXPECT_EQ(cell(13), ".");
    EXPECT_EQ(hp(), kHp - 3);
    // The result names cell 17 for each skill, yet only these three take the wall down.
    EXPECT_EQ(cell(17), skillID == 352 || skillID == 315 || skillID == 213 ? "." : "#");
    wait(3);
    EXPECT_EQ(shield(), 11);
  }
}

TEST_F(ReplayTest, NoReplyLeavesTheInputBlocked) {
  for (const int skillID : kStrikingSkills) {
    SCOPED_TRACE(skillID);
    run().input->await(Awaited::Action);
    server(HeroAreaSkillResult{skillID, {hit(skillID, 11, 1)}});  // half a pair, and no cells
    waitForIdle();
  }
  constexpr int kPassive = 350, kUnknown = 9999, kBounce = 235;
  // These skills have nothing to replay here, so the input must be free at once, without a wait,
  // whichever of the two messages brings them.
  for (const int skillID : {kPassive, kUnknown, kBounce}) {
    run().input->await(Awaited::Action);
    server(HeroAreaSkillResult{skillID});
    EXPECT_EQ(input(), "idle") << skillID;
    run().input->await(Awaited::Action);
    server(HeroSpellResult{ActionOutcome::Done, skillID});
    EXPECT_EQ(input(), "idle") << skillID;
  }
  run().input->await(Awaited::Action);
  // A refused attack without any blow has to free the input as well.
  server(HeroAttackResult{1});
  EXPECT_EQ(input(), "idle");
}

TEST_F(ReplayTest, ARefusalFreesTheInputAndMaySayWhy) {
  using enum ActionOutcome;
  const std::pair<ActionOutcome, std::string_view> cases[] = {{NoMonster, ""},
                                                              {CoolingDown, "技能冷却中"},
                                                              {IllegalCell, "目标格子不合法"},
                                                              {LacksEnergy, "能量不足!"},
                                                              {AlreadyAsleep, "怪物已经处于睡眠状态"}};
  for (const auto& [result, tip] : cases) {
    run().input->await(Awaited::Action);
    server(HeroSpellResult{result});
    EXPECT_EQ(input(), "idle");
    // A missing monster is passed over in silence; the other refusals show their text.
    EXPECT_EQ(bubble(), tip);
  }
}

TEST_F(ReplayTest, AnAreaStrikesTogetherButARowOneAfterAnother) {
  // The second number is what monster 13 has 0.1 seconds after monster 11 was struck: 20 - 5 = 15
  // when both are hit together, still 20 when the row has not reached it.
  for (const auto& [skillID, secondHp] : {std::pair{324, 15}, {302, 20}}) {
    startFight();
    server(HeroAreaSkillResult{skillID, {hit(skillID, 11, 5), {}, hit(skillID, 13, 5), {}}});
    ASSERT_TRUE(driver.waitFor([this] { return hpOn(11) == 15; }));
    wait(0.1);
    EXPECT_EQ(hpOn(13), secondHp) << skillID;
  }
}

TEST_F(ReplayTest, TwoAnswersAtOnceAndABlowOnADyingMonsterAllEnd) {
  // Both monsters answer at the same moment, so both held values are used up and the later one,
  // kHp - 7, stays.
  holdHurt(kHp - 3);
  holdHurt(kHp - 7);
  server(HeroAreaSkillResult{324, {hit(324, 11, 5), bite(11, 3), hit(324, 13, 5), bite(13, 4)}});
  waitForIdle();
  EXPECT_EQ(hp(), kHp - 7);

  run().input->await(Awaited::Action);
  // Monster 11 has 15 left from the first result. The first blow here kills it, and the second
  // meets a monster that is already dying.
  server(HeroAreaSkillResult{215, {hit(215, 11, 15), {}, hit(215, 11, 5), {}}});
  waitForIdle();
  EXPECT_EQ(cell(11), ".");
}

TEST_F(ReplayTest, ASkillForBothSidesCanStrikeTheHero) {
  holdHurt(kHp - 4);
  server(HeroAreaSkillResult{355, {hit(355, kHeroGrid, 4), {}, hit(355, 11, 5), {}}});
  waitForIdle();
  EXPECT_EQ(hp(), kHp - 4);
  EXPECT_EQ(hpOn(11), 15);
}

TEST_F(ReplayTest, ABounceGivesEachMonsterItsBuffWhenItArrives) {
  for (int grid : {11, 13})
    server(BuffsAdded{grid, eBuff_How_Add::Hero_Active_Skill_Added, -1, {{201, 2, 1}}});
  const auto burns = [this](int grid) { return !monster(grid).getMonsterInfo().mBuffs.empty(); };
  // The path runs from 11 over the hero to 13. The buffs were announced beforehand, and each must
  // appear when the bounce gets to its monster, not when the message came.
  server(HeroAreaSkillResult{.spellerSkillID = 235, .tagGrids = {11, kHeroGrid, 13}});
  ASSERT_TRUE(driver.waitFor([&] { return burns(11); }));
  wait(0.4);
  EXPECT_EQ(action(), "shoushang");
  EXPECT_FALSE(burns(13));
  waitForIdle();
  EXPECT_TRUE(burns(13));
}

TEST_F(ReplayTest, SkillsThatStrikeNobodyTakeTheirShields) {
  const struct {
    int skillID, target, shieldsTaken;
    std::string_view wall;
  } cases[] = {
      {311, kHeroGrid, 0, "#"}, {326, kHeroGrid, 1, "#"}, {226, kHeroGrid, 2, "#"}, {213, 17, 0, "."},
      {251, 17, 1, "."},        {343, 16, 0, "#"},        {189, 11, 0, "#"},
  };
  for (const auto& [skillID, target, shieldsTaken, wall] : cases) {
    SCOPED_TRACE(skillID);
    startFight();
    // Three shield values are queued, and the replay takes as many as the skill grants. With 2
    // taken, the shield reads kShield + 2 and the third is left over.
    for (int more : {1, 2, 3}) server(HeroShieldHeld{kShield + more, eHP_When_Update::HP_Update_Use_Skill});
    server(HeroSpellResult{ActionOutcome::Done, skillID, kHeroGrid, target});
    waitForIdle();
    EXPECT_EQ(shield(), kShield + shieldsTaken);
    EXPECT_EQ(cell(17), wall);
  }
}

TEST_F(ReplayTest, AFollowUpAttackKeepsTheInputUntilTheServerEndsTheTurn) {
  // The same skill ended by itself when aimed at the hero; aimed at a monster it sends a second
  // request and keeps the input until the phase start.
  server(HeroSpellResult{ActionOutcome::Done, 226, kHeroGrid, 11});
  EXPECT_EQ(lastSent<FollowUpAttack>().skillID, 226);
  wait(2);
  EXPECT_EQ(input(), "battle");
  server(MonsterPhaseStart{});
  EXPECT_EQ(input(), "idle");
}

TEST_F(ReplayTest, AReplayEndsWithItsRoom) {
  server(HeroAttackResult{0, hit(1, 11, 6), {}});
  enterRoom({". . . . .  . . . . .  . m1 . . ."});
  wait(3);
  // The new room also has a monster on cell 11. A replay that outlived its room would take 6 from
  // it.
  EXPECT_EQ(hpOn(11), 20);
  EXPECT_EQ(input(), "idle");
}

TEST_F(ReplayTest, AGainFloatsAndSpendsTheLake) {
  startRun({.room = 116, .elements = {{kPuzzleKey, {.isOpened = 1}}}});
  InheritedAttrsChanged gain{.attrID = eEffect_Attribute(1)};
  server(gain);
  // A gain of 0 shows nothing and leaves the lake open; a real gain closes it.
  EXPECT_FALSE(sees("shangjipiaozi"));
  EXPECT_EQ(puzzleState().isOpened, 1);

  gain.addVal = 3;
  server(gain);
  EXPECT_THAT(textOf("shangjipiaozi/shuzhi"), testing::EndsWith("+3"));
  EXPECT_EQ(puzzleState().isOpened, 0);
}

}  // namespace
