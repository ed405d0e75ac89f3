/*
 * Plays monster phases against scripted pushes and checks what each turn does to the board, the
 * locked walls, the hero and the monsters' models. A push is sent before the phase and takes
 * effect when the acting monster reaches the skill or step it belongs to. `playPhase` then names
 * the acting cells and runs until the input is idle. A few cases call the fighter or the board
 * edits directly, without a phase.
 */
#include "app/Battle/Monster/MonsterTurn.h"

#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/IntentBubble.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;
using enum eHP_When_Update;

namespace {

using MonsterTurnTest = MonsterTest;

constexpr int kSpores = 710;
constexpr int kDevour = 711;
constexpr int kTeleport = 712;
constexpr int kFlee = 713;
constexpr int kBurrow = 714;
constexpr int kLayEggs = 715;
constexpr int kSelfDestruct = 716;
constexpr int kCharge = 726;
constexpr int kShadowForm = 729;
constexpr int kTransform = 730;
constexpr int kSummon = 731;
constexpr int kHatch = 732;
constexpr int kKey = 500;  ///< an object

}  // namespace

TEST_F(MonsterTurnTest, EveryActiveSkillWithoutItsPushLeavesTheMonsterStanding) {
  startRun();
  for (const SkillRow& skill : config.rows<SkillRow>()) {
    // Only active skills that have an intent to show are played.
    if (skill.type != kActiveSkill || skill.yitus.empty()) continue;
    SCOPED_TRACE(int(skill.id));
    // Entering a new room replaces the monster without opening the run again, so nothing of the
    // previous skill's monster is left over.
    enterRoom(
        {.cells = "m103 . . . .", .edit = [&](auto& room) { room.monsters[0]->mSkills = {{skill.id}}; }});
    playPhase({0});
    EXPECT_TRUE(monster(0).IsTouch() && monster(0).visible() && monster(0).canAct());
    EXPECT_FALSE(monster(0).turn().isActing());
  }
}

TEST_F(MonsterTurnTest, SkillsChangeTheBoardAsTheirPushesSay) {
  // The helpers return functions because a push may only be sent once its case's room stands; a
  // message sent while the table is built would reach the wrong room.
  const auto adds = [](int grid) {
    return [=] { ::server(MonstersAdded{0, 0, {monsterRecord(grid, 11)}}); };
  };
  const auto moves = [](int skill, int to, int kind) {
    return [=] { ::server(MonsterMoved{0, skill, to, MonsterMove{kind}}); };
  };
  // `locked` follows from `after`: a wall is locked while a monster that locks walls stands
  // directly beside it. In the first case the new m11 on cell 3 locks wall 4, and m1 on cell 0
  // still locks wall 1. Hatching on cell 3 removes m1, so only wall 4 stays locked. Cells 77 and
  // 99 lie off the board: the move to 77 is ignored, and so is the 99 among the poison walls.
  const struct {
    int skill;
    const char* before;
    std::function<void()> push;
    const char* after;
    Grids locked;
  } kCases[] = {
      {kLayEggs, "m1 # . . #", adds(3), "m1 # . m11 #", {1, 4}},
      {kSummon, "m1 # . 500 #", adds(3), "m1 # . m11 #", {1, 4}},
      {kHatch, "m1 # . . #", adds(3), ". # . m11 #", {4}},
      {kHatch, "m1 # . . #", adds(0), "m11 # . . #", {1}},
      {kTransform,
       "m1 # . . #",
       [] { ::server(MonstersAdded{0, 0, {monsterRecord(0, 3)}}); },
       "m3 # . . #",
       {}},
      {kTeleport, "m1 # . . #", moves(kTeleport, 3, 0), ". # . m1 #", {4}},
      {kTeleport, "m1 # m2 . .", moves(kTeleport, 4, 0), ". # m2 . m1", {1}},
      {kTeleport, "m1 # . . #", moves(kTeleport, 77, 0), "m1 # . . #", {1}},
      {kFlee, "m1 # . . #", moves(kFlee, kNoGrid, 5), ". # . . #", {}},
      {kBurrow, "m1 . . . #m2", moves(kBurrow, 4, 2), "m1 . . . m2", {}},
      {kBurrow, "m1 . . 500 .", moves(kBurrow, 3, 3), "m1 . . . .", {}},
      {kSpores,
       "m1 # . . .",
       [] { ::server(PoisonWallsLaid{0, kSpores, {1, 3, 99}, 999}); },
       "m1 [999] . [999] .",
       {1}},
      {kDevour,
       "m1 . [998] [999] .",
       [] { ::server(PoisonWallsLaid{0, kDevour, {2, 3}, 30}); },
       "m1 . . # .",
       {}},
      {kCharge, "m1 . # # #", [] { ::server(MonsterMarks{{{4, 1}, {1, 1}, {2, 1}}}); }, "m1 . . # .", {}},
  };
  for (const auto& [skill, before, push, after, locked] : kCases) {
    SCOPED_TRACE(concat(skill, ": ", before));
    startWithSkills({before}, {{0, {skill}}});
    push();
    playPhase({0});
    // `lockedWalls` waits 1.5 seconds before it looks, which also gives the board time to settle
    // for the next check.
    EXPECT_EQ(lockedWalls(), locked);
    EXPECT_EQ(board(), RoomSketch::tidy(after));
    // The player's data and the team on the board must hold the same number of monsters, or a
    // later lookup would find one without the other.
    EXPECT_EQ(playerdata.pveMapInfo.monsters.size(), run().team->monsters().size());
  }
}

TEST_F(MonsterTurnTest, MonsterThatDiesOrLeavesInItsTurnHandsOnToTheNext) {
  // Six ways for the monster on cell 0 to be gone by the end of its first skill: three kinds of
  // loss of hit points, a counter blow, a flight and a self-destruction.
  const struct {
    int skill;
    std::function<void()> push;
  } kCases[] = {
      {kBite, [] { ::server(MonsterHpChanged{0, 0, Hp_Update_Buff_DuBao}); }},
      {kBite, [] { ::server(MonsterHpChanged{0, 0, HP_Update_Buff_Flush}); }},
      {kBite, [] { ::server(MonsterHpChanged{0, 0, HP_Update_Monster_Skill_End}); }},
      {kBite, [&] { server(MonsterAttack{heroHits(0, 99), monsterHits(0, 9)}); }},
      {kFlee, [] { ::server(MonsterMoved{0, kFlee, kNoGrid, MonsterMove::Flight}); }},
      {kSelfDestruct, [&] { server(MonsterSelfDestruct{0, kSelfDestruct, 0, monsterHits(0, 9).hurtVal}); }},
  };
  for (const auto& [skill, push] : kCases) {
    // The second skill would lay an m11 on cell 4. It is missing from the expected board, so a
    // monster that is gone must not go on to its next skill.
    startWithSkills({"m1 . m1 . ."}, {{0, {skill, kLayEggs}}});
    push();
    server(MonstersAdded{0, 0, {monsterRecord(4, 11)}});
    // `monsterHits` sends the hero's remaining hit points while the argument is being built, so
    // they arrive before the attack they belong to. The 5 shows that the second monster had its
    // turn.
    server(MonsterAttack{{}, monsterHits(2, 5)});
    playPhase({0, 2});
    EXPECT_EQ(board(), RoomSketch::tidy(". . m1 . ."));
    EXPECT_EQ(heroHp(), 5);
    // Without this the next case could pass on the 5 that is left from this one.
    hero().base->curHP = 20;
  }
}

TEST_F(MonsterTurnTest, HeroInStealthIsNotAttacked) {
  startRun({"m1 . . . ."});
  // The hero's data outlives the room, so the buff can be given once the run is open.
  herodatamgr.addABuff({63, 2, 1});
  const int before = heroHp();
  // A blow that landed would leave the hero with 1 hit point.
  server(MonsterAttack{{}, monsterHits(0, 1)});
  playPhase({0});
  EXPECT_EQ(heroHp(), before);
}

TEST_F(MonsterTurnTest, ArmourLastsUntilItsTurnUnlessItIsPlated) {
  startRun({.cells = "m1 m5 m1 . .", .edit = [](auto& room) {
              // All three start with 6 armour. The two m1 differ only in buff 74, so the buff
              // alone keeps the armour on cell 2, while m5 keeps its own without one.
              for (const auto& monster : room.monsters) monster->curArmor = 6;
              room.monsters[2]->mBuffs = {{74, 1, 1}};
            }});
  playPhase({0, 1, 2});
  for (const auto [grid, armor] : {std::pair{0, 0}, {1, 6}, {2, 6}})
    EXPECT_EQ(monster(grid).getMonsterInfo().curArmor, armor);
}

TEST_F(MonsterTurnTest, SleeperLocksWallsOnlyWhileItIsAwake) {
  startWithSkills({"m1 # . . ."}, {{0, {SkillId::Sleep}}});
  EXPECT_EQ(lockedWalls(), Grids{});
  EXPECT_EQ(textOf("monsterUI_0/gongjitxt"), "");

  // The push names the skill that is to be replaced and the one that takes its place; the record's
  // skill changes with it. Waking locks the wall and fills the text of the intent, and falling
  // asleep undoes both.
  server(MonsterNextIntent{0, SkillId::Sleep, kBite});
  playPhase({0});
  EXPECT_EQ(lockedWalls(), Grids{1});
  EXPECT_EQ(monster(0).getMonsterInfo().mSkills[0].skillID, kBite);
  EXPECT_NE(textOf("monsterUI_0/gongjitxt"), "");

  server(MonsterNextIntent{0, kBite, SkillId::Sleep});
  playPhase({0});
  EXPECT_EQ(lockedWalls(), Grids{});
  EXPECT_THAT(monster(0).head().bubble().curYitu(), testing::ElementsAre(IntentBubble::kSleep));
}

TEST_F(MonsterTurnTest, ModelSwitchTakesThePushedState) {
  startWithSkills({"m103 . . . ."}, {{0, {kShadowForm}}});
  // The two states are played one after the other on the same monster, so the second round also
  // proves the way back from 112 to 111.
  for (const auto [state, model] : {std::pair{MonsterState::Ghost, 112}, {MonsterState::Shown, 111}}) {
    server(MonsterPendingState{0, state});
    playPhase({0});
    EXPECT_EQ(monster(0).getMonsterInfo().curState, state);
    EXPECT_EQ(monster(0).model().mId(), model);
  }
}

TEST_F(MonsterTurnTest, ModelSwitchWithoutAPushKeepsTheStateOfARevealedMonster) {
  startWithSkills({"m103 . . . ."}, {{0, {kShadowForm}}});
  monster(0).monsterShow(true);
  // The state is written to the record alone, so the turn has to keep it and bring the model into
  // line with it.
  monster(0).getMonsterInfo().curState = MonsterState::Ghost;
  playPhase({0});
  EXPECT_EQ(monster(0).getMonsterInfo().curState, MonsterState::Ghost);
  EXPECT_EQ(monster(0).model().mId(), 112);
}

TEST_F(MonsterTurnTest, ARecordOfAGhostShowsTheSecondFormOfItsMonster) {
  constexpr int kCaveGhost = 59;
  // No phase is played here: the model must be right as soon as the room is built from its record.
  // Monsters 25 and 4 share one second form.
  for (const auto [id, model] : {std::pair{103, 112}, {25, kCaveGhost}, {4, kCaveGhost}}) {
    startRun({.cells = concat("m", id, " . . . ."),
              .edit = [](auto& room) { room.monsters[0]->curState = MonsterState::Ghost; }});
    EXPECT_EQ(monster(0).model().mId(), model);
  }
}

TEST_F(MonsterTurnTest, PassivesLayAndClearWhatWasPushedForThem) {
  constexpr int kShedsScales = 754;
  constexpr int kDragonFear = 761;
  startWithSkills({"m1 . # 500 41"}, {{0, {kShedsScales, kDragonFear}}});
  server(ElementsChanged{0, kShedsScales, {1}, kKey});
  // An element id of 0 clears the cells. The wall and the key go, but object 41 is an exit and
  // stays, although cell 4 is in the list.
  server(ElementsChanged{0, kDragonFear, {2, 3, 4}, 0});
  playPhase({0});
  wait(0.5);
  EXPECT_EQ(board(), RoomSketch::tidy("m1 500 . . 41"));
}

TEST_F(MonsterTurnTest, CallForHelpWaitsUntilItIsLow) {
  constexpr int kCallsForHelp = 758;
  startWithSkills({"m15:500 . . . ."}, {{0, {kCallsForHelp}}});
  server(MonstersAdded{0, 0, {monsterRecord(3, 11)}});
  // The two blows add up to 499 of 500 hit points. After the first the pushed monster must still
  // be held back; after the second, with 1 point left, it appears.
  monster(0).combat().fighterHurt({heroHits(0, 1), {}});
  EXPECT_EQ(cell(3), ".");
  monster(0).combat().fighterHurt({heroHits(0, 498), {}});
  EXPECT_EQ(cell(3), "m11");
}

TEST_F(MonsterTurnTest, BaitLiesOnTheFirstPushedCellOnly) {
  startRun({". # . . ."});
  server(ElementsChanged{kHeroGrid, 352, {1, 2}, kKey});
  // The second call finds nothing more to lay. The bait goes under the wall of cell 1, and cell 2
  // stays bare although it was pushed as well.
  run().boardEdits->AddJuDuYouEr(352);
  run().boardEdits->AddJuDuYouEr(352);
  EXPECT_EQ(board(), RoomSketch::tidy(". #500 . . ."));
}
