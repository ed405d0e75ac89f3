/*
 * Plays server messages by hand, early, late or missing, and checks that the client still ends up
 * with the right board and a free input. A tap or await() puts the input on hold, the reply and
 * the pushes come through server(), and the animations then run during wait(). The hold must end
 * once the turn is over, whichever message comes last. Several tests loop over two or more orders
 * and start a new run for each, so that nothing carries over.
 */
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/RunEvents.h"
#include "tests/Battle/Hero/HeroFixture.h"

using namespace app;

namespace {

/// A server may follow fewer or more exchanges with pushes than ours does, and send them in another order.
class AnyServerTest : public HeroFixture {};

TEST_F(AnyServerTest, EndsOnlyTheTurnsOfDigsBesideMonsters) {
  for (const bool endsFirst : {false, true}) {
    startRun({"# #m2 . . ."});
    tapCell(0);
    // No monster is visible yet when the wall on cell 0 falls, so no phase start follows. Cell 1
    // uncovers one, and the phase start for that dig may come before or after its answer.
    server(DigResult{0, 0, PickGood::Wall});
    wait(1);
    tapCell(1);
    if (endsFirst) server(MonsterPhaseStart{});
    server(DigResult{0, 1, PickGood::Wall});
    if (!endsFirst) server(MonsterPhaseStart{});
    EXPECT_EQ(input(), "idle") << endsFirst;
  }
}

TEST_F(AnyServerTest, EndsTheTurnOfTheLaterOfTwoDigs) {
  startRun({"# #m2 . . ."});
  tapCell(0);
  server(DigResult{0, 0, PickGood::Wall});
  tapCell(1);
  server(DigResult{0, 1, PickGood::Wall});
  // A single phase start follows both answers. It must end the turn of the second dig and not be
  // used up by the first, which had none.
  server(MonsterPhaseStart{});
  wait(2);
  EXPECT_EQ(input(), "idle");
}

TEST_F(AnyServerTest, EndsNoTurnWhileItsLastMonsterIsStillDying) {
  startRun({"8006 m4 . . #"});
  tapCell(0);
  wait(0.3);
  tap("queding");
  server(TriggerTrapResult{8006, {0}, {1}});
  while (input() != "idle") wait(0.02);
  // The trap has killed the monster on cell 1, but it is still falling on screen. The client
  // therefore expects a turn that no phase start will end, and has to free the input itself when
  // the monster is gone.
  tapCell(4);
  server(DigResult{0, 4, PickGood::Wall});
  ASSERT_EQ(lastSent<DigCell>().gridNO, 4);
  EXPECT_EQ(input(), "monsterStep");
  wait(3);
  EXPECT_EQ(input(), "idle");
}

TEST_F(AnyServerTest, SaysThatNobodyActsAndEndsNoTurn) {
  startRun({"# #m2 . . ."});
  tapCell(1);
  // An empty list of acting monsters stands in for the phase start, which does not come at all in
  // this test.
  server(ActingMonsters{});
  server(DigResult{0, 1, PickGood::Wall});
  wait(2);
  EXPECT_EQ(input(), "idle");
}

TEST_F(AnyServerTest, EndsTheTurnOfAnAttackToo) {
  startRun({.cells = "m1 m1 m1 . .  . . . . .  . m1 . . .", .edit = [](auto& room) {
              for (auto& monster : room.monsters) monster->mSkills = {{kBite}};
            }});
  // Puts the input in the state it has after an attack was sent, without sending one.
  run().input->await(Awaited::Action);
  for (const int grid : {0, 1, 2}) {
    SpellInfo blow = bite(grid, 0);
    blow.armorHurt = -2;
    // The shield values 8, 6 and 4 belong to the ends of the three bites, and 9 to the new round.
    // They come before the attack's answer, so they must be kept until their moment, and the 9
    // must be the last to apply.
    server(HeroShieldHeld{8 - 2 * grid, eHP_When_Update::HP_Update_Skill_End});
    server(MonsterAttack{{}, blow});
  }
  server(HeroShieldHeld{9, eHP_When_Update::Hp_Update_Round_Add});
  server(ActingMonsters{{0, 1, 2}});
  server(HeroAttackResult{0, hit(kSwing, 11, 6), {}});
  server(MonsterPhaseStart{});
  wait(10);
  EXPECT_EQ(input(), "idle");
  EXPECT_EQ(shield(), 9);
}

TEST_F(AnyServerTest, AnswersAFollowUpAttackWithAnExchange) {
  for (const bool refused : {false, true}) {
    startRun({". . . . .  . . . . .  . m1 . . ."});
    run().input->await(Awaited::Action);
    // The first answer announces the follow-up attack, which keeps the input held. Either a
    // refusal or the attack's own result then has to free it.
    server(HeroSpellResult{ActionOutcome::Done, 226, kHeroGrid, 11});
    if (refused)
      server(HeroSpellResult{ActionOutcome::NoMonster});
    else
      server(HeroAttackResult{0, hit(1, 11, 6), {}});
    wait(3);
    EXPECT_EQ(input(), "idle") << refused;
  }
}

TEST_F(AnyServerTest, SendsAGuestsMonsterAfterItsAnswer) {
  startRun({"755 . . . ."});
  server(EncounterResult{.result = EncounterOutcome::Done, .gridNO = 0, .getType = EncounterGain::Monster});
  server(MonstersAdded{0, kNoGrid, {monsterRecord(0, 2)}});
  wait(1);
  EXPECT_EQ(cell(0), "m2");
}

TEST_F(AnyServerTest, SendsTheMonstersOfAWrongLampAfterItsAnswer) {
  startRun({.cells = ". . 41 . .  . 601 . 601 .  . . 600 . .", .room = 117, .elements = {{kPuzzleKey, {}}}});
  server(PressLampResult{PressOutcome::Wrong, 8});
  // The monsters come after the answer has been handled, so a lamp's answer cannot rely on having
  // them at hand.
  for (const int grid : {20, 24}) server(MonstersAdded{0, kNoGrid, {monsterRecord(grid, 2)}});
  wait(1);
  EXPECT_EQ(cell(20), "m2");
  EXPECT_EQ(cell(24), "m2");
}

TEST_F(AnyServerTest, SendsTheMonstersOfTheNextLampAfterItsAnswerToo) {
  startRun({.cells = ". . 41 . .  . 601 . 601 .  . . 600 . .", .room = 117, .elements = {{kPuzzleKey, {}}}});
  // For the first lamp the monsters come ahead of the answer, for the second one well behind it.
  // The earlier order must not be taken for granted the second time.
  for (const int grid : {20, 24}) server(MonstersAdded{0, kNoGrid, {monsterRecord(grid, 2)}});
  server(PressLampResult{PressOutcome::Wrong, 8});
  for (const int grid : {20, 24}) {
    // Both monsters are brought down by hand, which frees cell 20 for the one that the second lamp
    // sends.
    monster(grid).getMonsterInfo().curHP = 0;
    monster(grid).combat().playActionDead();
  }
  wait(3);
  server(PressLampResult{PressOutcome::Wrong, 8});
  wait(1.3);
  server(MonstersAdded{0, kNoGrid, {monsterRecord(20, 2)}});
  wait(1);
  EXPECT_EQ(cell(20), "m2");
}

TEST_F(AnyServerTest, RefusesADoorWithTheTapsAnswerAlone) {
  for (const int named : {2, kNoGrid}) {
    startRun({"# . 127 . ."});
    tapCell(2);
    // The refusal names the door's cell or none. No further message follows, so this answer alone
    // has to free the input.
    server(DigResult{1, named});
    wait(2.5);
    EXPECT_EQ(input(), "idle") << named;
  }
}

TEST_F(AnyServerTest, SendsLootAfterTheAnswerToItsTap) {
  startRun({"501 . 127 . ."});
  tapCell(0);
  server(DigResult{0, 0});
  tapCell(2);
  wait(0.3);
  // The loot arrives when its tap is answered and the door has been tapped. The question about the
  // full pack must still come up and hold back LeaveRoom.
  server(LootDrop{.dropGrid = 0, .isPacketFull = 1, .items = {std::make_shared<ItemInfo>()}});
  waitFor("qinglibeibao");
  EXPECT_TRUE(sent<LeaveRoom>().empty());
}

TEST_F(AnyServerTest, ClearsTheRoomWhileItsLastMonsterDiesOrAfterwards) {
  // The delays let the clearing arrive during the death and well after it. Each time the wall on
  // cell 0 must vanish and 5001 must appear on cell 1, where the monster stood.
  for (const double delay : {0.6, 0.8, 3.0}) {
    startRun({"# m1 . . ."});
    run().input->await(Awaited::Action);
    server(LootDrop{.dropGrid = 1, .addMoney = 5});
    server(HeroAttackResult{0, hit(kSwing, 1, 99), {}});
    wait(delay);
    server(RoomCleared{5001, 1});
    wait(4);
    EXPECT_EQ(cell(0), ".") << delay;
    EXPECT_EQ(cell(1), "5001") << delay;
  }
}

TEST_F(AnyServerTest, GrantsEnergyAfterTheAnswerToItsTap) {
  startRun({". . . . .  . . . . .  . . 20 . ."});
  // The spent energy leaves 1. The later push raises it to 2 after the object's answer has been
  // handled, and the label must follow it.
  server(EnergyChanged{.allNum = 1, .whenUpdate = EnergyMoment::SpentBySkill});
  tapCell(12);
  wait(2);
  server(DigResult{0, 12});
  wait(1);
  server(EnergyChanged{.allNum = 2});
  wait(1);
  EXPECT_EQ(textOf("nengliangshu"), "2/3");
}

TEST_F(AnyServerTest, LetsAMonsterMoveAndDieInOneTurn) {
  constexpr int kTeleport = 712;
  startRun({.cells = "m1 . # . .",
            .edit = [](auto& room) { room.monsters[0]->mSkills = {{kTeleport}, {kBite}}; }});
  tapCell(2);
  // The move to cell 3 and the fatal exchange there are pushed before the dig is answered. The
  // steps must play in that order, as no monster stands on cell 3 before the move.
  server(MonsterMoved{0, kTeleport, 3, MonsterMove{}});
  server(MonsterAttack{hit(kSwing, 3, 20), bite(3, 1)});
  forgetHistory();
  server(LootDrop{.dropGrid = 3, .addMoney = 5});
  // The loot must stay quiet until the monster has died on screen. Clearing the history above
  // makes the later count of 1 cover this drop alone.
  EXPECT_EQ(timesPlayed(169), 0);
  server(DigResult{0, 2, PickGood::Wall});
  server(ActingMonsters{{0}});
  server(MonsterPhaseStart{});
  waitForIdle();
  EXPECT_EQ(timesPlayed(169), 1);
}

}  // namespace
