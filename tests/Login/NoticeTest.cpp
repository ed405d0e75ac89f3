/*
 * Checks that the notice of a lost connection, or of a run that can't start, stays usable whatever
 * opens or changes around it. Each test ends by confirming the way back to the login.
 */
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Dlgs/Mail/MailDlg.h"
#include "tests/support/PracticePlay.h"

using namespace app;

/// The notices that are the only way on.
class NoticeTest : public PracticePlay {
 protected:
  NoticeTest() {
    startAndAgree();
    enterHub("linhai");
  }

  void loseConnection() {
    order("cut");
    waitFor("queding2");
  }
};

TEST_F(NoticeTest, ADialogThatOpensLaterDoesNotCoverIt) {
  loseConnection();
  openDlg<MailDlg>(Shade::None);
  wait(1);
  confirmBackToLogin();
}

TEST_F(NoticeTest, TheBackKeyAsksOverIt) {
  loseConnection();
  key("Back");
  tap("quxiao");
  confirmBackToLogin();
}

TEST_F(NoticeTest, ItOutlastsAChangeOfScene) {
  loseConnection();
  // Qualified because the fixture's own enterHub(), which logs in by name, hides the free function
  // that changes the scene.
  app::enterHub();
  wait(5);
  confirmBackToLogin();
}

TEST_F(NoticeTest, ARunWithoutAHeroLeadsBackToTheLogin) {
  herodatamgr.heros.clear();
  enterRun();
  waitForText("游戏数据读取失败");
  confirmBackToLogin();
}
