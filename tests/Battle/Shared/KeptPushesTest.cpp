/*
 * Checks how long pushes are kept that nothing on the board takes up. Some last until the end of
 * the monster phase, some until the next room, and some for the whole run. The test sends them all
 * at the start, then plays a phase and enters a room, looking after each step at what is left.
 */
#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Network/messages/Hero.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using testing::SizeIs;

using KeptPushesTest = MonsterTest;

TEST_F(KeptPushesTest, WhatNothingShowsLastsForItsPhaseItsRoomOrTheRun) {
  startRun({"m1 . . . ."});
  // A monster stands on cell 0 but none on cell 3, so only the second push is kept.
  for (const int grid : {0, 3}) server(MonsterHpChanged{grid, 5, eHP_When_Update::HP_Update_Skill_End});
  for (const int skillID : {7, 8, 0}) server(MonsterPoisonBurst{0, skillID});
  server(HeroPoisonBurst{});
  server(HeroDied{42});
  server(RoomStatisticsKept{});
  server(SpouseAffection{});
  const Handle<PhasePushes>& pushes = run().phasePushes;
  EXPECT_THAT(pushes->monsterTmpHpMsg(), ElementsAre(Field(&MonsterHpChanged::monsterGrid, 3)));
  EXPECT_THAT(pushes->mDuBaoInfo(), SizeIs(1));

  playPhase({0});
  EXPECT_THAT(pushes->monsterTmpHpMsg(), IsEmpty());
  EXPECT_THAT(pushes->mDuBaoInfo(), IsEmpty());
  // Skill 8 replaced 7, and the burst without a skill, which came last, did not replace 8.
  EXPECT_EQ(pushes->mDu_nowInfo().value().skillId, 8);
  EXPECT_TRUE(pushes->mHero_duBaoInfo());

  enterRoom({});
  EXPECT_FALSE(pushes->mDu_nowInfo() || pushes->mHero_duBaoInfo());
  EXPECT_EQ(run().heroDeath->heroDeadId(), 42u);
  EXPECT_TRUE(run().heroCounters->countInfo());
  EXPECT_THAT(run().heroCounters->spouseHaoganCache(), SizeIs(1));
}
