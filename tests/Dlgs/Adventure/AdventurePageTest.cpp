/*
 * Drives the adventure page by taps and checks what it shows, what it sends and what the player's
 * data holds afterwards. A test first shapes the data or gives orders, then opens the page.
 * Replies come either by hand through server(), where their timing or repetition matters, or from
 * the practice server, where the whole exchange is wanted. The fixture swaps the global enterRun
 * for a counter, so a started run raises `entered` and leaves the scene alone.
 */
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Idle.h"
#include "tests/Main/HubTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::FieldsAre;

namespace {

/// The family stands at gate 9, and a chest waits on gate 8.
class AdventurePageTest : public HubTest {
 protected:
  AdventurePageTest() { order("progress 9"); }
  ~AdventurePageTest() override { enterRun = realEnterRun_; }

  void openPage() {
    arrive();
    tap("maoxian");
    wait(0.1);
  }
  void dismissRewards() {
    wait(1.5);
    driver.tap(Vec2{360, 170});
  }

  int entered = 0;

 private:
  std::function<void()> realEnterRun_ = std::exchange(enterRun, [this] { ++entered; });
};

// Gate 9 shows the saved layer, 4, and gate 8 behind it shows 10. Sweeping is offered on 8 but not
// on 9 or 10, and mubei follows deadedMapID, so it stands on 10 and not on 9.
TEST_F(AdventurePageTest, TheMapShowsHowFarTheFamilyHasCome) {
  userdefault.saveCurLayer(4);
  playerdata.deadedMapID = 10;
  openPage();
  EXPECT_EQ(textOf("mingzi0"), "初章");
  for (const auto shown : {"l8-10", "l9-4", "saodang8", "mubei10", "xuanzhong9", "kaishimaox", "you"})
    EXPECT_TRUE(sees(shown)) << shown;
  for (const auto hidden : {"l9-5", "saodang9", "saodang10", "mubei9", "zuo"})
    EXPECT_FALSE(sees(hidden)) << hidden;

  // Two turns lead to the last page, where there is no further "you" to tap.
  tap("you");
  EXPECT_EQ(textOf("mingzi0"), "第1章");
  EXPECT_FALSE(sees("kaishimaox"));
  tap("you");
  EXPECT_FALSE(sees("you"));
}

TEST_F(AdventurePageTest, ABeginnerHasNeitherSweepsNorIdleRewards) {
  playerdata.pveMapInfo.toMapID = 3;
  openPage();
  for (const auto hidden : {"saodang1", "jiangli", "kuaisu"}) EXPECT_FALSE(sees(hidden)) << hidden;
  // The idle time is asked for once, though the buttons for idle rewards are hidden.
  EXPECT_EQ(sent<AskIdleTime>().size(), 1);
}

TEST_F(AdventurePageTest, AGateAboveTheFamilysLevelIsLockedAndSaysWhy) {
  playerdata.roleInfo.basicInfo.level = 1;
  openPage();
  EXPECT_FALSE(sees("l6-1"));
  EXPECT_FALSE(sees("kaishimaox"));
  tapAndWait("biaoji6");
  EXPECT_EQ(textOf("tiaojian2"), "家族等级达到2级及以上");
  EXPECT_TRUE(sees("ok1"));
  EXPECT_FALSE(sees("ok2"));
}

// Selecting gate 4 again makes no second sound. The grant arrives before "lingdi" leaves the page,
// so the run has to start without the page that asked for it, and the tap on the start button in
// between must neither send nor enter again.
TEST_F(AdventurePageTest, TheSelectedGateIsEnteredOnceEvenIfThePageGoesDuringTheFlight) {
  openPage();
  tap("biaoji4");
  tap("biaoji4");
  EXPECT_EQ(timesPlayed(SoundId::OpenChest), 1);
  tap("kaishimaox");
  server(EnterMapReply{.result = EnterNewMapResult::Success, .mapID = 4});
  tap("kaishimaox");
  tap("lingdi");
  wait(2);
  EXPECT_THAT(sent<EnterMap>(), ElementsAre(FieldsAre(4, RunMode::Gate)));
  EXPECT_EQ(entered, 1);
}

TEST_F(AdventurePageTest, ASideModeOverThePageEntersItsRunOnce) {
  // Replaces the scene under the page and the camp, as an entry may. Only the first call does so;
  // a second one would still be counted. Both are open when the reply comes, so if both took it,
  // `entered` would be 2.
  enterRun = [this] {
    if (++entered == 1) stage.replaceScene<Scene>();
  };
  openPage();
  hub->open(HubPlace::TrainingCamp);
  wait(0.3);
  tap("kuang/4/kaishi");
  server(EnterMapReply{.result = EnterNewMapResult::Success, .mapID = 4});
  wait(2);
  EXPECT_EQ(entered, 1);
}

TEST_F(AdventurePageTest, ARunWhoseReplyWasLostIsEnteredByTheNextStart) {
  usePracticeServer();
  const int stamina = playerdata.roleInfo.basicInfo.curTiliNum;
  // Sent before the page is opened, so the server has the run while no page is there to take the
  // reply. The start button must then enter that run, and stamina, read before this line, may fall
  // by 1 in all, not by 2.
  client.sendMsg(EnterMap{9, RunMode::Gate});
  wait(2);
  openPage();
  tapAndWait("kaishimaox");
  wait(1);
  EXPECT_EQ(entered, 1);
  EXPECT_EQ(playerdata.roleInfo.basicInfo.curTiliNum, stamina - 1);
}

TEST_F(AdventurePageTest, TheTutorialLeadsToTheStartButton) {
  playerdata.setYindaoFlag(6, 0);
  usePracticeServer();
  openPage();
  // The talk comes first. It is tapped away until it is gone, however many lines it has, and after
  // it comes the pointer to tap.
  waitFor("yindaoduihua");
  while (sees("yindaoduihua")) tap("queding");
  waitFor("zhiyinXiangying");
  tap("zhiyinXiangying");
  wait(1.5);
  EXPECT_EQ(playerdata.getYindaoFlag(6), 1);
  EXPECT_EQ(entered, 1);
}

TEST_F(AdventurePageTest, AChestsGemsAreCountedOnceHoweverTheirFlightEnds) {
  usePracticeServer();
  for (const std::string_view interruption : {"", "you", "lingdi"}) {
    order("chest 8");
    const int64_t before = gems();
    openPage();
    tapAndWait("biaoji8");
    // The player's data is already ahead of the number on the bar, which catches up when the
    // flight ends or is cut short.
    EXPECT_NE(textOf("gemTxt_0"), playerdata.getGoldString()) << "the gems still fly";
    if (!interruption.empty()) tap(interruption);
    wait(4);
    EXPECT_EQ(gems(), before + 20) << interruption;
    EXPECT_EQ(textOf("gemTxt_0"), playerdata.getGoldString()) << interruption;
    // This change comes from the server, so the total of 21 shows that the 20 from the chest were
    // booked there too and not just added on the page.
    order("gems 1");
    EXPECT_EQ(gems(), before + 21) << "the server agrees";
  }
  EXPECT_THAT(lastSent<ClaimChest>(), FieldsAre(1, 8, 8));
}

TEST_F(AdventurePageTest, AChestsAmountIsNotHiddenByTheTopBar) {
  // A text lying under another widget is still found by texts(), so the drawn pixels are searched
  // for the color's three bytes in a row. The check before the chest is opened shows that the page
  // itself has no such bytes.
  const auto showsAmountColor = [this] {
    const uint8_t color[] = {kAmountColor.r, kAmountColor.g, kAmountColor.b};
    const Pixels screen = driver.capture();
    return !std::ranges::search(screen.rgba, color).empty();
  };
  openPage();
  EXPECT_FALSE(showsAmountColor());
  tap("biaoji8");
  server(ClaimChestResult{0, 8, 20});
  ASSERT_TRUE(driver.waitFor([this] { return driver.texts().find("+20") != std::string::npos; }));
  EXPECT_TRUE(showsAmountColor());
}

TEST_F(AdventurePageTest, NeitherARepeatedReplyNorAPushCountsAChestsGemsTwice) {
  order("chest 8");
  openPage();
  const int64_t before = gems();
  tap("biaoji8");
  server(ClaimChestResult{0, 8, 20});
  // Carries the new total, not a gain. Adding it to the 20 already counted would be wrong, and so
  // would counting the second identical reply after it.
  server(GemsChanged{int(before + 20)});
  wait(4);
  EXPECT_EQ(gems(), before + 20);
  tap("biaoji8");
  server(ClaimChestResult{0, 8, 20});
  wait(4);
  EXPECT_EQ(gems(), before + 20);
}

TEST_F(AdventurePageTest, AChestReplyOpensOnlyWhatThisMapHasClaimed) {
  openPage();
  const int64_t before = gems();
  server(ClaimChestResult{0, 8, 20});  // to somebody else
  tap("biaoji8");
  server(ClaimChestResult{1});
  tap("biaoji8");
  EXPECT_EQ(sent<ClaimChest>().size(), 1) << "a refused chest stays shut";
  EXPECT_EQ(shownTip(), "");

  playerdata.pveMapInfo.toMapID = 20;
  openPage();
  // From the page of gate 20 "zuo" leads back to the one with gate 8. The claim is made there, and
  // "you" turns the page before the reply comes: the gems count, but no chest opens. Since the
  // total is 20 and not 40, the unclaimed reply above has added nothing.
  tap("zuo");
  tap("biaoji8");
  wait(LateReplies::kPastTheShield);
  tap("you");
  server(ClaimChestResult{0, 8, 20});
  EXPECT_EQ(timesPlayed(SoundId::OpenChest), 0);
  EXPECT_EQ(gems(), before + 20);
}

TEST_F(AdventurePageTest, StaminaIsSoldOnlyAtZeroAndSixTimesADay) {
  usePracticeServer();
  openPage();
  tapAndWait("jia_1");
  EXPECT_EQ(openDialogs(), 0);
  for (int left = 6; left > 0; --left) {
    // A cut of 1000 stops at 0, which is why the purchase of 20 then reads exactly 20. Six rounds
    // use up the day's purchases, with the count shown going from 6 to 1, and the seventh try gets
    // the tip.
    order("stamina -1000");
    openPage();
    tapAndWait("jia_1");
    EXPECT_EQ(textOf("neirouTxt_2"), concat(left));
    EXPECT_EQ(textOf("portion"), "+20");
    tapAndWait("baoshi2_0");
    EXPECT_EQ(textOf("tilitxt"), "20");
  }
  order("stamina -1000");
  openPage();
  tapAndWait("jia_1");
  EXPECT_TRUE(sees("neirouTxt_1_0"));
  tapAndWait("baoshi2_0");
  EXPECT_EQ(shownTip(), "购买体力次数用尽");
  order("refill");
  EXPECT_EQ(textOf("tilitxt_0_1"), "18点");
}

// The first sweep leaves 1 point. That is too little for another "lingqu", but "likai" can still
// spend it, down to 0.
TEST_F(AdventurePageTest, ASweepSpendsStaminaUntilItRunsShort) {
  usePracticeServer();
  order("stamina -68");
  openPage();
  tapAndWait("saodang3");
  tapAndWait("saodangUI/lingqu");
  EXPECT_THAT(sent<SweepGate>(), ElementsAre(FieldsAre(3, 5)));
  EXPECT_EQ(textOf("tilitxt"), "1");
  dismissRewards();
  tapAndWait("saodangUI/lingqu");
  EXPECT_EQ(shownTip(), "体力不足");
  tapAndWait("likai");
  EXPECT_EQ(textOf("tilitxt"), "0");
}

// One tap closes just the topmost dialog. That the level-up is gone and the rewards remain shows
// which of them lay above.
TEST_F(AdventurePageTest, ALevelUpLiesAboveTheRewardsThatBroughtIt) {
  usePracticeServer();
  order("exp 1000");
  openPage();
  tapAndWait("saodang3");
  tapAndWait("saodangUI/lingqu");
  waitFor("jishu");
  dismissRewards();
  EXPECT_FALSE(sees("shengjiUI"));
  EXPECT_TRUE(sees("gongxihuode3UI"));
}

TEST_F(AdventurePageTest, ALevelUpLiesAboveIdleRewardsThatComeAfterIt) {
  usePracticeServer();
  order("idle 500");
  openPage();
  tapAndWait("jiangli");
  tapAndWait("lingqu");
  waitFor("jishu");
  dismissRewards();
  EXPECT_FALSE(sees("shengjiUI"));
  EXPECT_TRUE(sees("gongxihuode4UI"));
}

TEST_F(AdventurePageTest, IdleTimeCountsOnToItsCap) {
  playerdata.guajicurCapter = 1;
  openPage();
  tapAndWait("jiangli");
  server(IdleTime{58});
  EXPECT_TRUE(sees("bunengling"));
  // Sets the clock back to 58, so 2.1 seconds bring it to one full minute. Another 60 make two
  // minutes, and at 6 a minute the first cell reads 12.
  server(IdleTime{58});
  wait(2.1);
  EXPECT_EQ(textOf("shijian"), "00:01:00");
  EXPECT_FALSE(sees("bunengling"));
  wait(60);
  EXPECT_EQ(textOf("neirong/1/shuliangTxt"), "12");

  // One second short of ten hours: the clock takes that second and then stands still for the rest
  // of the wait.
  server(IdleTime{35999});
  wait(5);
  EXPECT_EQ(textOf("shijian"), "10:00:00");
}

TEST_F(AdventurePageTest, WithoutAnIdleChapterThereAreNoRatesAndNoPreview) {
  playerdata.guajicurCapter = 0;
  openPage();
  tapAndWait("jiangli");
  server(IdleTime{7200});
  wait(1.1);
  EXPECT_EQ(textOf("shijian"), "02:00:01");
  EXPECT_FALSE(sees("shijian_0_1"));
  EXPECT_TRUE(sees("bunengling"));
}

TEST_F(AdventurePageTest, AClaimGivesWhatThePreviewShowsAndStartsAnew) {
  usePracticeServer();
  order("idle 30");
  const int64_t goldBefore = gold();
  openPage();
  tapAndWait("jiangli");
  // 30 minutes at 6 a minute. After the claim "bunengling" is back, as it is for an idle time
  // under one minute.
  EXPECT_EQ(textOf("neirong/1/shuliangTxt"), "180");
  tapAndWait("guajiUI/lingqu");
  EXPECT_GE(gold(), goldBefore + 180);
  dismissRewards();
  EXPECT_TRUE(sees("bunengling"));
}

TEST_F(AdventurePageTest, QuickIdleAlternatesBetweenTheFreeUseAndARefresh) {
  usePracticeServer();
  openPage();
  tapAndWait("kuaisu");
  tapAndWait("kuaisuguajiUI/lingqu");
  dismissRewards();
  order("gems -10000");
  tapAndWait("Button_18");
  EXPECT_EQ(shownTip(), "宝石不足");
  order("gems 50");
  tapAndWait("Button_18");
  EXPECT_EQ(textOf("cishu"), "2");
  EXPECT_TRUE(sees("kuaisuguajiUI/lingqu"));
  answer(UseQuickIdle{}, {QuickIdleOutcome::NoneLeft});
  EXPECT_EQ(shownTip(), "刷新次数已经用尽了");
}

}  // namespace
