#include "app/Data/PlayerData.h"
#include "app/Main/MainLayer.h"
#include "app/Network/messages/Hero.h"
#include "tests/support/GameTest.h"

using namespace app;

class HubTest : public GameTest {
 protected:
  HubTest() : GameTest({.account = ""}) {
    playerdata.updateRoleInfo(
        {.nickName = "林海", .basicInfo = {.level = 12, .money = 1234, .yb = 2'500'000}});
    auto hero = std::make_shared<HeroInfo>();
    *hero = {.onlyID = 7, .heroID = 1, .heroName = "阿岩", .heroArm = 1, .curHP = 60, .curLevel = 4};
    server(HeroList{.heros = {{7, hero}}});
    stage.scene().add<MainLayer>();
  }
};

TEST_F(HubTest, PushesRedrawIt) {
  EXPECT_EQ(textOf("family"), "林海");
  EXPECT_EQ(textOf("gold"), "1.23K");
  EXPECT_EQ(textOf("gems"), "2.5M");
  EXPECT_EQ(textOf("heroLevel"), "5");

  server(GoldAndCrystalsChanged{.money = 999});
  EXPECT_EQ(textOf("gold"), "999");
  server(HeroHpSet{5});
  EXPECT_THAT(textOf("hp"), testing::StartsWith("5/"));
}

TEST_F(HubTest, TheBackKeyAsksOnce) {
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
  server(RoleLevelChanged{.lev = 6});
  EXPECT_FALSE(sees("shengjiUI"));
  EXPECT_TRUE(playerdata.isLiveup);

  server(RoleLevelChanged{.lev = 8, .isPlayLiveup = 1});
  EXPECT_FALSE(playerdata.isLiveup);
  EXPECT_EQ(timesPlayed(32), 1);
  driver.tap(stage.center());
  waitFor("jishu");
  EXPECT_EQ(textOf("jishu"), "8");
  EXPECT_EQ(textOf("biangeng1"), config.localize(774));
  driver.tap(stage.center());
  EXPECT_FALSE(sees("shengjiUI"));

  server(RoleLevelChanged{.lev = 8, .isPlayLiveup = 1});
  EXPECT_FALSE(sees("shengjiUI")) << "the level has not changed";
}
