/*
 * Covers the help book, the notice for locked features, the story panels and what the practice
 * server remembers between logins. The state of a help page is kept in the player data;
 * raiseHelpState changes it and reports it with SetHelpHint, and the shaking button and the
 * catalogue follow it. Most tests start from a nearly empty record, while the last one reads the
 * states that the practice server itself gives out.
 */
#include <set>

#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Login.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;
using testing::Pair;

namespace {

class HelpTest : public GameTest {
 protected:
  // Leaves a single entry, which belongs to no page, so a test starts with nothing new.
  HelpTest() { playerdata.roleInfo.bootInfo = {1}; }

  // Keeps the order and any repeats of the requests, so a state that is reported twice fails the
  // comparison.
  std::vector<std::pair<int, HelpState>> reported() const {
    std::vector<std::pair<int, HelpState>> states;
    for (const auto& request : sent<SetHelpHint>()) states.emplace_back(request.index, request.value);
    return states;
  }
  void openBook(int page = 0) { openAndWait<StudyDlg>(page); }
};

}  // namespace

TEST_F(HelpTest, TheButtonShakesWhileAPageIsNew) {
  Node& button = stage.scene().add<Node>();
  followHelpHints(button);
  EXPECT_TRUE(button.children().empty()) << "the first entry is no page";

  ShakeHelpIcon(button, 8, 0.6);
  // The second call comes while the first still waits out its 0.6 seconds. Together they may add
  // one icon and report page 8 as new once.
  ShakeHelpIcon(button, 8, 0.6);
  wait(0.7);
  EXPECT_EQ(button.children().size(), 1u);

  raiseHelpState(8, HelpState::Read);
  // Calling again after the page was read is what takes the icon away.
  ShakeHelpIcon(button, 8, 0);
  wait(0.1);
  EXPECT_TRUE(button.children().empty());
  EXPECT_THAT(reported(), ElementsAre(Pair(8, HelpState::New), Pair(8, HelpState::Read)));
}

TEST_F(HelpTest, TheCatalogueOpensAtTheFirstNewPageAndMarksItRead) {
  playerdata.setTipInfo(21, 1);
  playerdata.setTipInfo(1, 2);
  // Entries 1 and 2 come earlier in the book, but their values 2 and 7 do not count as new, so it
  // must open at entry 21, on the second sheet.
  playerdata.setTipInfo(2, 7);
  openBook();
  EXPECT_TRUE(sees("ye2") && !sees("ye3"));
  EXPECT_EQ(textOf("mulu1/1/neirong"), std::string(config.find<JiaoxueRow>(21)->name));
  tap("mulu1/1/neirong");
  EXPECT_TRUE(sees("tupian") && !sees("mulu"));

  tap("fanhuimulu");
  // A locked entry hides its name, and tapping it leaves the catalogue open.
  EXPECT_EQ(textOf("mulu1/2/neirong"), "??????");
  tap("mulu1/2/neirong");
  EXPECT_TRUE(sees("mulu"));
  tap("mulu1/1/neirong");
  EXPECT_TRUE(sees("tupian"));
  // Page 21 was opened twice but is reported once, since it was already read the second time.
  EXPECT_THAT(reported(), ElementsAre(Pair(21, HelpState::Read)));
  tap("fanhui");
  EXPECT_EQ(timesPlayed(SoundId::Back), 1);
}

TEST_F(HelpTest, OnlyALessonOpensWithoutTheCatalogue) {
  // 25 and 29 open as a lesson alone and are marked read. 23 and 30, on either side of them, show
  // the catalogue and report nothing.
  for (const auto [page, alone] : {std::pair{23, false}, {25, true}, {29, true}, {30, false}}) {
    openBook(page);
    EXPECT_EQ(sees("tupian"), alone);
    EXPECT_EQ(sees("ye1"), !alone);
    EXPECT_FALSE(sees("fanhuimulu"));
    tap("fanhui");
  }
  EXPECT_THAT(reported(), ElementsAre(Pair(25, HelpState::Read), Pair(29, HelpState::Read)));
}

TEST_F(HelpTest, AFeatureOpensOneGateAfterItsOwn) {
  const auto feature = config.find<JieSuoRow>(2);
  playerdata.pveMapInfo.toMapID = feature->mapID;
  // Standing at the gate itself is not enough; the map must be one further. The call also opens
  // the notice that the next line reads, so it is more than a query.
  EXPECT_FALSE(IsOpenLevel(2));
  EXPECT_EQ(textOf("neirou_0"), "通关" + feature->xianshi + "关卡解锁");
  driver.tap(Vec2{30, 30});
  ++playerdata.pveMapInfo.toMapID;
  EXPECT_TRUE(IsOpenLevel(2));
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(HelpTest, EachStoryHasAPanelOfItsOwn) {
  std::set<std::string> seen;
  for (int story = 0; story <= int(Story::Mall); ++story) {
    openDlg<TishiCommandDlg>(Shade::None, Story(story));
    // insert() reports false when an earlier story already showed the same texts.
    EXPECT_TRUE(seen.insert(driver.texts()).second) << story;
    tap("fanhui");
  }
}

TEST_F(HelpTest, ThePracticeServerKeepsWhatWasSeenForTheNextLogin) {
  usePracticeServer();
  raiseHelpState(21, HelpState::Read);
  tutorial::finish(63);
  // Wipes the client's copy, so what is checked below can only have come back with the login.
  playerdata.roleInfo = {};
  const Subscription listener =
      command.add<RoleRecord>([](const RoleRecord& role) { playerdata.updateRoleInfo(role); });
  client.sendMsg(EnterGame{});
  wait(0.2);
  EXPECT_EQ(helpState(21), HelpState::Read);
  EXPECT_TRUE(tutorial::isDone(63));
  // A step that was never finished shows that the server does not simply mark everything as done.
  EXPECT_FALSE(tutorial::isDone(62));
}

using HelpBookTest = GameTest;

// Uses the plain fixture, because HelpTest would replace the help states under test.
TEST_F(HelpBookTest, OnThePracticeServerOnlyThePagesThatTheClientOpensAreLocked) {
  std::vector<int> locked;
  for (const JiaoxueRow& page : config.rows<JiaoxueRow>())
    if (helpState(page.ID) == HelpState::Locked) locked.push_back(page.ID);
  EXPECT_THAT(locked, ElementsAre(8, 9, 14, 15, 25, 26, 27, 28, 29));
}
