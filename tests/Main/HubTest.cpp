/*
 * Checks the hub itself: which pages and dialogs open, what bars them, and how badges and figures
 * follow the records. Tests set playerdata, bagdata or herodatamgr directly, or change them with
 * order(), and mostly do so before arrive(), which builds a new hub from them. A change made by
 * hand while the hub is open shows only after some server message has made it redraw. Tests that
 * need real answers, such as a purchase, call usePracticeServer() first.
 */
#include "tests/Main/HubTest.h"

#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/FeatureIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Guide/GonglueDlg.h"

using namespace app;
using enum HubArea;

TEST_F(HubTest, PushesRedrawTheTopBar) {
  arrive();
  EXPECT_EQ(textOf("jiazumingcheng_0"), "林海家族");
  server(GoldAndCrystalsChanged{.money = 1234});
  server(GemsChanged{2'500'000});
  // Amounts are shortened to at most two decimals without a trailing zero: 1234 gives 1.23K, and
  // 2'500'000 gives 2.5M rather than 2.50M.
  EXPECT_EQ(textOf("goldTxt_0"), "1.23K");
  EXPECT_EQ(textOf("gemTxt_0"), "2.5M");

  server(RoleLevelChanged{.lev = 9999, .curExp = 7});
  EXPECT_EQ(textOf("dengji"), "9999");
  EXPECT_EQ(textOf("lvshu"), "7/0") << "a level without a row";
}

TEST_F(HubTest, EveryPlaceOpensAndGivesWayToTheNext) {
  usePracticeServer();
  order("progress 20");
  // Chat is taken as the last place; one added to the enum after it would not be visited here.
  for (int place = 0; place <= int(HubPlace::Chat); ++place) {
    SCOPED_TRACE(place);
    arrive();
    hub->open(HubPlace(place));
    wait(0.3);
    hub->open(HubPlace::StrategyGuide);
    wait(0.3);
    EXPECT_TRUE(holds<GonglueDlg>());
  }
}

TEST_F(HubTest, AFeatureOpensOnlyPastItsGate) {
  // The gate itself does not suffice: with a mapID of 5, progress 5 leaves the shop locked and
  // progress 6 opens it. Reading it from the table keeps the test valid when the table changes.
  const int gate = config.find<JieSuoRow>(FeatureId::Shop)->mapID;
  order(concat("progress ", gate));
  arrive();
  tap("shangdan2");
  EXPECT_EQ(textOf("biaoti"), "商店");
  tap("guanbi");
  ASSERT_TRUE(sees("suo3"));
  tap("nijing");
  EXPECT_TRUE(sees("weizhi32")) << "the mark on a tab does not lock it";

  order(concat("progress ", gate + 1));
  tap("lingdi");
  EXPECT_FALSE(sees("shangdan2"));
  EXPECT_TRUE(sees("zhiye2"));
}

TEST_F(HubTest, ARefusedShortcutKeepsOrClosesTheGuide) {
  const struct {
    std::string_view topic, shortcut, refusal;
    bool guideStays;
  } cases[] = {
      {"z3", "xumai1", "tishi6UI", true}, {"z3", "jingjie1", "tishi6UI", true},
      {"z1", "pata", "tishi6UI", false},  {"z1", "rwu", "qingli", true},
      {"z2", "xunlian", "qingli", true},  {"z1", "maoxian", "qingli", false},
  };
  // Both reasons for a refusal hold at once. Low progress answers with tishi6UI and the full
  // warehouse with qingli; the table says which of them each shortcut meets, and whether the guide
  // survives it.
  order("progress 3");
  bagdata.bagIsFull = 1;
  for (const auto& it : cases) {
    SCOPED_TRACE(it.shortcut);
    arrive();
    hub->open(HubPlace::StrategyGuide);
    wait(0.3);
    tap(it.topic);
    tap(concat("gonglueUI/", it.shortcut));
    EXPECT_TRUE(sees(it.refusal));
    EXPECT_EQ(holds<GonglueDlg>(), it.guideStays);
    EXPECT_TRUE(shows(Territory));
  }
  // One report for each opening of the guide, so six for the six cases; neither a refusal nor a
  // return to the guide may add another.
  EXPECT_EQ(sent<ReportGuideOpened>().size(), std::size(cases));
}

TEST_F(HubTest, ABadgeIsLitWhileThereIsSomethingToDo) {
  constexpr struct {
    HubWidget holder;
    // Changes the records only and does not touch the hub. The cases run on the same records, so
    // their order counts: the bag is emptied in the last but one, which leaves the gems alone to
    // light tishi3_0 in the last.
    void (*claimAll)();
  } cases[] = {
      {{TopBar, "tishi34"}, [] { playerdata.mailList.clear(); }},
      {{TopBar, "tishi1_0_0_0_0_1_0"}, [] { playerdata.achievementInfos.clear(); }},
      {{TopBar, "tishi1_0_0_11"}, [] { playerdata.hasGetToday = 1; }},
      {{TopBar, "tishi2"}, [] { playerdata.getLevelAwardFlags = {}; }},
      {{TopBar, "tishi341"}, [] { playerdata.roleInfo.payFlags.isgetFirstGift = 1; }},
      {{TopBar, "tishi1_0_0"},
       [] {
         playerdata.taskInfos = {};
         playerdata.weekGrade = playerdata.lilianInfo.gradeRecode = -1;
       }},
      {{Territory, "tishi1"},
       [] {
         playerdata.allXuemais.clear();
         playerdata.familyGuards = {};
         bagdata.items.clear();
       }},
      {{Territory, "tishi3_0"}, [] { playerdata.roleInfo.basicInfo.yb = 0; }},
  };
  order("progress 20");
  playerdata.roleInfo.payFlags.isfirstPay = 1;
  playerdata.roleInfo.payFlags.isgetFirstGift = 0;
  arrive();
  for (const auto& it : cases) {
    SCOPED_TRACE(it.holder.name);
    EXPECT_TRUE(isLit(it.holder));
    it.claimAll();
    // Says nothing about any of the claims; it is sent because a message from the server makes the
    // hub work out its badges again.
    server(Announcement{});
    EXPECT_FALSE(isLit(it.holder));
  }
}

TEST_F(HubTest, AFullWarehouseAsksOnlyOnce) {
  arrive();
  bagdata.bagIsFull = 1;
  hub->TtyOpenStudy(gotoUI(19));
  EXPECT_TRUE(sees("qingli"));
  // Two boxes lying on top of each other would also satisfy sees(), hence the count.
  EXPECT_EQ(openDialogs(), 1);
}

TEST_F(HubTest, TheHeroSheetGivesWayToTheAdventureTabUnlessTheWarehouseIsFull) {
  open(HubPlace::HeroSheet);
  bagdata.bagIsFull = 1;
  hub->EnterMapSelect();
  EXPECT_TRUE(sees("qingli"));
  EXPECT_TRUE(hub->curDlg());
  EXPECT_TRUE(shows(Territory));

  // Nothing but this flag differs between the two calls. The refused one has to leave both the
  // sheet and the page alone; the second closes the sheet and switches the page.
  bagdata.bagIsFull = 0;
  hub->EnterMapSelect();
  EXPECT_FALSE(hub->curDlg());
  EXPECT_TRUE(shows(Adventure));
}

TEST_F(HubTest, LeavingTheAdventureTabKeepsTheDialogInTheSlot) {
  arrive();
  tap("maoxian");
  EXPECT_FALSE(sees("xia"));
  hub->open(HubPlace::StrategyGuide);
  // Follows at once, so the guide is in the slot while the page changes from Adventure to
  // Challenge, and it must not be closed along with the page it was opened on.
  hub->open(gotoUI(26));
  EXPECT_TRUE(shows(Challenge));
  EXPECT_TRUE(holds<GonglueDlg>());
}

TEST_F(HubTest, WaitingChildrenBarTheAdventureTab) {
  arrive();
  herodatamgr.unSelectHeros = {herodatamgr.currentHero()};
  tap("maoxian");
  EXPECT_EQ(textOf("neirouTxt"), config.localize(504));
  tap("quxiao");
  EXPECT_TRUE(shows(Territory));
}

TEST_F(HubTest, GoldIsBoughtOnlyAfterAskingAndWithEnoughGems) {
  usePracticeServer();
  // Leaves enough for one purchase: 10 gems remain after it, so the second attempt is refused.
  order("gems -1200");
  arrive();
  const auto buy = [&](std::string_view answer) {
    tap("jia_0");
    tap(answer);
    wait(0.1);
  };
  buy("quxiao");
  EXPECT_THAT(sent<BuyGold>(), testing::IsEmpty());
  const std::string before = textOf("goldTxt_0");
  buy("queding");
  EXPECT_EQ(shownTip(), "商品购买成功");
  EXPECT_EQ(textOf("gemTxt_0"), "10");
  EXPECT_NE(textOf("goldTxt_0"), before);
  wait(3);
  buy("queding");
  EXPECT_EQ(shownTip(), "宝石不足");
}

TEST_F(HubTest, AGroupTakesNoTapsWhileItMovesAndSumsUpWhenFolded) {
  // Mail and achievements are emptied so that the folded group starts without a badge, and the
  // mail ordered below is what lights it.
  playerdata.mailList.clear();
  playerdata.achievementInfos.clear();
  arrive();
  tap("xia");
  EXPECT_FALSE(sees("xia") || sees("shang") || sees("youjian"));
  waitFor("youjian");
  order("mail hello");
  tap("shang");
  // The group is still moving here. Its own badge stands in for those of the hidden buttons, so it
  // appears only once the folding has ended.
  EXPECT_FALSE(isLit({TopBar, "tishi5"}));
  waitFor("xia");
  EXPECT_TRUE(isLit({TopBar, "tishi5"}));
  EXPECT_FALSE(sees("youjian"));
}

TEST_F(HubTest, ABadgeOfAHiddenPageSwitchesItsTab) {
  order("progress 3");
  // Tokens and gems both light this badge, so both are removed before the gems are given back.
  bagdata.items.clear();
  server(GemsChanged{0});
  arrive();
  tap("nijing");
  EXPECT_FALSE(isLit({TabBar, "tishi1_2"}));
  server(GemsChanged{100'000});
  EXPECT_TRUE(isLit({TabBar, "tishi1_2"}));
  EXPECT_FALSE(isLit({Challenge, "tishi3"})) << "the challenge page has holders of the same names";
  tap("lingdi");
  EXPECT_TRUE(isLit({Territory, "tishi3_0"}));
}

TEST_F(HubTest, TheHeroPageFollowsTheHero) {
  // Taken before the list is cleared, because the same record is sent back further down.
  const auto hero = herodatamgr.currentHero()->base;
  herodatamgr.heros.clear();
  arrive();
  tap("chuancheng");
  EXPECT_EQ(textOf("hpTxt"), "-");
  server(HeroList{.heros = {{hero->onlyID, hero}}});
  // Can be read only now: until the list has arrived there is no current hero to ask.
  const int hitPoints = herodatamgr.currentHero()->getMaxHp();
  EXPECT_EQ(textOf("mingzitxt"), hero->heroName);
  EXPECT_EQ(textOf("hpTxt"), concat(hitPoints, "/", hitPoints));
}

TEST_F(HubTest, TheBackKeyAsksOnce) {
  arrive();
  key("Back");
  key("Back");
  EXPECT_EQ(openDialogs(), 1);
  EXPECT_TRUE(sees("tuichu"));
  tap("quxiao");
  EXPECT_EQ(openDialogs(), 0);
  tap("shezhi");
  EXPECT_TRUE(sees("kaiguan1")) << "the shade of the quit box still lies over the hub";
}

TEST_F(HubTest, ALevelUpShowsAtOnceOrWaitsAndClosesOnlyAfterItsOpening) {
  arrive();
  // Without isPlayLiveup the rise is only noted in playerdata.isLiveup. The next message sets it,
  // so the box opens at once and the note is cleared.
  server(RoleLevelChanged{.lev = 6});
  EXPECT_FALSE(sees("shengjiUI"));
  EXPECT_TRUE(playerdata.isLiveup);

  server(RoleLevelChanged{.lev = 8, .isPlayLiveup = 1});
  EXPECT_FALSE(playerdata.isLiveup);
  EXPECT_EQ(timesPlayed(32), 1);
  // Comes while the box is still opening and must not close it; the same tap after jishu has
  // appeared does.
  driver.tap(stage.center());
  waitFor("jishu");
  EXPECT_EQ(textOf("jishu"), "8");
  EXPECT_EQ(textOf("biangeng1"), config.localize(774));
  driver.tap(stage.center());
  EXPECT_FALSE(sees("shengjiUI"));

  server(RoleLevelChanged{.lev = 8, .isPlayLiveup = 1});
  EXPECT_FALSE(sees("shengjiUI")) << "the level has not changed";
}
