/*
 * Tests how the hero takes what the server sends ahead of time. Hit points, shield, counters and
 * buffs are held under a moment, and the matching blow, dig, turn or bloodline entry releases them
 * later, which changes the record and raises a number on screen. The tests push values with
 * server(), trigger the moment by calling the run's hero parts directly, and compare record,
 * numbers and input state. Banners, tips and names that float over the room are covered at the
 * end.
 */
#include <set>

#include "app/Battle/Hero/HeroActions.h"
#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Layout.h"
#include "tests/Battle/Hero/HeroFixture.h"

using namespace app;
using enum eHP_When_Update;

namespace {

class HeroTest : public HeroFixture {
 protected:
  HeroTest() { startRun(); }

  // The first -1 addresses the hero, where the monster tests give a cell. The buff stays out of
  // HeroBuffs until its moment is checked.
  void holdBuff(int buffId, eBuff_How_Add when, int value = 1) {
    server(BuffsAdded{-1, when, -1, {{buffId, 2, value}}});
  }
  /// The number that rises in the colour of a strip, with its sign glyph; empty without one.
  std::string number(std::string_view strip) { return sees(strip) ? textOf(strip) : ""; }
};

TEST_F(HeroTest, HeldValuesAreTakenOldestFirstAndSurviveTheRoom) {
  // Both values share a moment, and each call releases one of them, the oldest. The number shown
  // is the difference to the current value, 50 - 40 = 10. The 30 stays in the queue while the room
  // changes.
  server(HeroHpHeld{40, HP_Update_Pick_Goods});
  server(HeroHpHeld{30, HP_Update_Pick_Goods});
  EXPECT_EQ(hp(), kHp);
  EXPECT_FALSE(run().heroVitals->updateCurHPByWhen(HP_Update_Skill_End));

  EXPECT_TRUE(run().heroVitals->updateCurHPByWhen(HP_Update_Pick_Goods));
  EXPECT_EQ(hp(), 40);
  EXPECT_EQ(number("wuligongji"), "/10");
  enterRoom({});
  run().heroVitals->updateCurHPByWhen(HP_Update_Pick_Goods);
  EXPECT_EQ(hp(), 30);
}

TEST_F(HeroTest, AFreshRecordEndsTheValuesHeldForTheOldOne) {
  server(HeroHpHeld{40, HP_Update_Skill_End});
  server(HeroShieldHeld{3, HP_Update_Skill_End});
  holdBuff(BuffId::Haste, eBuff_How_Add::Round_Update_Added);
  // The list hands over the same record, still at 50 and 10. The held values were meant for the
  // state before it, so the three checks below must find nothing to release.
  server(HeroList{.heros = {{hero().getId(), hero().base}}});

  run().heroVitals->updateCurHPByWhen(HP_Update_Skill_End);
  run().heroVitals->updateHudunByWhen(HP_Update_Skill_End);
  run().heroEffects->CheckBuffByType(eBuff_How_Add::Round_Update_Added);
  EXPECT_EQ(hp(), kHp);
  EXPECT_EQ(shield(), kShield);
  EXPECT_TRUE(herodatamgr.HeroBuffs.empty());
}

TEST_F(HeroTest, AFreshRecordThatComesAtADoorCountsInTheNextRoom) {
  // The list arrives while the hero is leaving, between two rooms. The 7 sent afterwards has to
  // reach the record that the next room uses.
  run().input->await(Awaited::Exit);
  server(HeroList{.heros = {{hero().getId(), hero().base}}});
  server(LeaveRoomResult{});
  wait(3);
  enterRoom({});
  server(HeroHpAndArmorSet{hero().base->onlyID, 7, 0});
  EXPECT_EQ(hp(), 7);
}

TEST_F(HeroTest, AFreshRecordLosesNothingThatIsReplayedMeanwhile) {
  Subscription play = run().input->hold(Input::Wait);
  // The list carries a separate copy that still says 50 and 10, and it comes while input is held.
  // The values released before the hold ends must outlast that copy, in the record as well as in
  // the text on screen.
  server(HeroList{.heros = {{hero().getId(), std::make_shared<HeroInfo>(*hero().base)}}});
  server(HeroHpHeld{40, HP_Update_Action_Trap});
  server(HeroShieldHeld{3, HP_Update_Action_Trap});
  run().heroVitals->updateHudunByWhen(HP_Update_Action_Trap);
  run().heroVitals->updateCurHPByWhen(HP_Update_Action_Trap);
  play.end();
  wait(0.1);
  EXPECT_EQ(hp(), 40);
  EXPECT_EQ(textOf("hpTxt"), concat("40/", hero().getMaxHp()));
  EXPECT_EQ(shield(), 3);
}

TEST_F(HeroTest, SomeMomentsAreNeverHeld) {
  // A value for a dig shows its number, 50 - 45 = 5, but leaves the record alone and is not
  // queued. A direct update is applied at once and capped at the maximum.
  server(HeroHpHeld{45, HP_Update_Dig_Grid});
  EXPECT_EQ(number("wuligongji"), "/5");
  EXPECT_EQ(hp(), kHp);

  server(HeroShieldHeld{3, Click_Added_Huduan});
  EXPECT_EQ(shield(), kShield);

  server(HeroHpHeld{1'000'000, HP_Direct_Update});
  EXPECT_EQ(hp(), hero().getMaxHp());
  EXPECT_TRUE(run().heroVitals->heldHp().empty());
  EXPECT_TRUE(run().heroVitals->heldShield().empty());
}

TEST_F(HeroTest, HitPointsAndShieldReleaseWhatIsHeldForTheirShortage) {
  // The two values release each other's reserve: a fall of the hit points to 20 frees the held
  // shield of 25, and a fall of the shield to 0 frees the held 35 hit points.
  server(HeroShieldHeld{25, HP_Update_HP_Buzu});
  server(HeroHpHeld{20, HP_Direct_Update});
  EXPECT_EQ(shield(), 25);

  server(HeroHpHeld{35, HP_Update_HP_Buzu});
  server(HeroShieldHeld{0, HP_Direct_Update});
  EXPECT_EQ(hp(), 35);
}

TEST_F(HeroTest, ARoundTakesOneTickOfBleedingAndFiveOfPoison) {
  server(HeroHpHeld{49, Hp_Update_Buff_LiuXue});
  server(HeroHpHeld{48, Hp_Update_Buff_LiuXue});
  // Seven ticks, 46 down to 40, are queued behind two of bleeding. The round takes 49 and then 46
  // to 42, which leaves one bleeding tick and two of poison, three in all. The first poison number
  // is 49 - 46 = 3 and rises a little after the bleeding number.
  for (int after = 46; after > 39; --after) server(HeroHpHeld{after, Hp_Update_Buff_DuBao});

  run().heroTurn->heroCheckMarkBufFRound();
  EXPECT_EQ(hp(), 42);
  EXPECT_EQ(run().heroVitals->heldHp().waiting().size(), 3u);
  EXPECT_EQ(number("wuligongji"), "/1");
  EXPECT_EQ(number("du"), "");
  wait(0.15);
  EXPECT_EQ(number("du"), "/3");
}

TEST_F(HeroTest, ABlowTakesHeldValuesOnlyWhenItHurts) {
  // Each row would cost 12 hit points and 5 shield. A miss, either kind of dodge and an immunity
  // show only their mark and leave the held values where they are.
  const struct {
    SpellInfo blow;
    std::string_view mark;
    bool hurts;
  } cases[] = {
      {{.hurtVal = -12, .armorHurt = -5, .isHit = 0}, "weimingzhong", false},
      {{.hurtVal = -12, .armorHurt = -5, .isHit = 1, .isShan = 1}, "shanbi", false},
      {{.hurtVal = -12, .armorHurt = -5, .isHit = 1, .isShan = 2}, "shanbi", false},
      {{.hurtVal = -12, .armorHurt = -5, .isHit = 1, .skillAddBuffID = 52}, "immunity", false},
      {{.hurtVal = -12, .armorHurt = -5, .isCrit = 1, .isHit = 1}, "baoji", true},
      {{.hurtVal = -12, .armorHurt = -5, .isCrit = 1, .isHit = 1, .isDikang = 1}, "baojidikang", true},
  };
  for (const auto& [blow, mark, hurts] : cases) {
    SCOPED_TRACE(mark);
    // A new run for each row brings back the 50 hit points and 10 shield that the expectations
    // count from.
    startRun();
    holdHurt(kHp - 12);
    server(HeroShieldHeld{kShield - 5, HP_Update_Skill_End});
    run().heroActions->heroHurtShow(blow);

    EXPECT_TRUE(sees(mark));
    EXPECT_EQ(hp(), hurts ? kHp - 12 : kHp);
    EXPECT_EQ(shield(), hurts ? kShield - 5 : kShield);
    EXPECT_EQ(number("hudun2"), hurts ? "/5" : "");
    // The shield number shows at once, while the number for the hit points follows within the next
    // 0.35 seconds.
    EXPECT_EQ(number("wuligongji"), "");
    wait(0.35);
    EXPECT_EQ(number("wuligongji"), hurts ? "/12" : "");
  }
}

TEST_F(HeroTest, OverlappingBlowsEachEndOnceAndAreFollowedUpOnce) {
  // Two follow-ups are queued so that a double release would show: one takes the hit points to 60,
  // a second would take them to 70.
  for (int healed : {60, 70}) {
    server(HeroHpHeld{healed, Hp_Update_XueMai_CiTiao});
    server(HeroEffectList{
        HeroEffect::BloodlineEntries, Passive_Skill_Type::Skill_Condition_Under_Attack_Type, {19}});
  }
  std::string ended;
  run().heroActions->heroHurtShow(bite(11, 0), [&] { ended += "first "; });
  wait(0.2);
  run().heroActions->heroHurtShow(bite(13, 0), [&] { ended += "second "; });
  wait(2);

  // The second blow ends before the first, but both callbacks run, and each of them once.
  EXPECT_EQ(ended, "second first ");
  EXPECT_EQ(hp(), 60);
  EXPECT_EQ(action(), "daiji");
}

TEST_F(HeroTest, ASelfDestructTakesHeldDamageAndMayKill) {
  holdHurt(0);
  // The held 0 has to be released by the self-destruct itself, as no blow lands here; the prompt
  // then proves that the death was noticed.
  run().heroActions->ZibaoProcess(0, -kHp);
  EXPECT_EQ(hp(), 0);
  waitFor("fangqi");
}

TEST_F(HeroTest, AMomentGivesAllItsBuffsAndDelaysTheTurn) {
  // Two burning buffs wait for the same moment and one poison for another. A single step takes
  // both burnings, the later replacing the earlier, so one entry with the value 4 remains while
  // the poison stays held.
  holdBuff(BuffId::Burning, eBuff_How_Add::Round_Update_Added, 1);
  holdBuff(BuffId::Poisoned, eBuff_How_Add::Monster_Skill_Added_Buff);
  holdBuff(BuffId::Burning, eBuff_How_Add::Round_Update_Added, 4);
  run().heroTurn->heroStepActionOnly(run().input->hold(Input::Battle));

  EXPECT_EQ(std::ranges::count(herodatamgr.HeroBuffs, BuffId::Burning, &tagBuff::buffId), 1);
  EXPECT_EQ(herodatamgr.getBuffById(BuffId::Burning)->effectVal, 4);
  EXPECT_FALSE(herodatamgr.getBuffById(BuffId::Poisoned));
  wait(0.35);
  // The buffs keep the turn busy for a moment; input is released between 0.35 and 0.45 seconds.
  // With nothing left to show, the step further down frees input at once.
  EXPECT_EQ(input(), "battle");
  wait(0.1);
  EXPECT_EQ(input(), "idle");

  server(BuffsRemoved{-1, eBuff_How_End::CD_TIME_OUT_END, {BuffId::Burning}});
  run().heroTurn->heroStepAction();
  EXPECT_EQ(input(), "idle");
  EXPECT_FALSE(herodatamgr.getBuffById(BuffId::Burning));
}

TEST_F(HeroTest, EachBloodlineEntryTakesItsOwnKindOfValue) {
  constexpr auto kDig = Passive_Skill_Type::Skill_Condition_Dug_A_Soil_Type;
  server(HeroHpHeld{60, Hp_Update_XueMai_CiTiao});
  server(HeroShieldHeld{15, Hp_Update_XueMai_CiTiao});
  server(RoomCounters{.whenUpdate = Hp_Update_XueMai_CiTiao, .toGrid = 12, .yazhiNum = 2});
  holdBuff(BuffId::Burning, eBuff_How_Add::Hero_Role_CiTiao_Added);
  // Four kinds of value wait for the same trigger, and four entries are listed for it. One check
  // has to deliver hit points, shield, counter and buff, each through its own path.
  server(HeroEffectList{HeroEffect::BloodlineEntries, kDig, {19, 16, 5, 7}});

  run().heroEffects->CheckXueMaiByType(kDig, 12);
  EXPECT_EQ(hp(), 60);
  EXPECT_EQ(shield(), 15);
  EXPECT_EQ(playerdata.countInfo.roomCountInfo.yazhiNum, 2);
  EXPECT_TRUE(herodatamgr.getBuffById(BuffId::Burning));
  wait(1);
}

TEST_F(HeroTest, CountersOfADigWaitForTheirCellAndEndWithTheRoom) {
  const tagAdvRoom& counters = playerdata.countInfo.roomCountInfo;
  server(RoomCounters{.whenUpdate = HP_Direct_Update, .critNum = 10});
  server(RoomCounters{.whenUpdate = HP_Update_Dig_Grid, .toGrid = 12, .critNum = 20});
  server(RoomCounters{.whenUpdate = HP_Update_Dig_Grid, .toGrid = 12, .critNum = 30});
  EXPECT_FALSE(run().heroCounters->getDugSoilCount(13, HP_Update_Dig_Grid));
  EXPECT_EQ(counters.critNum, 10);
  // Only the older of the two counters for cell 12 is taken. The 30 is left over and must be gone
  // in the next room, unlike held hit points, which go along.
  EXPECT_TRUE(run().heroCounters->getDugSoilCount(12, HP_Update_Dig_Grid));
  EXPECT_EQ(counters.critNum, 20);
  enterRoom({});
  EXPECT_FALSE(run().heroCounters->getDugSoilCount(12, HP_Update_Dig_Grid));
}

TEST_F(HeroTest, BannersStackOneForEachSkill) {
  const auto heights = [this] {
    std::map<int, double> bySkill;
    for (const Node* node : run().ui->bottom().children())
      if (node->name() == "skillBanner") bySkill[node->tag()] = node->position().y;
    return bySkill;
  };
  // Each new banner starts at the bottom and lifts the others by 60. Skill 0 gets none, and the
  // repeated 302 starts again from below. So 301 has been lifted three times, by 302, 309 and 302,
  // and stands 180 above 302, while 309 was lifted once and stands 60 above.
  for (int skillID : {301, 302, 0, 309, 302}) {
    run().heroPopups->ShowSpellSkillName(skillID);
    wait(0.2);
  }
  auto banners = heights();
  EXPECT_EQ(banners.size(), 3u);
  EXPECT_NEAR(banners[309] - banners[302], 60, 0.01);
  EXPECT_NEAR(banners[301] - banners[302], 180, 0.01);
  wait(2);
  EXPECT_TRUE(heights().empty());
}

TEST_F(HeroTest, ANewTipReplacesTheOldOneButANewNameIsDropped) {
  run().floaters->showSimpleTip("一");
  run().floaters->ShowElementName("钥匙", {360, 800});
  wait(1);
  // The tip takes over the bubble and starts its own time, so it is still there a second later. A
  // name that comes while another is showing is dropped, and a later call is accepted once the old
  // name has gone.
  run().floaters->showSimpleTip("二");
  run().floaters->ShowElementName("药水", {360, 800});
  EXPECT_THAT(driver.texts(), testing::Not(testing::HasSubstr("药水")));
  wait(1);
  EXPECT_EQ(bubble(), "二");
  run().floaters->ShowElementName("药水", {360, 800});
  EXPECT_THAT(driver.texts(), testing::HasSubstr("药水"));
  wait(0.7);
  EXPECT_EQ(bubble(), "");
}

TEST_F(HeroTest, NamesOfWhatLandsTogetherStandAboveOneAnother) {
  for (const char* name : {"铁矿石", "护符", "药水"}) run().floaters->showDropName(name, {360, 800}, {});
  // Equal heights collapse in a set, so three entries prove that no two labels share a line.
  std::set<double> heights;
  for (const Node* label : run().ui->children())
    if (!label->shownText().empty()) heights.insert(label->position().y);
  EXPECT_EQ(heights.size(), 3u);
}

}  // namespace
