/*
 * Plays exchanges between the hero and a monster and checks marks, numbers, hit points, walls and
 * board. strike() starts an exchange and returns its Task, and a test either looks at the state
 * while the task runs or waits for its end. The rule behind most cases is that every exchange
 * finishes whole, with the monster's answer included, even if the monster dies on the way. A death
 * removes the record, frees the cell and unlocks walls, and must do so once.
 */
#include "app/Battle/Monster/Fighter.h"

#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Data/PlayerData.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;
using enum eHP_When_Update;
using testing::ElementsAre;

namespace {

class FighterTest : public MonsterTest {
 protected:
  Task strike(int grid, int damage, SpellInfo counter = {}) {
    // An empty counter stands for a monster that does not answer.
    return monster(grid).combat().fighter({heroHits(grid, damage), counter});
  }
  void await(const Task& task) {
    waitUntil([&] { return !task.active(); });
  }
  /// The marks and numbers on a monster, in the order in which they are drawn.
  std::string popups(int grid) {
    // Nodes without a name are left out. A number reads as its strip followed by a slash and the
    // digits, as in wuligongji/3.
    std::string names;
    for (const Node* popup : monster(grid).popups().children())
      if (!popup->name().empty()) names += (names.empty() ? "" : " ") + popup->name() + popup->shownText();
    return names;
  }
};

}  // namespace

TEST_F(FighterTest, StrikeShowsItsMarksAndNumbers) {
  // An immunity hides the damage and the crit. Attack type 4 moves the number to another strip.
  // Armour loss is shown only beside a loss of hit points, so the last row shows nothing.
  const struct {
    SpellInfo strike;
    const char* shown;
  } kCases[] = {
      {{.isHit = 0}, "weimingzhong"},
      {{.hurtVal = -3, .isHit = 1, .isShan = 1}, "shanbi"},
      {{.hurtVal = -3, .isCrit = 1, .isHit = 1, .skillAddBuffID = 52}, "mianyi"},
      {{.hurtVal = -3, .isCrit = 1, .isHit = 1, .isKezhi = 1}, "wuligongji/3 beikezhi baoji"},
      {{.hurtVal = -3, .isCrit = 1, .isHit = 1, .isDikang = 1, .attType = 4}, "yuansugongji/3 baojidikang"},
      {{.hurtVal = -3, .armorHurt = -12, .isHit = 1}, "hudun2/12 wuligongji/3"},
      {{.armorHurt = -12, .isHit = 1}, ""},
  };
  startRun({"m1:500 . . . ."});
  for (const auto& [strike, shown] : kCases) {
    monster(0).combat().fighter({strike, {}});
    wait(0.25);
    EXPECT_EQ(popups(0), shown);
    // One monster serves all rows, so the popups of a row need time to vanish before the next one.
    wait(1.5);
  }
}

TEST_F(FighterTest, AnArmourNumberTakesItsStripFromItsSign) {
  startRun({"m1 . . . ."});
  // The strip carries the direction and the number drops its sign; a change of 0 shows nothing.
  for (const int change : {8, 0, -5}) monster(0).popups().armorNumShowImg(change);
  EXPECT_EQ(popups(0), "hudun1/8 hudun2/5");
}

TEST_F(FighterTest, WallsBesideAMonsterCoverNothingThatIsWrittenOnIt) {
  constexpr int kDeepBreath = 725;  // it ends the turn while its name still stands there
  startWithSkills({"# m1:500 # . ."}, {{1, {kDeepBreath}}});
  // The monster is compared with the wall on cell 2, its right neighbour.
  const auto isInFront = [&] { return monster(1).order() > run().terrain->top<TerrainSoil>(2)->order(); };
  const auto watch = [&] {
    int written = 0;
    // Thirty looks 0.1 apart cover three seconds. The monster has to be in front only while
    // something is written on it, and the count below keeps the test from passing when nothing was
    // ever written.
    for (int i = 0; i < 30; ++i, wait(0.1)) {
      if (popups(1).empty()) continue;
      ++written;
      EXPECT_TRUE(isInFront()) << popups(1);
    }
    EXPECT_GT(written, 5);
    EXPECT_FALSE(isInFront());
  };
  strike(1, 3);
  watch();
  startPhase({1});
  watch();
}

TEST_F(FighterTest, SurvivorAnswersAfterItsHurtAndTheExchangeWaitsForTheHero) {
  startRun({"m1:20 . . . ."});
  // The blow uses this value up, but the bar counts the damage instead: 20 - 8 = 12, not 1.
  server(MonsterHpChanged{0, 1, HP_Update_Skill_End});
  const Task exchange = strike(0, 8, monsterHits(0, 7));
  EXPECT_EQ(textOf("monsterUI_0/hptxt"), "12");
  EXPECT_FALSE(monster(0).vitals().GetServerCurMonHp(HP_Update_Skill_End));
  EXPECT_NE(heroHp(), 7);

  waitUntil([&] { return heroHp() == 7; });
  // The hero's hit points are down already, yet the exchange goes on until his own reaction has
  // played.
  EXPECT_TRUE(exchange.active());
  await(exchange);
  EXPECT_EQ(monster(0).model().animation(), "daiji");
}

TEST_F(FighterTest, KilledMonsterStillAnswersAndFreesItsWalls) {
  startRun({"m1:5 # . . .  # # m1 . ."});
  const Task exchange = strike(0, 9, monsterHits(0, 7));
  await(exchange);
  EXPECT_TRUE(exchange.whole());
  EXPECT_EQ(heroHp(), 7);
  EXPECT_EQ(cell(0), ".");
  EXPECT_EQ(playerdata.pveMapInfo.monsters.size(), 1u);
  // Walls 1, 5 and 6 were locked. Only 5 is freed, because 1 and 6 also touch the monster on cell
  // 7, the first of them diagonally.
  EXPECT_THAT(lockedWalls(), ElementsAre(1, 6));
}

TEST_F(FighterTest, EveryBlowOnADyingMonsterEndsAndItDiesOnce) {
  startRun({"m1:5 . m1 . ."});
  // Two values wait for a death. Ending at 11 shows that five blows and calls made one death,
  // since a second would have taken the 12.
  for (const int hp : {11, 12}) server(HeroHpHeld{.curHP = hp, .updateWhen = HP_Update_Monster_Deaded});
  std::vector<Task> blows{strike(0, 9), strike(0, 9)};
  waitUntil([&] { return monster(0).isDying(); });
  blows.push_back(strike(0, 9));
  blows.push_back(monster(0).combat().fighterHurt({heroHits(0, 9), {}}));
  blows.push_back(monster(0).combat().playActionDead());
  // A reset of the model must not interrupt the death animation.
  monster(0).model().initModel();
  EXPECT_EQ(monster(0).model().animation(), "siwang");

  for (const Task& blow : blows) await(blow);
  for (const Task& blow : blows) EXPECT_TRUE(blow.whole());
  EXPECT_EQ(heroHp(), 11);
  EXPECT_EQ(board(), RoomSketch::tidy(". . m1 . ."));
}

TEST_F(FighterTest, DeathDuringTheHurtDoesNotSwallowTheAnswer) {
  startRun({"m1:20 . . . ."});
  const Task exchange = strike(0, 1, monsterHits(0, 7));
  // One point of damage would leave 19, so the death comes from this call, in the middle of the
  // hurt.
  monster(0).combat().playActionDead();
  await(exchange);
  EXPECT_EQ(heroHp(), 7);
}

TEST_F(FighterTest, QuickHitEndsAtOnceAndLetsAnAttackPlayOn) {
  startRun({"m1:20 . . . ."});
  const Task attack = monster(0).combat().attByAcMonsterStep({{}, monsterHits(0, 7)});
  // The returned task is already over, and the running attack keeps its animation and still lands.
  EXPECT_FALSE(monster(0).combat().fighterHurt({heroHits(0, 1), {}}).active());
  EXPECT_EQ(monster(0).model().animation(), "gongji");
  await(attack);
  EXPECT_EQ(heroHp(), 7);
}

TEST_F(FighterTest, BossTakesAllOthersWithIt) {
  // The monster on cell 4 is still covered by a wall; it has to go with the boss as well, on the
  // board and in the records.
  startRun({.cells = "m1 . . . #m2  . . . . .  . . m102:5 . .", .room = kBossRoom});
  await(strike(12, 9));
  EXPECT_TRUE(monster(0).isDying());
  wait(2);
  EXPECT_THAT(run().team->monsters(), testing::IsEmpty());
  EXPECT_THAT(playerdata.pveMapInfo.monsters, testing::IsEmpty());
}

TEST_F(FighterTest, WhatSplitsOffADyingMonsterKeepsItsWallsLocked) {
  startRun({"m10:5 # . . .  # . . . ."});
  // The successor arrives while its parent still holds cell 0. It has to wait for the death and
  // then take the cell, and since the cell is filled again at once, walls 1 and 5 stay locked.
  server(MonstersAdded{0, 0, {monsterRecord(0, 11)}});
  const Task exchange = strike(0, 9);
  waitUntil([&] { return monster(0).isDying(); });
  EXPECT_EQ(monster(0).model().animation(), "fenlie02");
  await(exchange);
  EXPECT_EQ(cell(0), "m11");
  ASSERT_EQ(playerdata.pveMapInfo.monsters.size(), 1u);
  EXPECT_EQ(playerdata.pveMapInfo.monsters[0]->monsterID, 11);
  EXPECT_THAT(lockedWalls(), ElementsAre(1, 5));
}
