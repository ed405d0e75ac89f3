/*
 * Wins one run of each mode from the hub by real taps and checks what the hub shows afterwards.
 * Every test goes through win(), which starts the run, strengthens the hero on the server's side,
 * plays until the hub is back and compares the client's basic figures with the account's. The
 * tests then look at what belongs to their mode, such as chests, tries or floors.
 */
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/FeatureIds.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "tests/Main/PlayedGame.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

/// A run of each mode is won, and the hub shows what it has brought.
class VictoryTest : public PlayedGame {
 protected:
  VictoryTest() {
    arriveAs("linhai");
    passTutorial();
  }

  void tapThrough(std::initializer_list<std::string_view> widgets) {
    for (const auto widget : widgets) {
      tap(widget);
      wait(0.4);
    }
  }

  /// Plays the run that these taps start, with a hero who cannot lose it.
  void win(std::initializer_list<std::string_view> way) {
    using enum eEffect_Attribute;
    tapThrough(way);
    // The run's hero is strengthened only after the taps that start it. Raising the attributes
    // does not raise the current health, so curHP gets its own 5000.
    for (const auto attribute : {EFFECT_ATTRIBUTE_HP, EFFECT_ATTRIBUTE_ALL_ATTACK})
      account().hero()->jichengAttrs.jichengAttrs[attribute] += 5000;
    account().hero()->curHP += 5000;
    waitFor("adventureScreen");
    playUntil("hubUI");

    const RoleBasicInfo &shown = playerdata.roleInfo.basicInfo, &held = account().role.basicInfo;
    EXPECT_EQ(std::tie(shown.level, shown.curExp, shown.money, shown.yb, shown.curTiliNum),
              std::tie(held.level, held.curExp, held.money, held.yb, held.curTiliNum));
  }
};

TEST_F(VictoryTest, AGateOpensTheNextAndAFeatureAndLeavesAChest) {
  // The gate is read from the table that opens the shop, so the test follows a change there. With
  // gate 5, for example, it expects xuanzhong6 to be seen, l6-1 to be gone and the chest at
  // biaoji5.
  const int gate = config.find<JieSuoRow>(FeatureId::Shop)->mapID;
  order(concat("progress ", gate));
  tapThrough({"nijing", "lingdi"});
  ASSERT_TRUE(sees("shangdan2"));
  win({"maoxian", "kaishimaox"});
  EXPECT_FALSE(sees("shangdan2"));

  tapThrough({"maoxian"});
  EXPECT_TRUE(sees(concat("xuanzhong", gate + 1)));
  EXPECT_FALSE(sees(concat("l", gate + 1, "-1")));
  const int64_t gems = playerdata.roleInfo.basicInfo.yb;
  tap(concat("biaoji", gate));
  wait(4);
  EXPECT_EQ(playerdata.roleInfo.basicInfo.yb, gems + 20);
}

TEST_F(VictoryTest, ALessonLeavesItsChest) {
  win({"dazao", "kuang/3/kaishi"});
  tapThrough({"dazao"});
  EXPECT_FALSE(sees("kuang/3/kaishi"));
  tap("kuang/3/biaoji1");
  waitFor("gongxihuodeUI");
}

TEST_F(VictoryTest, TheDailyChallengeFinishesItsTasksAndLeavesTheChapterMapAlone) {
  order("nextday");
  win({"nijing", "moku", "kaishi"});
  EXPECT_EQ(userdefault.getCurLayer(), 0);
  tapThrough({"nijing", "moku", "neirong/1/lingqu"});
  waitFor("gongxihuode3UI");
}

TEST_F(VictoryTest, TheTempleCostsATryAndPaysForEachLayer) {
  order("temple 1");
  const int64_t gold = playerdata.roleInfo.basicInfo.money;
  win({"nijing", "weizhi1", "kaishi"});
  EXPECT_GT(playerdata.roleInfo.basicInfo.money, gold);
  tapThrough({"nijing", "weizhi1"});
  // The single try has been spent, so the start button must be missing.
  EXPECT_FALSE(sees("kaishi"));
}

TEST_F(VictoryTest, TheTowerGoesOnAboveTheClearedFloorsToItsTop) {
  order("tower 28");
  win({"nijing", "weizhi3", "tiaozhan"});
  EXPECT_EQ(playerdata.pataGateInfo.curGate, 303);
  EXPECT_EQ(playerdata.pataGateInfo.gateRecode, 10);
}

}  // namespace
