/*
 * Puts puzzle rooms on the board, sends the server's verdicts by hand and checks what the room
 * makes of them: which taps become requests, what leaves the board, whether the exit is barred and
 * whether the puzzle can be started again. The kind of room and its stored state are set at the
 * start; use then confirms the starting object, and the messages drive the rest. Chests, hit
 * points and new monsters are announced before the verdict that shows them, so the order of the
 * messages matters.
 */
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Battle/map/Rooms/LampRiddle.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Hero.h"
#include "tests/Battle/RunTest.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

class RoomRulesTest : public RunTest {
 protected:
  /// The rooms of the shipped sheets have the number of their kind, plus 100.
  void startPuzzle(RoomDetailType kind, const std::string& cells, const ElementState& state = {}) {
    startRun({.cells = cells, .room = 100 + int(kind), .elements = {{kPuzzleKey, state}}});
  }
  // The result is dereferenced unchecked, so the cell must hold an object.
  TerrainElement& object(int grid) { return *run().terrain->find<TerrainElement>(grid); }
  // Looks for the exit on cell 2, so a board that is asked this needs its 41 there.
  bool isBarred() { return run().terrain->find<TerrainExitRecord>(2)->getLockDoor(); }
  /// Taps the object that starts a puzzle and confirms its dialog.
  void use(int grid) {
    tapCell(grid);
    wait(0.3);
    tap("kaishi");
  }
  void closeAward() {
    waitFor("gongxihuodeUI");
    wait(0.5);
    driver.tap(Vec2{360, 100});
  }
  void killAll() {
    for (Monster* monster : run().team->monsters()) {
      // No server message is involved, so the hit points are set to 0 by hand before the death is
      // played.
      monster->getMonsterInfo().curHP = 0;
      monster->combat().playActionDead();
    }
  }
  // Only announces the monster. It steps onto the board with the verdict that follows, so call
  // this before sending that verdict.
  void spawn(int grid) { server(MonstersAdded{0, kNoGrid, {monsterRecord(grid, 2)}}); }
};

using enum RoomDetailType;

// ---- Lamps

class LampTest : public RoomRulesTest {
 protected:
  void startLamps(RoomDetailType kind, const std::string& first = ".") {
    // The lamps stand on 6, 8, 16 and 18 around the 600 on 12. The first cell is free for a
    // monster, for a riddle that begins with a fight.
    startPuzzle(kind, first + " . 41 . .  . 601 . 601 .  . . 600 . .  . 601 . 601 .");
  }
  void startGo() {
    use(12);
    // The sequence has to be known before the start is confirmed; a start without one counts as
    // failed.
    server(LampSequence{{6, 8, 6}});
    server(StartLampRiddleResult{StartLampsOutcome::Started});
  }
  void waitForMyTurn() {
    ASSERT_TRUE(driver.waitFor([this] { return dynamic_cast<LampRiddle&>(*run().rules).takesPresses(); }));
  }
};

TEST_F(LampTest, TakesAsManyPressesAsWereShownAndLeavesWhenSolved) {
  startLamps(Room_DengMi);
  startGo();
  tapCell(6);
  EXPECT_THAT(sent<PressLamp>(), IsEmpty()) << "while the lamps flash";
  waitForMyTurn();
  // Three lamps were shown, so the fourth tap is not sent.
  for (const int grid : {6, 8, 6, 8}) tapCell(grid);
  EXPECT_THAT(sent<PressLamp>(), SizeIs(3));

  server(LampSequence{{16, 18}});
  server(PressLampResult{PressOutcome::NextStage, 6});
  waitForMyTurn();
  for (const int grid : {16, 18, 6}) tapCell(grid);
  // The second stage showed two lamps, which makes 3 + 2 = 5 requests, and again the surplus tap
  // is dropped.
  EXPECT_THAT(sent<PressLamp>(), SizeIs(5));

  // The chest is announced for the cell of the 600. It can appear there only after the verdict has
  // made the lamps leave.
  server(RoomCleared{5001, 12});
  server(PressLampResult{PressOutcome::Solved, 18});
  wait(4);
  EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . .  . . . . .  . . 5001 . ."));
}

TEST_F(LampTest, AfterAFightTheLampsStillGoBeforeTheWalls) {
  startLamps(Room_DengMi, "m1");
  killAll();
  wait(2);
  startGo();
  waitForMyTurn();
  for (const int grid : {6, 8, 6}) tapCell(grid);
  server(RoomCleared{5001, 12});
  wait(1);
  // The monster is dead and the clear is announced, but the sweep must still wait for the verdict
  // on the lamps.
  EXPECT_FALSE(run().sweep->isSweeping());
  server(PressLampResult{PressOutcome::Solved, 6});
  wait(5);
  EXPECT_EQ(cell(12), "5001");
}

TEST_F(LampTest, EveryGoThatDoesNotStartOrFailsArmsTheLockAgain) {
  startLamps(Room_DengMi);
  playerdata.roleInfo.basicInfo.money = 100000;
  // The first three results are refusals. The last claims a start, but with no lamps to show it
  // has to end the same way.
  for (const int result : {1, 2, 9, 0}) {  // 0 without its sequence
    use(12);
    server(StartLampRiddleResult{StartLampsOutcome{result}});
    EXPECT_TRUE(object(12).isArmed()) << result;
  }
  for (const int verdict : {1, 6, 9}) {
    startGo();
    waitForMyTurn();
    server(PressLampResult{PressOutcome{verdict}, 8});
    wait(0.6);
    EXPECT_TRUE(object(12).isArmed()) << verdict;
    EXPECT_FALSE(sees("shuijintishi"));
  }
}

TEST_F(LampTest, ALateReplyAfterTheTimeOutStartsNothing) {
  startLamps(Room_DengMi);
  startGo();
  waitForMyTurn();
  // Long enough for the time to press to run out.
  wait(9.6);
  EXPECT_TRUE(object(12).isArmed());
  // The go is already over, so this verdict must not open a second stage. An unguarded riddle also
  // reports nothing to the server when time runs out, hence no PressLamp.
  server(PressLampResult{PressOutcome::NextStage, 6});
  wait(6);
  EXPECT_FALSE(sees("shuijintishi"));
  EXPECT_THAT(sent<PressLamp>(), IsEmpty());
}

TEST_F(LampTest, LampsPressedInTimeAreNoTimeOutHoweverLateTheVerdict) {
  // The presses end at 8.7 seconds, within the limit. With the delay of 3 the verdict comes at
  // 11.7, past the limit, and must still count.
  for (const double delay : {0, 3}) {
    startLamps(Room_GuardedLamps);
    startGo();
    waitForMyTurn();
    wait(8.7);
    for (const int grid : {6, 8, 6}) tapCell(grid);
    wait(delay);
    server(LampSequence{{16, 18}});
    server(PressLampResult{PressOutcome::NextStage, 6});
    wait(1);
    waitForMyTurn();
    // A time-out in a guarded room would have sent a fourth request.
    EXPECT_THAT(sent<PressLamp>(), SizeIs(3));
  }
}

TEST_F(LampTest, AWrongPressReleasesTheMonstersBeforeACardCanMissThem) {
  startLamps(Room_GuardedLamps);
  startGo();
  spawn(20);
  server(PressLampResult{PressOutcome::Wrong, 8});
  // Checked without a wait: the monster must stand there as soon as the verdict is in.
  EXPECT_EQ(cell(20), "m2");
}

TEST_F(LampTest, TheCountdownEndsWithItsRoom) {
  startLamps(Room_GuardedLamps);
  startGo();
  waitForMyTurn();
  // Replaces a running countdown by another in a room of the same kind, so two of them could be
  // left over when this room is left too.
  startLamps(Room_GuardedLamps);
  startGo();
  waitForMyTurn();
  enterRoom({});
  EXPECT_FALSE(sees("shuijintishi"));
  // Outlasts the limit. A countdown still running would send a PressLamp without a cell.
  wait(11);
  EXPECT_THAT(sent<PressLamp>(), IsEmpty());
}

TEST_F(LampTest, AGuardedRiddleReleasesItsMonstersOnceAndOpensWhenTheyAreDead) {
  startLamps(Room_GuardedLamps);
  EXPECT_TRUE(isBarred());
  startGo();
  waitForMyTurn();
  wait(9.6);
  // In a guarded room the time-out is reported as a press on no cell, and the server's answer to
  // it releases the monsters.
  EXPECT_EQ(lastSent<PressLamp>().gridNO, kNoGrid);

  spawn(20);
  server(PressLampResult{PressOutcome::MonstersCome});
  const Monster* released = &monster(20);
  // The verdict comes twice. The same address afterwards shows that the monster was not built
  // anew.
  server(PressLampResult{PressOutcome::MonstersCome});
  EXPECT_EQ(&monster(20), released);

  killAll();
  wait(5);
  EXPECT_FALSE(isBarred());
  EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . ."));
}

TEST_F(LampTest, TheLeavingLampsSpareTheChestOnTheirCell) {
  // Cell 12 holds the 600 and cell 18 a lamp, so the chest has to share its cell with something
  // that is about to leave.
  for (const int chest : {12, 18}) {
    startLamps(Room_GuardedLamps);
    startGo();
    spawn(20);
    spawn(24);
    server(PressLampResult{PressOutcome::MonstersCome});
    server(RoomCleared{5001, chest});
    // Both monsters are without hit points, but only the one on 20 plays its death for now, so the
    // second is still present when the first one goes.
    for (const int grid : {20, 24}) monster(grid).getMonsterInfo().curHP = 0;
    monster(20).combat().playActionDead();  // the other leaves only when the chest lies there
    wait(5);
    killAll();
    wait(5);
    EXPECT_EQ(cell(chest), "5001");
    // Takes the chest away to show that nothing of the riddle was left beneath it.
    run().terrain->cell(chest)->removeTopTile();
    EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . ."));
  }
}

// ---- Wheels

const std::string kWheel = ". . 41 . .  . 5012 5013 5014 .  . 5011 344 5015 .  . 5016 5017 5016 .";

TEST_F(RoomRulesTest, TheWheelSpinsAgainAndLeavesOnlyItsPrize) {
  startPuzzle(Room_ZhuanPan, kWheel);
  // This tap on a prize must send nothing, which is why the spin is the sole request below.
  tapCell(16);
  use(12);
  EXPECT_THAT(sentIds(), ElementsAre(SpinWheel::id)) << "no prize is taken before the spin";

  // The reply names two stops, 16 and 11. An award dialog comes up on the way, and of the ring
  // only the 5016 on cell 16 stays, to be dug up afterwards.
  server(SpinWheelResult{.result = SpinOutcome::Spins, .index = 16, .again = 1, .againIndex = 11});
  closeAward();
  wait(12);
  EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . .  . . . . .  . . . . .  . 5016 . . ."));
  EXPECT_FALSE(sees("wheelHighlight"));
  tapCell(16);
  EXPECT_EQ(lastSent<DigCell>().gridNO, 16);
}

TEST_F(RoomRulesTest, AfterALoginTheWheelsHerbIsTakenLikeAnyOther) {
  // The state says that the wheel was already spun, so no spin is awaited before the prize on cell
  // 5 can be taken.
  startPuzzle(Room_ZhuanPan, ". . 41 . .  5017 . . . .", {.isOpened = 1});
  tapCell(5);
  wait(1);
  EXPECT_EQ(cell(5), ".");
}

TEST_F(RoomRulesTest, ARefusedSpinAndOneOffTheRingArmTheWheelAgain) {
  startPuzzle(Room_ZhuanPan, kWheel);
  using enum SpinOutcome;
  // The ring consists of cells 6 to 8, 11, 13 and 16 to 18. Neither 29 nor 3 belongs to it, and a
  // wrong second stop voids the draw although its first stop is valid.
  for (const SpinWheelResult draw : {SpinWheelResult{LacksGold}, {Refused}, {Spins, 29}, {Spins, 16, 1, 3}}) {
    use(12);
    server(draw);
    wait(6);
    EXPECT_TRUE(object(12).isArmed());
    EXPECT_EQ(board(), RoomSketch::tidy(kWheel));
  }
}

TEST_F(RoomRulesTest, TheGuardedWheelCountsItsPlaysAndOpensAfterTheLast) {
  startPuzzle(Room_GuardedWheel, kWheel, {.nCount = 2});
  const auto spinTo = [this](int grid) {
    use(12);
    server(SpinWheelResult{SpinOutcome::Spins, grid});
    wait(6);
  };
  spinTo(6);
  closeAward();
  // A stop on 6 costs no play. The later stops on 13 and 7 bring the count from 2 to 0.
  EXPECT_EQ(puzzleState().nCount, 2);

  spawn(20);
  use(12);
  server(SpinWheelResult{SpinOutcome::Spins, 13});
  wait(1);
  EXPECT_EQ(input(), "wait") << "a card would hit monsters that are not shown yet";
  wait(5);
  EXPECT_EQ(input(), "idle");
  EXPECT_FALSE(object(12).isArmed()) << "until the monsters are dead";
  killAll();
  wait(2);
  // The monsters are dead but one play is left, so the exit stays shut.
  EXPECT_TRUE(isBarred());

  // The clear is known before the last spin, yet the chest on 12 may appear only when the wheel
  // has stopped and left.
  server(RoomCleared{5001, 12});
  spinTo(7);
  closeAward();
  wait(4);
  EXPECT_EQ(puzzleState().nCount, 0);
  EXPECT_FALSE(isBarred());
  EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . .  . . . . .  . . 5001 . ."));
}

// ---- Monsters in order, and in pairs

TEST_F(RoomRulesTest, TheKeyPassesOnAndAWrongKillCostsTheChest) {
  // The parameter 2 names the cell of the monster that must die first; it stays lit while the
  // others turn grey. The count of 3 goes down with each right kill.
  startRun({.cells = "m2 . m2 . m2  . . . . .  . . . . .  . . 505 . .",
            .room = 105,
            .elements = {{17, {.nCount = 3, .elemParams = {2}}}}});
  wait(0.3);
  tap("queding");
  EXPECT_TRUE(monster(0).model().isGrey());
  EXPECT_FALSE(monster(2).model().isGrey());

  // The target on 2 is done and the mark passes to 4, which lights up. The message alone moves it;
  // no death is played here.
  server(OrderedKillProgress{OrderedKillOutcome::TargetKilled, 2, 4});
  wait(1.6);
  EXPECT_EQ(puzzleState(17).nCount, 2);
  EXPECT_EQ(monster(4).model().footMark(), "boss");
  EXPECT_FALSE(monster(4).model().isGrey());
  tapCell(17);
  wait(0.3);
  tap("queding");
  // With targets left, the chest answers a tap with a dialog and no dig is sent.
  EXPECT_THAT(sent<DigCell>(), IsEmpty());

  server(OrderedKillProgress{OrderedKillOutcome::WrongKilled, 4});
  wait(1.1);
  EXPECT_EQ(cell(17), ".");
  EXPECT_EQ(monster(4).model().footMark(), "");
  // The stored state has to go together with the chest.
  EXPECT_FALSE(GetElementsByGridNO(17));
}

// Slabs 5 and 8 hide m2, 6 and 9 hide m3, 15 and 19 hide m4. The switch is on 12 and the exit on
// 2.
const std::string kSlabs = ". . 41 . .  752m2 752m3 . 752m2 752m3  . . 406 . .  752m4 . . . 752m4";

TEST_F(RoomRulesTest, SlabsTurnBackAfterAMismatchAndLeaveWithAMatch) {
  startPuzzle(Room_GuardedSlabs, kSlabs, {.nCount = 2});
  // Ignored, because the switch has not been used yet. The second tap on 5 is sent, and the third
  // finds the slab already turned.
  tapCell(5);
  use(12);
  tapCell(5);
  server(SlabTurned{SlabOutcome::FirstOfPair, kNoGrid, 5});
  tapCell(5);
  EXPECT_THAT(sent<DigCell>(), SizeIs(2)) << "the switch, and the slab once";
  EXPECT_TRUE(monster(5).visible());

  // A mismatch costs one try, 2 - 1 = 1. The input waits until both slabs lie face down again.
  server(SlabTurned{SlabOutcome::Mismatch, 5, 6});
  EXPECT_EQ(input(), "wait");
  waitForIdle();
  EXPECT_FALSE(monster(5).visible() || monster(6).visible());
  EXPECT_TRUE(object(5).visible() && object(6).visible());
  EXPECT_EQ(puzzleState().nCount, 1);

  // A match that comes while a mismatch still plays.
  server(SlabTurned{SlabOutcome::Mismatch, 5, 6});
  server(SlabTurned{SlabOutcome::Match, 15, 19});
  waitForIdle();
  wait(2);
  EXPECT_EQ(cell(15) + cell(19), "..");
}

TEST_F(RoomRulesTest, WithoutTriesAMismatchIsFoughtWhileTheSlabsAreLocked) {
  // The state has no tries left, so the mismatched pair stays on the board as monsters to fight.
  startPuzzle(Room_GuardedSlabs, kSlabs, {.isOpened = 1});
  server(SlabTurned{SlabOutcome::LastMismatch, 5, 6});
  EXPECT_EQ(cell(5) + cell(6), "m2m3");
  EXPECT_TRUE(object(15).getLockState());

  // Each fighter has a twin under another slab, 8 for 5 and 9 for 6, which goes with it. Once both
  // pairs are gone, the remaining slabs are unlocked.
  for (const auto [fighter, twin] : {std::pair{5, 8}, {6, 9}}) {
    monster(fighter).combat().playActionDead();
    server(SlabTurned{SlabOutcome::TwinDies, kNoGrid, twin});
  }
  wait(3);
  EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . .  . . . . .  . . 406 . .  752m4 . . . 752m4"));
  EXPECT_FALSE(object(15).getLockState());
}

TEST_F(RoomRulesTest, AFighterStaysInSightAlthoughAnEarlierMismatchStillPlays) {
  startPuzzle(Room_GuardedSlabs, kSlabs, {.nCount = 1, .isOpened = 1});
  server(SlabTurned{SlabOutcome::Mismatch, 5, 6});
  // Cell 5 belongs to both mismatches. When the first one turns its slabs back it must leave 5
  // alone, because that monster now fights, while 6 is still covered.
  server(SlabTurned{SlabOutcome::LastMismatch, 5, 9});
  waitForIdle();
  EXPECT_TRUE(monster(5).visible() && monster(9).visible());
  EXPECT_FALSE(monster(6).visible());
}

TEST_F(RoomRulesTest, ASlabTurnedAnewStaysOpenAlthoughItsMismatchStillPlays) {
  startPuzzle(Room_GuardedSlabs, kSlabs, {.nCount = 2, .isOpened = 1});
  // All three requests are out before the first reply arrives.
  for (const int grid : {5, 6, 5}) tapCell(grid);
  EXPECT_THAT(sent<DigCell>(), SizeIs(3));
  server(SlabTurned{SlabOutcome::FirstOfPair, 5, 5});
  server(SlabTurned{SlabOutcome::Mismatch, 5, 6});
  // Turns 5 up again while the mismatch is still playing. Its end may cover 6 but not 5.
  server(SlabTurned{SlabOutcome::FirstOfPair, 5, 5});
  waitForIdle();
  EXPECT_TRUE(monster(5).visible());
  EXPECT_FALSE(object(5).visible() || monster(6).visible());
}

TEST_F(RoomRulesTest, ALostGameOfSlabsLeavesOnlyTheDoors) {
  startPuzzle(Room_DuiPengSJ, "#42 # 41 . .  752m2 752 . . .  . . 405 . .", {.nCount = 1, .isOpened = 1});
  server(SlabTurned{SlabOutcome::FirstOfPair, kNoGrid, 5});
  server(SlabTurned{SlabOutcome::GameOver, 5, 6});
  wait(3);
  // The wall over the door on cell 0 goes and the door stays. The monster on 5 is still listed on
  // its cell but can no longer be seen.
  EXPECT_EQ(board(), RoomSketch::tidy("42 . 41 . .  m2 . . . ."));
  EXPECT_FALSE(monster(5).visible());
}

// ---- Chests and mines

const std::string kThreeChests = ". . . . .  . . . . .  506 . 506 . 506  . . . . .  . . 406 . .";

TEST_F(RoomRulesTest, OfThreeChestsOneOpensAndTheOthersLeave) {
  for (const auto content : {BoxContent::Crystals, BoxContent::Trap, BoxContent::Coins}) {
    startPuzzle(Room_SamXuanYi, kThreeChests);
    // The chest is locked until the switch on 22 is used, so this tap sends nothing.
    tapCell(10);
    use(22);
    wait(1.5);
    tapCell(10);
    EXPECT_THAT(sent<DigCell>(), SizeIs(2)) << "the switch, and the chest once it is unlocked";
    server(BoxOpened{content, 10, 3});
    // Of these three contents, only the crystals bring up a dialog that has to be closed.
    if (content == BoxContent::Crystals) closeAward();
    wait(3);
    EXPECT_EQ(cell(10) + cell(12) + cell(14), "...") << int(content);
  }
}

TEST_F(RoomRulesTest, OfTenChestsAnEmptyOneStaysAndATrapHurts) {
  startPuzzle(Room_TenBox, kThreeChests, {.isOpened = 1});
  server(BoxOpened{BoxContent::Crystals, 10, 0});
  server(BoxOpened{BoxContent::GoldLost, 14, 30});
  server(HeroHpHeld{.curHP = 5, .updateWhen = eHP_When_Update::HP_Update_Answer_Question});
  server(BoxOpened{BoxContent::Trap, 12, 0});
  wait(3);
  // Read cell by cell: 10 and 14 keep their 506, and the chest with the trap on 12 has gone.
  EXPECT_EQ(cell(10) + cell(12) + cell(14), "506.506");
  EXPECT_EQ(hero().base->curHP, 5);
}

TEST_F(RoomRulesTest, TheMineAltarLeavesWithItsLastProbeOrADugUpMonster) {
  const std::string mines = "#m2 . O . #m2  . . . . .  . . . . .  . . . . .  . . 753 . .";
  startPuzzle(Room_Minesweeper, mines, {.nCount = 2});
  // The first of two probes clears cell 0 and leaves the altar. The second uses up the count, so
  // the altar goes, while the O on cell 2 stays.
  server(ProbeWallResult{0, 0});
  wait(2);
  EXPECT_EQ(cell(0) + cell(22), ".753");
  server(ProbeWallResult{0, 2});
  waitForIdle();
  EXPECT_EQ(cell(2) + cell(22), "O.");

  enterRoom({.cells = mines, .room = 115, .elements = {{kPuzzleKey, {.nCount = 2}}}});
  // Digs up the monster instead of probing it, which ends the puzzle although both probes are
  // left.
  run().room->autoOperate(4);
  wait(2);
  EXPECT_EQ(cell(4) + cell(22), "m2.");
}

// ---- Objects that are used once

TEST_F(RoomRulesTest, ABigObjectIsUsedOnceFromAnyOfItsCells) {
  startPuzzle(Room_BigChest, ". . . . .  . . 504 . .", {.isOpened = 1});
  // The object stands on cell 7 and reaches over its neighbours. A tap on any part of it asks for
  // 7, and later taps add no request.
  for (const int grid : {17, 13, 7, 13}) tapCell(grid);
  EXPECT_THAT(sent<DigCell>(), ElementsAre(testing::Field(&DigCell::gridNO, 7)));

  startPuzzle(Room_HuShui, ". . . . .  . . 408 . .", {.isOpened = 1});
  tapCell(11);
  wait(0.3);
  tap("queding");
  run().room->SetElementResult(7);
  tapCell(7);
  EXPECT_THAT(sent<DigCell>(), ElementsAre(testing::Field(&DigCell::gridNO, 7)));
}

TEST_F(RoomRulesTest, TheCampHealsAfterTheDreamAndItsGhostsLeave) {
  startRun();
  enterRoom(
      {.cells = ". . . . .  . . . . .  . . 401 . 402", .room = 109, .elements = {{1, {.isOpened = 1}}}});
  EXPECT_EQ(lastSent<AskFallenHeroes>().mapID, kMap);
  server(FallenHeroes{});
  EXPECT_TRUE(sees("gouhuo"));

  hero().base->curHP = 3;
  // The new hit points are held back until the dream is over, which is why 3 still shows right
  // after the camp is finished and 9 a second later.
  server(HeroHpHeld{.curHP = 9, .updateWhen = eHP_When_Update::HP_Update_Answer_Question});
  server(EncounterResult{
      .result = EncounterOutcome::Done, .gridNO = 12, .getType = EncounterGain::Rest, .getNum = 50});
  server(CampFinished{});
  EXPECT_EQ(hero().base->curHP, 3);
  wait(1);
  EXPECT_EQ(hero().base->curHP, 9);
  EXPECT_FALSE(sees("gouhuo"));
  EXPECT_EQ(cell(12) + cell(14), "401.");
}

TEST_F(RoomRulesTest, ATrainingIsWonOnceThoughItsMonstersDieTogether) {
  startRun({.cells = "m2 . . . m2", .room = 201}, /*mapID=*/7);
  killAll();
  wait(4);
  // Both deaths fall in one moment. If the win were counted twice, the second tap would send
  // another LeaveMaze.
  for (int taps = 0; taps < 2; ++taps) driver.tap(Vec2{360, 1400});
  EXPECT_THAT(sent<LeaveMaze>(), SizeIs(1));
}

// ---- After a login

TEST_F(RoomRulesTest, APuzzleThatIsOverPointsToTheWayOut) {
  // The flag differs between the kinds: for three of them it is 0, and the puzzle counts as over
  // because nothing but the exit is left on the board.
  const std::pair<RoomDetailType, int> kOver[] = {{Room_DengMi, 1}, {Room_ZhuanPan, 1}, {Room_HuShui, 0},
                                                  {Room_WuShi, 0},  {Room_MoGu, 0},     {Room_ChooseItem, 1}};
  for (const auto& [kind, isOpened] : kOver) {
    startPuzzle(kind, ". . 41 . .", {.isOpened = isOpened});
    EXPECT_EQ(run().signals->hint(), RoomHint::Leave) << int(kind);
  }
}

TEST_F(RoomRulesTest, ATurnedSlabStillWaitsForItsMatch) {
  for (const auto kind : {Room_GuardedSlabs, Room_DuiPengSJ}) {
    // The parameter 5 is the slab that was already turned. It must come back open, with the others
    // still covered.
    startPuzzle(kind, kSlabs, {.nCount = 2, .isOpened = 1, .elemParams = {5}});
    EXPECT_TRUE(monster(5).visible());
    EXPECT_FALSE(object(5).visible() || monster(6).visible());
  }
}

TEST_F(RoomRulesTest, TheGuardedWheelStandsStillWhileItsMonstersLive) {
  // The extra row puts a living monster on cell 20, which keeps the wheel unarmed until it is
  // dead.
  startPuzzle(Room_GuardedWheel, kWheel + " m2 . . . .", {.nCount = 2});
  EXPECT_FALSE(object(12).isArmed() || object(12).hasWarning());
  killAll();
  wait(2);
  EXPECT_TRUE(object(12).isArmed());
}

// ---- Results that may come in any room

TEST_F(RoomRulesTest, AGuestStaysLeavesOrTurnsIntoAMonster) {
  using enum EncounterGain;
  const std::pair<EncounterGain, std::string> outcomes[] = {
      {Nothing, "755"}, {Farewell, "."}, {Experience, "."}, {EncounterGain::Monster, "m2"}};
  for (const auto& [getType, left] : outcomes) {
    startRun({"755 . . . ."});
    // Announced first, so that the result can put the monster in the guest's place.
    if (getType == EncounterGain::Monster) spawn(0);
    server(EncounterResult{.result = EncounterOutcome::Done, .gridNO = 0, .getType = getType});
    if (getType != EncounterGain::Monster) wait(1);  // a card may strike the monster at once
    EXPECT_EQ(cell(0), left) << int(getType);
  }
}

TEST_F(RoomRulesTest, AnAnswerForACellWithoutAnObjectOnlyAppliesTheHerosValues) {
  startRun({"755 . . . ."});
  // Cell 3 is empty and 77 has no object either. The hit points, 1 and 25, differ between the
  // passes, so a value left over from the first cannot pass for the second.
  for (const int grid : {3, 77}) {
    server(HeroHpHeld{.curHP = grid / 3, .updateWhen = eHP_When_Update::HP_Update_Answer_Question});
    server(EncounterResult{
        .result = EncounterOutcome::Done, .gridNO = grid, .getType = EncounterGain::Farewell});
    server(FeedCreatureResult{.result = 0, .gridNO = grid, .getType = FeedingGain::Attack, .getValue = 1});
    wait(1);
    EXPECT_EQ(hero().base->curHP, grid / 3);
  }
  EXPECT_EQ(cell(0), "755");
}

TEST_F(RoomRulesTest, OneMushroomEatenAllAreGone) {
  // The mushroom under the wall goes with the two open ones, and the exit stays.
  startPuzzle(Room_MoGu, "756 . 41 #766 765");
  server(FeedCreatureResult{.result = 0, .gridNO = 0, .getType = FeedingGain::Attack, .getValue = 1});
  wait(1);
  EXPECT_EQ(board(), RoomSketch::tidy(". . 41 . ."));
}

TEST_F(RoomRulesTest, TheShopTellsWhatBecameOfAPurchase) {
  const auto goods = [] { return std::make_shared<ItemInfo>(ItemInfo{.itemID = 9, .itemNum = 2}); };
  server(BlackMarketList{{{goods(), 10, Currency::Gold}, {goods(), 10, Currency::Gems}}});
  startPuzzle(Room_Event, ". . . . .  . . . . .  701 701 . . .");
  using enum StallOutcome;
  // After the outcome come the stall's cell, the number of the goods counted from 1, and the stock
  // left. There are no goods 9, so the first reply says nothing and changes nothing; the last one
  // empties the second stall.
  const std::pair<BuyMazeGoodsResult, std::string> replies[] = {{{Bought, 10, 9, 0}, ""},
                                                                {{SoldOut, 10, 1}, "商品已售馨"},
                                                                {{LacksFunds, 10, 1}, "金币不足"},
                                                                {{LacksFunds, 11, 2}, "宝石不足"},
                                                                {{Bought, 11, 2, 0}, "购买道具成功"}};
  // The currency of the stall decides between the two texts for lacking funds.
  for (const auto& [reply, tip] : replies) {
    answer(BuyMazeGoods{}, reply);
    EXPECT_EQ(bubble(), tip);
  }
  EXPECT_EQ(playerdata.pveMapInfo.heiShopItems[0].equipInfo->itemNum, 2);
  EXPECT_EQ(playerdata.pveMapInfo.heiShopItems[1].equipInfo->itemNum, 0);
}

}  // namespace
