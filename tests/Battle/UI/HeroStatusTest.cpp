/*
 * Checks that the hero's level, health, energy, buffs and gauges change on screen at the right
 * moment, which is often later than the message that changes the data. Tests alter the data
 * through server messages, orders or direct writes, let the run refresh, and compare labels,
 * positions and child counts. Several run the same scene twice with the reply early, late or
 * absent. Others enter a new room to see which pending changes are settled there.
 */
#include "app/Battle/UI/BuffRows.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/AttackGauge.h"
#include "app/Dlgs/RunCells/HeroBuffUnit.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Run.h"
#include "platform/animation/Figure.h"
#include "platform/widgets/Layout.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"
#include "tests/support/SlowLine.h"

using namespace app;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

// Its value is shown with a percent sign, 30 as "30%", while that of kPlainBuff is shown as a bare
// number.
constexpr int kPercentBuff = 68;
constexpr int kPlainBuff = 201;
// Buffs of this kind stand in stackedRow, apart from the main row.
constexpr int kStackedBuff = 257;
constexpr int kEntryBuff = 601;

class HeroStatusTest : public RunTest {
 protected:
  // Live data: writing to it does not redraw a gauge, so a test must refresh or enter a room
  // afterwards.
  static tagAdvRoom& counters() { return playerdata.countInfo.roomCountInfo; }
  static std::vector<double> places(const BuffRows::Cells& row) {
    std::vector<double> xs;
    for (const auto& cell : row) xs.push_back(cell->position().x);
    return xs;
  }
  // The wait outlasts the filling, so labels and positions can be read at rest.
  void refreshGauges() {
    run().gauges->AddGongjiXiaoguo();
    wait(1.3);
  }
};

/// No shipped gate is of the kind that shows the challenge's buffs.
class ChallengeBuffsTest : public RunTest {
 protected:
  // Reads its sheets from the tests' own folder, which can hold a gate of the needed kind.
  ChallengeBuffsTest()
      : RunTest({.account = "yunqi", .scene = SceneKind::Battle, .sheets = "tests/Battle/UI/"}) {}
};

// The first room shows none even with two buffs set, and a single buff leaves the row hidden.
TEST_F(ChallengeBuffsTest, TwoOrMoreShowFromTheNextRoomOn) {
  playerdata.tiaozhanGateInfo.tiaozhanbuffs = {kPercentBuff, kPlainBuff};
  startRun();
  EXPECT_FALSE(sees("bufflanwei_0"));
  enterRoom({});
  EXPECT_TRUE(sees("bufflanwei_0/heroBuff68") && sees("bufflanwei_0/heroBuff201"));

  playerdata.tiaozhanGateInfo.tiaozhanbuffs = {kPlainBuff};
  enterRoom({});
  EXPECT_FALSE(sees("bufflanwei_0"));
}

}  // namespace

TEST_F(HeroStatusTest, ALevelShowsOnceWhenItsExperienceHasLanded) {
  startRun();
  // A copy, so the old level is still at hand after the messages have changed the hero.
  const HeroInfo before = *hero().base;
  // Meant for another hero and to be ignored. Levels are stored from zero and shown one higher: a
  // stored 0 reads "1", and the second message makes it "2", not "51".
  server(HeroExpChanged{before.onlyID + 1, 9, 50});
  server(HeroExpChanged{before.onlyID, 3, before.curLevel + 1});
  server(LevelUpGains{{0, 2, 0, 0, 5, 0}});
  EXPECT_EQ(textOf("lv_shu"), concat(before.curLevel + 1));

  run().status->update_ExpPer();
  // The second call finds nothing new, so the sound is played once.
  run().status->update_ExpPer();
  EXPECT_EQ(textOf("lv_shu"), concat(before.curLevel + 2));
  EXPECT_EQ(timesPlayed(SoundId::HeroLevelUp), 1);
  // The gains rise one after another: attack +2 comes first, and +5 follows within 0.35 seconds.
  ASSERT_TRUE(driver.waitFor([this] { return driver.texts().find("攻击+2") != std::string::npos; }));
  EXPECT_THAT(driver.texts(), Not(HasSubstr("+5")));
  wait(0.35);
  EXPECT_THAT(driver.texts(), HasSubstr("+5"));
}

// Nothing calls update_ExpPer here, so entering the room has to settle the waiting level, with a
// single sound.
TEST_F(HeroStatusTest, ALevelWonOnTheWayOutShowsInTheNextRoom) {
  startRun();
  const HeroInfo before = *hero().base;
  server(HeroExpChanged{before.onlyID, 3, before.curLevel + 1});
  server(SkillExpGained{eExp_And_LevelUp::ShiJian_Room, 12, 3});
  enterRoom({});
  EXPECT_EQ(textOf("lv_shu"), concat(before.curLevel + 2));
  EXPECT_EQ(timesPlayed(SoundId::HeroLevelUp), 1);
}

TEST_F(HeroStatusTest, AnAttackPointWonFromTheStatueCountsAtOnce) {
  playRun({"room 121"});
  wait(1);
  const int before = hero().getToatl_att();
  tapCell(12);
  wait(1);
  tap("curAnswer|3/xuanxiang");
  wait(2);
  // Confirms the gain in the data first, so a failure below can only mean a stale label.
  ASSERT_EQ(hero().getToatl_att(), before + 1);
  EXPECT_EQ(textOf("shuzhi1"), concat(before + 1));
}

TEST_F(HeroStatusTest, WhatNewEquipmentChangesShowsWithThePackClosed) {
  startRun();
  server(HeroHpAndArmorSet{hero().base->onlyID, 7, 0});
  server(UnequipItemResult{UnequipOutcome::Done});
  EXPECT_EQ(textOf("hpTxt"), concat("7/", hero().getMaxHp()));
}

// Energy counts when both things have happened: the flight has landed and the server has granted
// it. With a prompt reply the landing comes last, with a late one the reply does, and the label
// waits for the later of the two.
TEST_F(HeroStatusTest, PickedEnergyCountsWhenItHasLandedAndIsGranted) {
  constexpr double kLanded = 1.2;
  for (const bool prompt : {true, false}) {
    playRun({"floor", "energy 1", "element 20 12"});
    wait(1);
    LateReplies late;
    tapCell(12);
    if (prompt) late.arrive();
    wait(0.2);
    EXPECT_EQ(textOf("nengliangshu"), "1/3");
    wait(kLanded);
    EXPECT_EQ(textOf("nengliangshu"), prompt ? "2/3" : "1/3");
    late.arrive();
    wait(0.1);
    EXPECT_EQ(textOf("nengliangshu"), "2/3");
  }
}

// Two requests are under way on a slow line, one for the wall and one for the energy beneath it.
// The wall's answer must not count as the grant, and the energy must count exactly once.
TEST_F(HeroStatusTest, EnergyFromUnderAWallWaitsForItsOwnAnswer) {
  playRun({"floor", "energy 1", "element 20 12", "wall 1 12"});
  wait(1);
  const SlowLine line(2);
  tapCell(12);
  wait(1);
  tapCell(12);
  wait(4);
  EXPECT_EQ(textOf("nengliangshu"), "2/3");
}

TEST_F(HeroStatusTest, HisRestAfterTheRunDoesNotShowBeforeTheSettlement) {
  constexpr struct {
    const char* room;
    bool throughTheDoor;
  } kWays[] = {{"floor", false}, {"floor", true}, {"room 121", true}};  // whose exit asks for the next room
  for (const auto& [room, throughTheDoor] : kWays) {
    SCOPED_TRACE(concat(room, throughTheDoor ? ", door" : ", button"));
    playRun({"run 4 4 9", room, "element 0 12", "hp 20", "shield 0"});
    wait(1);
    order("spread 1");  // his new record comes some frames before the reply
    // The aura of a shield would hang beside the hero as one more child, so the count taken before
    // he leaves is the measure.
    Node& place = *run().heroActor->heroSp().parent();
    const size_t without = place.children().size();
    if (throughTheDoor) {
      tapCell(2);
    } else {
      tapAndWait("likai");
      tap("queding");
    }
    waitFor("jieshuan1");
    EXPECT_THAT(textOf("hpTxt"), testing::StartsWith("20/"));
    EXPECT_EQ(place.children().size(), without) << "the aura of his shield";
  }
}

// Leaving holds back changes to his status. A refusal releases them at once, and without an answer
// the hold has to end by itself within about 11 seconds. The values 7 and 8 keep the two rounds
// apart.
TEST_F(HeroStatusTest, WhatChangesWhileHeIsNotLetOutShowsAfterwards) {
  for (const bool answered : {true, false}) {
    startRun({"m2 . . . ."});
    tapAndWait("likai");
    tapAndWait("queding");
    server(HeroHpAndArmorSet{hero().base->onlyID, answered ? 7 : 8, 0});
    wait(0.1);
    if (answered) server(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
    wait(answered ? 0.1 : 11);
    EXPECT_THAT(textOf("hpTxt"), testing::StartsWith(answered ? "7/" : "8/"));
  }
}

TEST_F(HeroStatusTest, TheEnergyOfANewTurnPlaysItsEffectOnce) {
  playRun({"floor", "monster 4 11 500"});
  const Node& gauge = run().ui->bottom().panel("nengliang");
  const size_t before = gauge.children().size();
  attack(11);
  waitForIdle();
  // Read right after the fight comes to rest, while the effect is still a child. Exactly one more
  // child means that it was not started twice.
  wait(0.05);
  EXPECT_EQ(gauge.children().size(), before + 1);
}

TEST_F(HeroStatusTest, BuffsChangeOnlyTheMainRowUntilTheNextRoom) {
  herodatamgr.HeroBuffs = {{kPercentBuff, 1, 30}, {kStackedBuff, 1, 2}, {kPlainBuff, 1, 5}};
  startRun();
  // The same object serves the next room too, so the reference stays usable after enterRoom.
  BuffRows& rows = *run().buffRows;
  EXPECT_THAT(places(rows.mainRow()), ElementsAre(0, 58));
  EXPECT_THAT(places(rows.stackedRow()), ElementsAre(452));

  // The stacked row does not move before the next room: this buff stays unseen, and the later
  // removal of kStackedBuff leaves its cell at 452.
  rows.AddABuff({kStackedBuff + 1, 1, 1});
  rows.AddABuff({kEntryBuff, 1, 1});
  rows.updateABuff({kPlainBuff, 1, 3});
  wait(0.4);
  EXPECT_THAT(places(rows.mainRow()), ElementsAre(0, 58, 170));
  EXPECT_EQ(textOf("heroBuff68/shuju"), "30%");
  EXPECT_EQ(textOf("heroBuff201/shuju"), "3");

  rows.removeBuffs({kPercentBuff, kStackedBuff});
  EXPECT_THAT(places(rows.mainRow()), ElementsAre(10, 90));
  EXPECT_THAT(places(rows.stackedRow()), ElementsAre(452));

  // Both rows are laid out anew. The main row goes from 10 and 90 back to 0 and 58, and the
  // stacked buff added earlier is found.
  enterRoom({});
  ASSERT_THAT(places(rows.mainRow()), ElementsAre(0, 58));
  EXPECT_EQ(rows.mainRow()[1]->info().buffId, kEntryBuff);
  EXPECT_NE(rows.checkIfHasId(kStackedBuff + 1), nullptr);
}

TEST_F(HeroStatusTest, ALongRowOfBuffsStopsShortOfTheStackedOne) {
  herodatamgr.HeroBuffs = {{257, 1, 2}, {258, 1, 5}};
  startRun();
  BuffRows& rows = *run().buffRows;
  // Eight buffs would run into the stacked one at the usual spacing, so the row has to draw closer
  // together.
  for (const int buffID : {68, 201, 202, 205, 207, 254, 255, 264}) rows.AddABuff({buffID, 1, 1});
  const Rect last = rows.mainRow().back()->screenBox();
  EXPECT_LT(last.origin.x + last.size.x, rows.stackedRow().back()->screenBox().origin.x);
}

TEST_F(HeroStatusTest, StoneGreysTheHeroUntilItEnds) {
  startRun();
  run().buffRows->AddABuff({BuffId::Petrified, 1, 1});
  // An unrelated buff that comes and goes must not wipe the grey; only the end of the stone gives
  // the plain colour back.
  run().buffRows->AddABuff({99999, 1, 1});
  run().buffRows->removeBuffs({99999});
  EXPECT_EQ(run().heroActor->heroSp().tint(), (Color{100, 100, 100}));
  run().buffRows->removeBuffs({BuffId::Petrified});
  EXPECT_EQ(run().heroActor->heroSp().tint(), Color{});
}

TEST_F(HeroStatusTest, ABuffsTipKeepsTapsFromTheBoardUntilItCloses) {
  herodatamgr.HeroBuffs = {{kPlainBuff, 1, 5}};
  startRun({"# . . . ."});
  wait(0.4);
  tap("heroBuff201");
  EXPECT_TRUE(run().dialogs->isBoardCovered());
  // The tap falls on a wall that could be dug, but it only closes the tip. Nothing may be sent.
  tapCell(0);
  EXPECT_EQ(openDialogs(), 0);
  EXPECT_FALSE(run().dialogs->isBoardCovered());
  EXPECT_THAT(sentIds(), testing::IsEmpty());
}

// Only gauges with a count take up room: Crit is at 40 and Suppression stands above it at 86,
// while Dodge has no count and stays hidden.
TEST_F(HeroStatusTest, GaugesThatShowStandOnOneAnotherAndEmptyOnRelease) {
  counters() = {.critNum = 40, .yazhiNum = 2};
  startRun();
  refreshGauges();
  EXPECT_EQ(textOf("gauge253/jishu"), "40");
  EXPECT_EQ(textOf("gauge251/jishu"), "2/3");
  EXPECT_EQ(run().gauges->gauge(GaugeKind::Suppression).position().y, 86);
  EXPECT_FALSE(sees("gauge250/Panel_24"));

  run().gauges->PlayGongjiTexiao(GaugeKind::Crit);
  run().gauges->PlayGongjiTexiao(GaugeKind::Dodge);
  wait(1);
  EXPECT_FALSE(sees("gauge253/Panel_24"));
}

// The counter starts again at the third hit, so a fall from 2 to 0 means a completed combo. The
// gauge shows 3/3 for a moment and then empties.
TEST_F(HeroStatusTest, AComboThatFallsFromTwoShowsFullBeforeItEmpties) {
  counters() = {.lianjiNum = 2};
  startRun();
  counters().lianjiNum = 0;
  run().gauges->AddGongjiXiaoguo();
  wait(0.6);
  EXPECT_EQ(textOf("gauge252/jishu"), "3/3");
  wait(1);
  EXPECT_EQ(run().gauges->gauge(GaugeKind::Combo).value(), 0);
  EXPECT_FALSE(sees("gauge252/Panel_24"));
}

// Here the counter itself reaches 3, so the gauge stays full until the release is played.
TEST_F(HeroStatusTest, AFullComboStandsUntilItIsUsed) {
  counters() = {.lianjiNum = 2};
  startRun();
  counters().lianjiNum = 3;
  refreshGauges();
  wait(2);
  EXPECT_EQ(textOf("gauge252/jishu"), "3/3");
  run().gauges->PlayGongjiTexiao(GaugeKind::Combo);
  wait(1);
  EXPECT_FALSE(sees("gauge252/Panel_24"));
}

// The release comes while the gauge shows two, and it must be empty within 0.6 seconds, with no
// second filling.
TEST_F(HeroStatusTest, AComboThatIsUsedAtTwoIsReleasedOnce) {
  counters() = {.lianjiNum = 2};
  startRun();
  wait(1);
  run().gauges->PlayGongjiTexiao(GaugeKind::Combo);
  wait(0.6);
  EXPECT_FALSE(sees("gauge252/Panel_24"));
}

TEST_F(HeroStatusTest, ACardUsesNoCombo) {
  constexpr int kStrike = 301;  // one monster
  playRun({"floor", "monster 4 12 900", concat("card ", kStrike, " 1"), "gauge combo 3"});
  wait(2);
  cast(1, 12);
  // Watches for four seconds, since a release by the card might come late. The attack that follows
  // proves that the combo was still there to be used.
  ASSERT_FALSE(driver.waitFor([this] { return !sees("gauge252/Panel_24"); }, 4));
  attack(12);
  EXPECT_TRUE(driver.waitFor([this] { return !sees("gauge252/Panel_24"); }, 4));
}

// The same fall from 2 to 0, but across a change of room, is a reset and must not play as a
// completed combo.
TEST_F(HeroStatusTest, AComboLeftAtTwoIsNotCompletedByTheNextRoom) {
  counters() = {.lianjiNum = 2};
  startRun();
  counters().lianjiNum = 0;
  enterRoom({});
  EXPECT_EQ(run().gauges->gauge(GaugeKind::Combo).value(), 0);
  EXPECT_FALSE(sees("gauge252/Panel_24"));
}

// A crit count of 99 is not yet ready, a suppression of 3 is, and one attack already made reads as
// "X2" for the next.
TEST_F(HeroStatusTest, TheAttackButtonMarksOnlyWhatIsReady) {
  counters() = {.critNum = 99, .yazhiNum = 3, .attackNum = 1};
  startRun();
  EXPECT_FALSE(sees("baoji"));
  EXPECT_TRUE(sees("yazhi"));
  EXPECT_EQ(textOf("lianjishu"), "X2");
}
