/*
 * Follows the login from the first frame to the hub against the practice server and disturbs it on
 * the way. Orders to that server lose, cut or repeat single messages, ban an account or change the
 * version before the client logs in. Refusals keep the player on the login screen, while later
 * failures show a box that leads back to it. Most tests end with a login that succeeds, which
 * proves that the trouble left nothing behind in the client's global data.
 */
#include <fstream>

#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Network/Client.h"
#include "platform/files/Files.h"
#include "tests/support/PracticePlay.h"

using namespace app;

constexpr char kClosed[] = "服务器正在维护";
constexpr char kLost[] = "与服务器的连接已断开，请重新登录。";
constexpr char kSilent[] = "服务器没有响应，请重新登录。";
constexpr char kBroken[] = "游戏数据读取失败，请重新登录。";

/// The road from the first frame to the hub, and everything that can go wrong on it.
class LoginTest : public PracticePlay {};

TEST_F(LoginTest, ANewcomerTypesAnyNameAndIsAskedForAFirstHero) {
  startAndAgree();
  enterHub("xinren");
  waitFor("chuangjianUI");
}

TEST_F(LoginTest, WhatLiesUnderTheLogoTakesNoTouches) {
  startUp(server.clientSettings());
  wait(0.5);
  ASSERT_FALSE(sees("tongyi"));
  driver.tap("shezhi");
  // Tapping through the driver itself lets the test take the failure and read its reason: another
  // widget lies on top.
  EXPECT_THAT(driver.takeFailure(), testing::HasSubstr("'texiao2' lies over it"));
}

TEST_F(LoginTest, APasswordIsSentThoughItCanNotBeSaved) {
  // /dev/full is a device and not a folder, so no file can be created below it and saving fails.
  // The password still has to reach the server.
  files.setWritableFolder("/dev/full/");
  startAndAgree();
  enterHub("baihe", "123456");
}

TEST_F(LoginTest, RefusingTheTermsEndsTheProgram) {
  start();
  tap("no");
  EXPECT_TRUE(driver.window().quitting());
}

TEST_F(LoginTest, AnUnfinishedRunGoesOn) {
  startAndAgree();
  login("yunqi");
  // This account returns to its run and not to the hub, so the test uses login() and waits for the
  // other screen.
  waitFor("adventureScreen");
  EXPECT_EQ(playerdata.selMapId, 4);
  EXPECT_EQ(playerdata.pveMapInfo.monsters.size(), 2u);
}

// ---- Refusals: the login screen stays as it is

struct Refusal {
  // Also becomes the name of the test instance, so it has to be unique and free of spaces and
  // punctuation.
  const char* name;
  const char* order;
  const char* account;
  const char* tip;
};
class RefusedLoginTest : public LoginTest, public testing::WithParamInterface<Refusal> {};

TEST_P(RefusedLoginTest, KeepsWhatWasTypedAndLetsThePlayerTryAgain) {
  startAndAgree();
  // Empty for the wrong password, which needs no preparation on the server.
  order(GetParam().order);
  login(GetParam().account, "guess");
  waitForText(GetParam().tip);
  EXPECT_EQ(textOf("zhanghao"), GetParam().account);
  // Takes back the version demanded in one of the cases and is harmless in the others. The login
  // that follows uses another account, so the ban need not be lifted.
  order("version");
  enterHub("xinren");
}

INSTANTIATE_TEST_SUITE_P(
    Login, RefusedLoginTest,
    testing::Values(Refusal{"WrongPassword", "", "baihe", "登录失败，用户名密码错误"},
                    Refusal{"Banned", "ban linhai", "linhai", "您的账号已被禁止登陆，请联系客服!"},
                    Refusal{"OldVersion", "version 9.0", "linhai", "版本错误，请下载新版本"}),
    [](const auto& test) { return test.param.name; });

TEST_F(LoginTest, WithoutAnAnswerThePlayerIsToldAndMayTryAgain) {
  startAndAgree();
  // Neither trouble is taken back before the final login, which works nevertheless: each order
  // affects a single message.
  for (auto [trouble, tip] : {std::pair{"lose 100", kSilent}, {"cut 100", kLost}}) {
    order(trouble);
    login("linhai");
    waitForText(tip);
  }
  enterHub("linhai");
}

// ---- Setbacks: a box leads back to the login

struct Trouble {
  const char* name;
  // A list, because one of the cases needs two orders at once.
  std::vector<const char*> orders;
  const char* text;
};
class SetbackTest : public LoginTest, public testing::WithParamInterface<Trouble> {};

TEST_P(SetbackTest, LeadsBackToTheLoginAndTheNextOneSucceeds) {
  startAndAgree();
  for (const char* line : GetParam().orders) order(line);
  login("linhai");
  waitForText(GetParam().text);
  // Leaves time for a second notice to appear on top of the first.
  wait(0.2);
  // The first comparison is between addresses, not texts. It works because the table holds kLost
  // itself; the same words written out in a row of the table would not match.
  EXPECT_TRUE(GetParam().text == kLost || !reads(kLost)) << "one failure, one notice";
  order("maintenance off");
  confirmBackToLogin();
  enterHub("linhai");
}

INSTANTIATE_TEST_SUITE_P(
    Login, SetbackTest,
    testing::Values(Trouble{"Maintenance", {"maintenance"}, kClosed},
                    Trouble{"LostAtTheGateway", {"cut 103"}, kLost},
                    Trouble{"SilentGateway", {"lose 103"}, kSilent},
                    Trouble{"LostAsTheGatewayAccepts", {"hangup 106"}, kLost},
                    Trouble{"LostBeforeTheFirstReplies", {"cut 104"}, kLost},
                    Trouble{"LostAmongTheFirstReplies", {"cut 2752"}, kLost},
                    Trouble{"AFirstReplyThatNeverComes", {"lose 1652"}, kSilent},
                    // A reply that comes twice must not stand in for one that is missing.
                    Trouble{"OneTwiceAndOneNever", {"repeat 970", "lose 1652"}, kSilent}),
    [](const auto& test) { return test.param.name; });

TEST_F(LoginTest, AnUnreachableServerIsUnderMaintenance) {
  startAndAgree();
  // Read before the server closes, because it has to reopen on the port that the client knows.
  const int port = server.endpoint().port;
  server.close();
  login("linhai");
  waitForText(kClosed);
  ASSERT_TRUE(server.open(port));
  confirmBackToLogin();
  enterHub("linhai");
}

TEST_F(LoginTest, ABrokenSheetEndsTheLoading) {
  const std::string folder = device / "vostrel/res/configs/";
  std::filesystem::create_directories(folder);
  // The temporary stream is closed at the end of the statement, so the cut-off JSON is on the disk
  // before refresh() looks at the folder. Removing the folder later needs another refresh() for
  // the same reason.
  std::ofstream(folder + "monster_Sheet1.json") << "[{\"ID\": 1";
  files.refresh();
  startAndAgree();
  login("linhai");
  waitForText(kBroken);
  std::filesystem::remove_all(folder);
  files.refresh();
  confirmBackToLogin();
  enterHub("linhai");
}

TEST_F(LoginTest, AGatewayWithAnotherKeyLetsNobodyIn) {
  startAndAgree();
  settings.signingKey = "forged";
  login("linhai");
  waitForText(kLost);
}

// ---- While it loads

TEST_F(LoginTest, APushDuringTheLoadingComesAfterTheFirstReplies) {
  startAndAgree();
  login("linhai");
  // Both conditions are needed: the server already counts the player as in the game, while the
  // client still shows its loading screen. The push has to fall into this gap.
  ASSERT_TRUE(driver.waitFor([&] { return server.playing() && sees("jindu_shuzi"); }));
  EXPECT_FALSE(client.isEnterGameScence);
  order("gold 500");
  waitFor("hubUI");
  // The total has to include the 500. Had the push been applied at once, the first replies would
  // have overwritten it.
  EXPECT_EQ(playerdata.roleInfo.basicInfo.money, 39140);
}

TEST_F(LoginTest, ARepeatedReplyDoesNoHarm) {
  startAndAgree();
  order("repeat 971");
  order("repeat 2001");
  enterHub("linhai");
  // Applying a list twice would show in these counts.
  EXPECT_EQ(herodatamgr.heros.size(), 1u);
  EXPECT_EQ(bagdata.items.size(), 38u);
}

TEST_F(LoginTest, TheBackKeyOpensOneQuitBoxAndTheLoadingGoesOn) {
  startAndAgree();
  login("linhai");
  waitFor("zhuanchangloading");
  key("Back");
  key("Back");
  ASSERT_TRUE(sees("tuichu"));
  tap("quxiao");
  // Lets the cancelled box close. If the second key press had opened another, it would now be
  // visible.
  wait(0.1);
  EXPECT_FALSE(sees("tuichu")) << "the second press opened a second box";
  waitFor("hubUI");
}

TEST_F(LoginTest, AConnectionLostBeforeTheFirstScreenIsShownLeadsToTheLogin) {
  startAndAgree();
  for (const auto& [account, screen] : {std::pair{"linhai", "hubUI"}, {"yunqi", "adventureScreen"}}) {
    login(account);
    // Catches the moment in which the client is already in the game but its first screen is not
    // yet shown. The two accounts cover both screens on which a login can end.
    ASSERT_TRUE(driver.waitFor([] { return client.isEnterGameScence; }));
    ASSERT_FALSE(sees(screen));
    order("cut");
    waitFor("queding2");
    waitFor(screen);
    confirmBackToLogin();
  }
  enterHub("linhai");
}

// ---- In the game

TEST_F(LoginTest, ALostConnectionLeadsToTheLoginOfAnotherAccountThatSeesNothingOfTheFirst) {
  startAndAgree();
  enterHub("linhai");
  order("cut");
  waitFor("tishi2UI");
  confirmBackToLogin();
  enterHub("baihe", "123456");
  EXPECT_TRUE(reads("白荷"));
  EXPECT_FALSE(reads("林"));
  EXPECT_TRUE(playerdata.mailList.empty());
  EXPECT_TRUE(herodatamgr.vahallaHeros.empty());
  // The first account brings 38 stacks, so a count of 7 shows that the bag was replaced and not
  // added to.
  EXPECT_EQ(bagdata.items.size(), 7u);
}

TEST_F(LoginTest, BadgesAndTheNotedFloorBelongToTheAccount) {
  startAndAgree();
  enterHub("linhai");
  userdefault.saveCurLayer(4);
  userdefault.saveNewHeroFlag(1);
  // Goes back to the login by way of a cut connection and enters with the given account, all
  // within the same running client.
  const auto returnAs = [this](const char* name, const char* password) {
    order("cut");
    waitFor("queding2");
    confirmBackToLogin();
    enterHub(name, password);
  };
  returnAs("linhai", "");
  EXPECT_EQ(userdefault.getCurLayer(), 4);
  returnAs("baihe", "123456");
  EXPECT_EQ(userdefault.getCurLayer(), 0);
  // Both values were saved under the other account, so this one has to read the defaults.
  EXPECT_EQ(userdefault.getNewHeroFlag(), 0);
}
