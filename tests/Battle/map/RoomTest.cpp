/*
 * Plays battle rooms from the outside: a room is drawn as a text sketch, server messages and taps
 * go in, and the board, the bubble, the input state and the sent messages are read back. Sketches
 * run in rows of five and cells count from 0, so cell 12 is the middle of the third row. Sent
 * messages pile up within a test, so a check for none covers every tap before it. Doors, marks and
 * the sweep need stage time, hence the waits between a cause and its check.
 */
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/MonInitBuffs.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Battle/map/PveAdventureMap.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Hero.h"
#include "tests/Battle/RunTest.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int kBarredRoom = 31;
constexpr int kGallery = 108;

class RoomTest : public RunTest {
 protected:
  // The cell must hold an exit, since the record found there is used without a check.
  bool isBarred(int grid) { return run().terrain->find<TerrainExitRecord>(grid)->getLockDoor(); }
  // Sets the health to 0 by hand and plays the death to its end, with no server message involved.
  // The ASSERT leaves this helper alone, not the test that called it.
  void kill(int grid) {
    monster(grid).getMonsterInfo().curHP = 0;
    const Task death = monster(grid).combat().playActionDead();
    ASSERT_TRUE(driver.waitFor([&] { return !death.active(); }));
  }
};

TEST_F(RoomTest, LearningASkillLeavesTheRoom) {
  startRun({". # . . ."});
  run().map->OpenSkillLearn();
  wait(4);
  tap("rows/1");
  // Drops what opening the dialog and choosing the row may have sent, so that the exact list below
  // holds just what the button causes.
  forgetHistory();
  tap(sees("xuexi") ? "xuexi" : "shengji");
  wait(1);
  EXPECT_THAT(sentIds(), ElementsAre(LearnSkill::id, LeaveRoom::id));
}

// ---- Entering

TEST_F(RoomTest, OnlyAnAcceptedEntryReplacesTheRoom) {
  const std::string first = "#41 O [996] 501 #m4", second = ". m2 # . .";
  startRun({first});
  // Neither refusal carries a room, so the old board has to stay as it was drawn.
  for (const int refusal : {1, 7}) server(EnterRoomResult{EnterRoomOutcome{refusal}});
  EXPECT_EQ(board(), RoomSketch::tidy(first));

  // Puts the input into a waiting state first; the accepted entry must bring it back to idle as
  // well as swap the board.
  run().input->await(Awaited::Action);
  enterRoom({second});
  EXPECT_EQ(board(), RoomSketch::tidy(second));
  EXPECT_EQ(input(), "idle");
}

TEST_F(RoomTest, BuffsThatComeWithoutARoomWaitForTheirMonster) {
  startRunBetweenRooms();
  // Buff 202 is meant for cell 3 while there is no room to hold it. It has to be kept through the
  // entry and handed over when the monster under the wall of cell 3 is inserted.
  server(BuffsAdded{.targetGrid = 3, .whenAdd = eBuff_How_Add::Init_Added, .buffs = {{202, 2, 1}}});
  EXPECT_FALSE(run().room);

  enterRoom({". . . #m2 ."});
  run().room->insertOneMonster(3);
  EXPECT_TRUE(monster(3).buffs().isHasTheBuff(202));
}

TEST_F(RoomTest, ARoomWithoutARowOrCellsIsAPlainRoom) {
  // The record is cut to five cells, so cell 20 lies past its end and the tap there must pass
  // without effect. The wall on cell 0 accounts for the single DigCell.
  startRun({.cells = "# . 41 . m2", .room = 99999, .edit = [](EnterRoomResult& room) {
              room.mapGrids.resize(5);
              room.monsters.push_back(monsterRecord(77, 2));
            }});
  tapCell(20);
  tapCell(0);
  EXPECT_THAT(sentIds(), ElementsAre(DigCell::id));
}

TEST_F(RoomTest, ASpecialBlowIsNoTurnsAttackAndEachPushIsTakenOnce) {
  startRun();
  // Of the two attacks from cell 3, the one aimed at 100 must not be kept as that monster's turn;
  // the one aimed at the hero's cell is.
  server(MonsterAttack{.counterattack = {.spellerPos = 3, .targetPos = 100}});
  server(MonsterAttack{.counterattack = {.spellerPos = 3, .targetPos = kHeroGrid, .hurtVal = -4}});
  server(MonstersAdded{.result = 1, .spellGrid = 3});
  PhasePushes& pushes = *run().phasePushes;
  // Asking takes the push out: the first call gives the blow of -4, the second finds nothing left
  // for cell 3.
  EXPECT_EQ(pushes.getTheInfoAcBattle(3)->counterattack.hurtVal, -4);
  EXPECT_FALSE(pushes.getTheInfoAcBattle(3));
  EXPECT_FALSE(pushes.getTheInfoAddM(3));
}

// ---- Taps

TEST_F(RoomTest, RefusedTapsSayWhyAndSendNothing) {
  // Cell 20 is a wall that could be dug, so its refusals come from the input state alone. Cell 18
  // is a wall right beside the monster on 19, which guards it, and cell 0 still lies in the fog.
  startRun({"~# ~# ~# . .  ~# ~# ~# . .  . . . . .  . . . # m4  # . . . ."});
  const struct {
    Input state;
    int grid;
    std::string tip;
  } taps[] = {{Input::Wait, 20, ""},
              {Input::Battle, 20, "战斗中"},
              {Input::MonsterStep, 20, "怪物行动中"},
              {Input::Idle, 0, "我需要先打开迷雾"},
              {Input::Idle, 18, "守卫的格子"}};
  for (const auto& [state, grid, tip] : taps) {
    // The hold lasts for one round of the loop and ends with this variable. Idle needs none, so it
    // gets an empty subscription.
    const Subscription hold = state == Input::Idle ? Subscription() : run().input->hold(state);
    tapCell(grid);
    EXPECT_EQ(bubble(), tip);
  }
  EXPECT_THAT(sent<DigCell>(), IsEmpty());
}

TEST_F(RoomTest, AHoldAnOpenDialogAndAGallerysWallAreNoDig) {
  startRun({"# . . . ."});
  const Vec2 wall = getTouchPointByGrid(0);
  // Pressing for 0.4 without moving counts as a hold, not as a tap.
  driver.drag(wall, wall, 0.4);
  run().dialogs->clickUiBuff({BuffId::Regenerating});
  // This tap meets the open dialog instead of the wall beneath it.
  tapCell(0);
  enterRoom({.cells = "# . . . .", .room = kGallery});
  tapCell(0);
  EXPECT_THAT(sent<DigCell>(), IsEmpty());
}

TEST_F(RoomTest, AtDoubleSpeedATapMayTakeAsLong) {
  startRun({"501 . . . ."});
  stage.setSpeed(1.5);
  const Vec2 chest = getTouchPointByGrid(0);
  // A press of 0.25 must still count as a tap while the stage runs at 1.5.
  driver.drag(chest, chest, 0.25);
  EXPECT_EQ(sent<DigCell>().size(), 1u);
}

TEST_F(RoomTest, ATapThatClosesATipIsNoTapOnTheRoomThatHasComeMeanwhile) {
  startRun();
  run().dialogs->clickUiBuff({BuffId::Regenerating});
  // The dialog outlives the change of room, so the tap on cell 0 closes it and must not reach the
  // chest 501 that now lies underneath.
  enterRoom({"501 . . . ."});
  tapCell(0);
  EXPECT_EQ(openDialogs(), 0);
  EXPECT_THAT(sent<DigCell>(), IsEmpty());
}

TEST_F(RoomTest, APickUpThatWouldBeWastedStays) {
  startRun({"19 20 29 30 60  63 57 105 402 .  61 58 64 . ."});
  // Health, shield and the counters are filled to their limits here, and the buff list adds 257,
  // so that the pick-ups refused below would gain the hero nothing.
  hero().base->curHP = hero().getMaxHp();
  hero().base->huDun = hero().getMaxHudunNum();
  playerdata.countInfo.roomCountInfo = {
      .critNum = 100, .yazhiNum = 3, .lianjiNum = 2, .energyNum = hero().getMaxNengLiang()};
  server(HeroBuffList{{{257, 3, 5}}});

  const std::pair<int, std::string> refusals[] = {{0, "当前血量已经达到最大"}, {1, "已最大不能拾取"},
                                                  {2, "当前护盾已经达到最大"}, {3, "没有负面效果"},
                                                  {4, "已最大不能拾取"},       {6, "层数已最大不能拾取"},
                                                  {12, "已最大不能拾取"}};
  for (const auto& [grid, tip] : refusals) {
    tapCell(grid);
    EXPECT_EQ(bubble(), tip) << grid;
  }
  // Cell 8 is tapped too but is missing from the requests below: element 402 sends no DigCell,
  // while its four companions do.
  for (const int grid : {5, 7, 8, 10, 11}) tapCell(grid);
  std::vector<int> taken;
  for (const DigCell& request : sent<DigCell>()) taken.push_back(request.gridNO);
  EXPECT_THAT(taken, ElementsAre(5, 7, 10, 11));
}

TEST_F(RoomTest, ADisguisedChestIsTouchedWithTheHerosAction) {
  startRun({.cells = ". m7 . . .",
            .edit = [](EnterRoomResult& room) { room.monsters[0]->curState = MonsterState::Chest; }});
  tapCell(1);
  EXPECT_EQ(lastSent<HeroAction>().targetGrid, 1);
  EXPECT_EQ(lastSent<HeroAction>().skill, 98);
  EXPECT_EQ(input(), "battle");
}

TEST_F(RoomTest, AnyCellUnderABossIsTheBoss) {
  // The boss stands on cell 12. Cell 18 is its diagonal neighbour and counts as the boss, so the
  // action goes out with the centre cell as target; cell 5 at the left edge is out of its reach
  // and sends nothing.
  startRun({.cells = ". . . . .  . . . . .  . . m102 . .", .room = 301});
  attack(5);
  EXPECT_THAT(sent<HeroAction>(), IsEmpty());
  attack(18);
  EXPECT_EQ(lastSent<HeroAction>().targetGrid, kCentreGrid);
}

// ---- The tutorial

TEST_F(RoomTest, AStepIsOfferedOnlyInItsPlaceAndAfterTheOneBefore) {
  // Flag 0 leaves a step open and 1 marks it done. Room 42 shows the order: step 18 is offered
  // when it alone is open, but not while 16 is open too. The other pairs change the map or the
  // first cell, for instance m2 against a hidden #m2.
  const struct {
    int map, room;
    std::vector<int> open;
    std::string cell;
    bool offered;
  } entries[] = {{1, 38, {9}, "m2", true},     {1, 38, {9}, "#m2", false},    {2, 38, {9}, "m2", false},
                 {2, 42, {18}, ".", true},     {2, 42, {16, 18}, ".", false}, {kMap, 32, {61}, ".", true},
                 {kMap, 32, {61}, "m2", false}};
  for (const auto& [map, room, open, cell, offered] : entries) {
    // Clears the scene of the previous entry, whose dialog would otherwise be counted again.
    stage.scene().removeChildren();
    for (const int step : open) playerdata.setYindaoFlag(step, 0);
    startRun({.cells = cell + " . 41 . .", .room = room}, map);
    wait(0.6);
    EXPECT_EQ(openDialogs(), offered) << "room " << room << " with " << cell << ", step " << open.back();
    // The player data is shared by the entries, so each one closes the steps it opened.
    for (const int step : open) playerdata.setYindaoFlag(step, 1);
  }
}

// ---- Doors and the sweep

TEST_F(RoomTest, BarredDoorsOpenWithTheLastMonsterHiddenOnesIncluded) {
  // One exit and one monster lie open, the others are under walls. The bar must reach the hidden
  // exit on 4 and must stay up for the hidden monster on 14.
  startRun({.cells = "41 . . . #42  . . . . .  m2 . . . #m2", .room = kBarredRoom});
  tapCell(0);
  EXPECT_EQ(bubble(), "击败所有怪物解锁") << "even before the bar is up";
  wait(0.6);
  EXPECT_TRUE(isBarred(0) && isBarred(4));

  kill(10);
  wait(2);
  EXPECT_TRUE(isBarred(0));
  kill(14);
  wait(2);
  EXPECT_FALSE(isBarred(0) || isBarred(4));
  EXPECT_THAT(sent<DigCell>(), IsEmpty());
}

TEST_F(RoomTest, TheSweepWaitsForTheLastMonsterAndSparesTheHole) {
  startRun({". . . # #  O . . . .  m2 . . . m2  . . . . .  # . . . ."});
  // Element 5001 is to appear on cell 12, but the sweep may not start while the monster on 14
  // lives.
  server(RoomCleared{5001, 12});
  kill(10);
  EXPECT_FALSE(run().sweep->isSweeping());

  kill(14);
  EXPECT_TRUE(run().sweep->isSweeping());
  // Both calls try to start the sweep while it is already running.
  server(RoomCleared{5001, 12});
  run().sweep->checkPefectPassgate();
  wait(2);
  EXPECT_EQ(board(), RoomSketch::tidy(". . . . .  O . . . .  . . 5001 . ."));
  EXPECT_EQ(run().terrain->cell(12)->tiles().size(), 2u) << "a second start lays no second chest";
}

TEST_F(RoomTest, DuringTheSweepNoWallIsDugAndACardStaysChosen) {
  order("card 326 1");
  startRun({"# # # # #  # # # # #501"});
  server(RoomCleared{});
  run().sweep->checkPefectPassgate();
  // Cell 9 is a wall over a chest, which could normally be dug; the running sweep is what holds
  // the tap back.
  tapCell(9);
  EXPECT_THAT(sent<DigCell>(), testing::IsEmpty());
  run().skillBar->pressCard(1);
  ASSERT_EQ(input(), "skSeTag");
  // Lets the sweep run out, so the next check shows that its end does not reset the input to idle
  // and lose the chosen card.
  wait(2);
  EXPECT_EQ(input(), "skSeTag");
  tapCell(kHeroGrid);
  EXPECT_THAT(sent<HeroAction>(), testing::SizeIs(1));
}

TEST_F(RoomTest, TheSweepEndsWithItsRoom) {
  const std::string walls = "# # # # #  # # # # #";
  startRun({walls});
  server(RoomCleared{5001, 12});
  run().sweep->checkPefectPassgate();
  // Long enough to be in the middle of the sweep, so the entry interrupts it. The new room has the
  // same walls, and a sweep that ran on would eat them.
  wait(0.25);
  enterRoom({walls});
  wait(3);
  EXPECT_EQ(board(), RoomSketch::tidy(walls));
}

TEST_F(RoomTest, MarksAreDrawnOnceTheInputNoLongerWaits) {
  startRun({"#m2 . . . #m2"});
  server(MonsterMarks{{{0, 1}}});
  // While this hold lasts, the new mark for cell 4 is put off; the mark drawn earlier on cell 0
  // stays.
  Subscription trap = run().input->hold(Input::Wait);
  server(MonsterMarks{{{0, 1}, {4, 1}}});
  EXPECT_EQ(run().terrain->top<TerrainSoil>(0)->flagid(), 1);
  EXPECT_EQ(run().terrain->top<TerrainSoil>(4)->flagid(), 0);
  trap.end();
  // The mark is drawn a moment after the hold ends, so the stage needs some time to run.
  wait(0.1);
  EXPECT_EQ(run().terrain->top<TerrainSoil>(4)->flagid(), 1);
}

}  // namespace
