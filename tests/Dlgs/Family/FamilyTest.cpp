/*
 * Covers how a family is founded, the page where it claims its rewards, changes its name and badge
 * and redeems codes, and the cell of a starting skill. Tests that need a particular refusal or an
 * untimely reply push it by hand, and the others let the practice server answer. The page tests
 * work on a prepared family, so their rows and ticks follow from its level and its earlier claims.
 */
#include <gmock/gmock.h>

#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/Lists.h"
#include "app/Dlgs/Cards/InitTianfuUnit.h"
#include "app/Dlgs/Family/CreateFirstHeroDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/Run.h"
#include "tests/Main/HubTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class FirstHeroTest : public GameTest {
 protected:
  // The dialog opens before the body of each test, so every test begins in the intro.
  FirstHeroTest() : GameTest({.account = "xinren"}) { openDlg<CreateFirstHeroDlg>(Shade::None); }

  void fillIn(std::string_view name) {
    // Cuts the intro short, as the form can be filled in only after it.
    tap("Panel_15");
    type("mingzi", name);
    tap("chuangjianUI/huizhang");
    tap("huizhangList/2");
  }
};

TEST_F(FirstHeroTest, TheIntroEndsInTheFormWhichMustBeComplete) {
  EXPECT_FALSE(sees("quedin"));
  waitFor("quedin");
  EXPECT_FALSE(sees("Panel_15"));

  const std::string hint = textOf("mingzi");
  tap("suiji");
  EXPECT_EQ(textOf("mingzi"), hint) << "the name comes when the dice has rolled";
  // The name arrives some time after the tap, so the test waits for it to differ from the hint.
  ASSERT_TRUE(driver.waitFor([&] { return textOf("mingzi") != hint; }));
  // A name alone does not complete the form, so the message appears and nothing is sent.
  tap("quedin");
  EXPECT_EQ(shownTip(), "信息不完整,请补充完整");
  EXPECT_THAT(sentIds(), IsEmpty());
}

TEST_F(FirstHeroTest, ARefusedNameKeepsTheRestOfTheForm) {
  usePracticeServer();
  fillIn("青石!");
  tap("nv");
  tap("quedin");
  waitFor("toastText");
  EXPECT_EQ(shownTip(), "昵称中不能含符号字符(青石!)");

  tap("mingzi");
  // Removes only the refused sign, so the second form carries the rest of the name as it was
  // typed.
  key("Backspace");
  tap("nv");
  tap("quedin");
  const auto forms = sent<FoundFamily>();
  ASSERT_EQ(forms.size(), 2u);
  EXPECT_EQ(forms[1].familyName, "青石");
  EXPECT_EQ(forms[1].sex, 2);
  EXPECT_EQ(forms[1].avatars.size(), 4u);
  // Everything the player did not touch, such as the random choices, has to be the same in both
  // forms.
  EXPECT_EQ(std::tie(forms[1].heroName, forms[1].avatars, forms[1].huizhangID),
            std::tie(forms[0].heroName, forms[0].avatars, forms[0].huizhangID));
}

TEST_F(FirstHeroTest, OnceFoundedAnotherConfirmationAsksOnlyForTheMap) {
  fillIn("青石");
  tap("quedin");
  server(FoundFamilyResult{RoleReNameResult::Success, "青石家", 2, 1234});
  EXPECT_EQ(playerdata.roleInfo.nickName, "青石家");
  // The family exists by now and only the entry into the map has failed. Confirming again must not
  // found it a second time.
  server(EnterMapReply{EnterNewMapResult::Refused});
  tap("quedin");
  EXPECT_THAT(sentIds(), ElementsAre(FoundFamily::id, EnterMap::id, EnterMap::id));
  EXPECT_EQ(lastSent<EnterMap>().mapID, STUDY_GATE_ID);
  EXPECT_EQ(playerdata.bootInfo(1), 1);
}

/// The family is at level 12. Levels 9 and 10 have their first rewards claimed, 11 has none.
class FamilyPageTest : public HubTest {
 protected:
  void openPage(std::string_view tab = {}) {
    open(HubPlace::FamilyPage);
    if (!tab.empty()) tap(tab);
  }
  /// The rewards of a row that are ticked, from 1.
  std::vector<int> ticks(int row) {
    std::vector<int> ticked;
    for (int place = 1; place <= 3; ++place)
      if (sees(concat("neirong/", row, "/jiangli", place, "/duigou"))) ticked.push_back(place);
    return ticked;
  }
};

TEST_F(FamilyPageTest, AFirstClaimTicksEveryFirstRewardAndTheSecondNeedsThePrivilege) {
  usePracticeServer();
  openPage();
  // A page has five rows, so page 3 begins with level 11. Row 1 is level 11 and row 2 is level 12.
  EXPECT_EQ(textOf("yema"), "3/16");
  tap("neirong/2/lingqu");
  EXPECT_THAT(sent<ClaimFamilyRoad>(), IsEmpty()) << "the family has not left level 12 behind";

  tap("neirong/1/lingqu");
  waitFor("neirong/1/jixu");
  EXPECT_THAT(ticks(1), ElementsAre(1, 2));
  waitFor("continue");
  tapBeside();
  // The remaining reward needs the privilege, so this tap sends nothing and the count stays at
  // one.
  tap("neirong/1/jixu");
  EXPECT_EQ(sent<ClaimFamilyRoad>().size(), 1u);

  setEntry(playerdata.roleInfo.payFlags.teuqans, PrivilegeId::FamilyRoad, TequanInfo{1});
  tap("neirong/1/jixu");
  EXPECT_EQ(sent<ClaimFamilyRoad>().size(), 2u);
  // The new state comes before the reply. Level 11 now stands at 2, which ticks all three rewards.
  server(FamilyRoad{{{11, 2}}});
  server(ClaimFamilyRoadResult{ClaimOutcome::Claimed, 11});
  EXPECT_THAT(ticks(1), ElementsAre(1, 2, 3));
}

TEST_F(FamilyPageTest, AReplyActsOnTheRowOfItsLevel) {
  openPage();
  tap("neirong/1/lingqu");
  tapAnyway("neirong/1/lingqu");
  EXPECT_EQ(sent<ClaimFamilyRoad>().size(), 1u);
  // The refusal releases the row, so the same reward can be claimed again.
  server(ClaimFamilyRoadResult{ClaimOutcome::NoRoom, 11});
  EXPECT_EQ(shownTip(), "背包空间不足");
  tap("neirong/1/lingqu");
  EXPECT_EQ(sent<ClaimFamilyRoad>().size(), 2u);

  wait(LateReplies::kPastTheShield);
  // Turns the page while the claim is unanswered. The reply for level 11, and those for levels
  // that do not exist, must leave the first row of this page alone.
  tap("you");
  server(FamilyRoad{{{11, 1}}});
  for (const int level : {11, -7, 999}) server(ClaimFamilyRoadResult{ClaimOutcome::Claimed, level});
  EXPECT_TRUE(sees("neirong/1/lingqu"));
  EXPECT_THAT(ticks(1), IsEmpty());
  // Back on its own page, the row shows the claim that was answered in the meantime.
  tap("zuo");
  EXPECT_TRUE(sees("neirong/1/jixu"));
}

TEST_F(FamilyPageTest, TheSpotlightClaimsTheFirstRow) {
  openPage();
  // Marks the guide as not done while the page is already open, which is enough to bring up the
  // spotlight.
  playerdata.setYindaoFlag(14, 0);
  wait(0.5);
  tap("zhiyinXiangying");
  EXPECT_TRUE(tutorial::isDone(14));
  EXPECT_EQ(lastSent<ClaimFamilyRoad>().level, 11);
}

TEST_F(FamilyPageTest, ARefusedRenameStillTakesTheBadge) {
  usePracticeServer();
  openPage("biaoqian2");
  EXPECT_EQ(textOf("jibaitxt"), "312");
  EXPECT_FALSE(sees("quedin"));
  tap("ziliao/huizhang/1");
  tap("huizhangList/3");
  EXPECT_FALSE(sees("quedin")) << "that is the family's own badge";
  tap("huizhangList/5");
  tap("bianji");
  // Seven characters are one too many. The name falls back to the old one, but the badge chosen
  // before it is kept.
  type("mingzi", "一二三四五六七");
  tap("quedin");
  waitFor("mingzi1");
  EXPECT_EQ(shownTip(), "昵称太长不能超过6个汉字(一二三四五六七)");
  EXPECT_EQ(textOf("mingzi1"), "林海");
  EXPECT_EQ(playerdata.roleInfo.huizhangID, 5);

  // Saving the unchanged name sends the old one, so nothing of the refused text is left in the
  // field.
  tap("bianji");
  tap("quedin");
  EXPECT_EQ(lastSent<SaveFamilyName>().name, "林海");
  waitFor("mingzi1");
  tap("bianji");
  type("mingzi", "青石");
  tap("quedin");
  waitFor("mingzi1");
  EXPECT_EQ(textOf("mingzi1"), "青石");
}

TEST_F(FamilyPageTest, ACodeIsRedeemedOnce) {
  usePracticeServer();
  openPage("biaoqian3");
  // The gems are compared with their number before the code, and the second try ends in a message
  // instead of another 100.
  const auto gemsBefore = gems();
  type("duihuanma", "welcome");
  tap("quedin_0");
  waitFor("continue");
  EXPECT_EQ(gems(), gemsBefore + 100);
  tapBeside();
  tap("quedin_0");
  waitFor("toastText");
  EXPECT_EQ(shownTip(), "兑换码无效");
  tap("bianji_0");
  EXPECT_EQ(textOf("duihuanma"), "输入兑换码");
}

using StartingSkillTest = GameTest;

TEST_F(StartingSkillTest, OnlyAnOrdinarySkillHasStarsAndTakesATap) {
  showCell<InitTianfuUnit>(301, 2);
  tap("cell");
  EXPECT_TRUE(sees("xing2") && sees("xuankuang"));
  EXPECT_FALSE(sees("mingtxt"));

  const Node& profession = showCell<InitTianfuUnit>(201, 2);
  // Tapped by its position, and the tap must neither select the cell nor show stars.
  driver.tap(profession.position());
  EXPECT_FALSE(sees("xing2") || sees("xuankuang"));
}

}  // namespace
