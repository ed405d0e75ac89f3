/*
 * Plays the hub against the practice server and checks what stays on screen when a record changes
 * late. Many tests share one path: hold the replies back with LateReplies, tap a claim, wait past
 * the shield, move on to another dialog or page, then let the replies in through answer() and read
 * the widgets. The others change the server's account with order() while a page is open. Whatever
 * a page needs to load has to happen before LateReplies is created, or its replies are held as
 * well.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Data/Claims.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/Tasks.h"
#include "practice/Server.h"
#include "tests/Main/HubTest.h"

using namespace app;
using enum HubArea;

namespace {

using Taps = std::vector<std::string_view>;

constexpr int kDailyEnhancements = 3004;  // asks for two
constexpr int kDailyGift = 3008;

/// What the hub and its dialogs show after a change that came while they were open.
class HubDisplayTest : public HubTest {
 public:
  HubDisplayTest() {
    usePracticeServer();
    order("progress 12");
  }

  /// All other tasks are claimed, and no chest is due.
  void leaveOneTask(const TaskInfo& left) {
    // A reference into the server's own account: the edits below change what the server will
    // check, and sending the same record at the end brings the client to the same state.
    TaskRecord& tasks = account().tasks;
    for (auto& [id, task] : tasks.tasklist) task.isGotAward = 1;
    // Written after the loop, which would otherwise mark this task as claimed too.
    tasks.tasklist[left.taskid] = left;
    tasks.weekGrade = 0;
    server(tasks);
  }
  void leaveTrialTrack() { leaveOneTask({kDailyEnhancements}); }
  void leaveOneAchievement() {
    // The whole map is replaced, so no second achievement can keep the badge lit after the claim.
    account().achievements.achievementMap = {{2, {.id = 2, .curNum = 19}}};
    order("achievement 2 1");
  }
  void leaveOneToken() {
    // Takes away exactly the balance, so 500 gems give the line "gems -500". Gems light the same
    // badge as the token does and would keep it lit after the draw.
    order(concat("gems ", -gems()));
    order("item 25 -999");
    order("item 25 1");
  }

 protected:
  practice::Account& account() { return *session.server().playing()->account; }
};

/// The last thing that can be claimed behind a badge.
struct LastClaim {
  // Becomes the suffix of the test's name, so it may hold only letters, digits and underscores,
  // and no two cases may share it.
  std::string_view name;
  // Null where the practice account already has something to claim; the test checks for that
  // before the call.
  void (HubDisplayTest::*prepare)();
  HubPlace place;
  // The taps in before still get their replies, those in claim have them held back, and those in
  // leave are made while the answer is outstanding.
  Taps before, claim, leave;
  HubWidget badge;
};

class LastClaimTest : public HubDisplayTest, public testing::WithParamInterface<LastClaim> {};

TEST_P(LastClaimTest, PutsTheBadgeOutThoughTheAnswerComesAfterItsDialogHasClosed) {
  const LastClaim& last = GetParam();
  if (last.prepare) (this->*last.prepare)();
  open(last.place);
  play(last.before);
  // Without this the last check would also pass for a badge that had never been lit.
  ASSERT_TRUE(isLit(last.badge));
  LateReplies late;
  play(last.claim);
  wait(LateReplies::kPastTheShield);
  play(last.leave);
  // The tap alone must not put the badge out; only the server's answer settles the claim.
  EXPECT_TRUE(isLit(last.badge));
  answer(late);
  EXPECT_FALSE(isLit(last.badge));
}

// clang-format off
INSTANTIATE_TEST_SUITE_P(Hub, LastClaimTest, testing::Values(
    LastClaim{"Gift", {}, HubPlace::MallGifts, {"shangcheng2/yueka", "linqu1", "gongxihuode3UI", "shangcheng2/libao"},
              {"r1"}, {"shangcheng2/fanhui"}, {TopBar, "tishi1_0_01"}},
    LastClaim{"Draw", &HubDisplayTest::leaveOneToken, HubPlace::MallDraws, {"biaoqian7"},
              {"xunbao1"}, {"shangcheng2/fanhui"}, {Territory, "tishi3_0"}},
    LastClaim{"Achievement", &HubDisplayTest::leaveOneAchievement, HubPlace::Achievements, {},
              {"Panel_2/1/lingqu"}, {"chengjiuUI/fanhui"}, {TopBar, "tishi1_0_0_0_0_1_0"}},
    LastClaim{"TrialTrack", &HubDisplayTest::leaveTrialTrack, HubPlace::TrialTrack, {},
              {"yijian"}, {"renwuUI/fanhui"}, {TopBar, "tishi1_0_0"}},
    LastClaim{"Mail", {}, HubPlace::Mail, {}, {"linqu"}, {"fanhui", "renwu"}, {TopBar, "tishi34"}}),
    [](const auto& last) { return std::string(last.param.name); });
// clang-format on

TEST_F(HubDisplayTest, TheBadgeOfTasksLightsAfterAnEnhancement) {
  // One of the two enhancements is already done, so the one made below brings the count from 1 to
  // 2 and makes the task claimable.
  leaveOneTask({kDailyEnhancements, 1});
  playerdata.hasTrackRecord = false;
  open(HubPlace::HeroSheet);
  play({"xiezi", "qianghua", "tianchong"});
  LateReplies late;
  tap("qianghuab");
  wait(LateReplies::kPastTheShield);
  play({"qianghuaUI/fanhui", "fanhui"});
  answer(late);
  EXPECT_TRUE(isLit("tishi1_0_0"));
}

TEST_F(HubDisplayTest, TheHubsFigureChangesAfterAMerge) {
  for (int more = 0; more < 2; ++more) order("piece 21331");
  open(HubPlace::HeroTab);
  // A handle turns false once its node is gone. Comparing it at the end shows that the figure was
  // replaced, which no text on the page would tell.
  const Handle<Node> figure = *hub->view().find({Hero, "juese"})->children().front();
  goOnTo(HubPlace::HeroSheet);
  play({"hechang", "hechengUI/zhuangbeidiban_rongqi/3", "hechengUI/zhuangbeidiban_rongqi/2",
        "hechengUI/zhuangbeidiban_rongqi/3"});
  LateReplies late;
  tap("hechengbt");
  wait(LateReplies::kPastTheShield);
  play({"hechengUI/fanhui", "fanhui"});
  answer(late);
  EXPECT_FALSE(figure) << "it still wears the armour that was merged";
}

// ---- Stamina and gates

TEST_F(HubDisplayTest, AGateOpensAsSoonAsTheFamilyReachesItsLevel) {
  order("progress 22");
  auto& family = account().role.basicInfo;
  family.level = 8;
  // Five points short: with a mainexp of 100 he starts at 95, and the single point ordered next
  // leaves him at level 8. The rise to 9 has to come from the taps below, while the hub is open.
  family.curExp = config.find<MainRow>(8)->mainexp - 5;
  order("exp 1");
  open(HubPlace::AdventureTab);
  tapAndWait("saodang1");
  tapAndWait("saodangUI/likai");
  ASSERT_EQ(playerdata.roleInfo.basicInfo.level, 9);
  EXPECT_TRUE(sees("kaishimaox"));
}

TEST_F(HubDisplayTest, ARefillOfStaminaShowsOnEveryPage) {
  order("stamina -1000");
  open(HubPlace::AdventureTab);
  order("refill");
  EXPECT_EQ(textOf("tilitxt"), "20");
  tapAndWait("jia_1");
  EXPECT_EQ(openDialogs(), 0) << "more is sold only to those who have none";

  // Drained again because the first refill left 20, and the badge must be seen to go from dark to
  // lit while another page is shown.
  order("stamina -1000");
  tap("lingdi");
  EXPECT_FALSE(isLit({TabBar, "tishi1_2_0"}));
  order("refill");
  EXPECT_TRUE(isLit({TabBar, "tishi1_2_0"}));
}

// ---- At midnight

TEST_F(HubDisplayTest, ANewDayReplacesWhatWasClaimableOrUsedUp) {
  order("task 4003 2");
  order("temple 0");
  open(HubPlace::Tasks);
  ASSERT_TRUE(sees("neirong/2/lingqu"));
  order("nextday");
  EXPECT_FALSE(sees("neirong/2/lingqu")) << "today he has only logged in";

  // Ordered a second time, since the new day has just wiped what the first two orders had set up.
  order("task 4003 2");
  order("temple 0");
  open(HubPlace::DailyRealm);
  ASSERT_TRUE(sees("neirong/1/lingqu"));
  order("nextday");
  EXPECT_FALSE(sees("neirong/1/lingqu"));

  order("temple 0");
  open(HubPlace::TrialTemple);
  EXPECT_FALSE(sees("kaishi"));
  order("nextday");
  EXPECT_TRUE(sees("kaishi"));

  open(HubPlace::MallGifts);
  tap("shangcheng2/yueka");
  tap("linqu1");
  dismiss();
  order("nextday");
  tap("linqu1");
  // Counts the claims of the whole test: one before midnight and one after it. A button still
  // marked as used up would leave the count at 1.
  EXPECT_EQ(sent<ClaimMonthCard>().size(), 2u);
}

// ---- Dialogs

TEST_F(HubDisplayTest, TheShopShowsTheGoldThatArrivesWhileItIsOpen) {
  // Brings the gold to 0, so that any other figure in the shop can only come from the achievement
  // claimed below.
  order(concat("gold ", -gold()));
  order("achievement 2 400");
  open(HubPlace::Achievements);
  LateReplies late;
  play({"Panel_2/1/lingqu"});
  wait(LateReplies::kPastTheShield);
  play({"chengjiuUI/fanhui"});
  goOnTo(HubPlace::GoldShop);
  ASSERT_EQ(textOf("shangdianUI/goldTxt_0"), "0");
  answer(late);
  EXPECT_NE(textOf("shangdianUI/goldTxt_0"), "0");
}

TEST_F(HubDisplayTest, TheFundsListTicksTheDayJustClaimed) {
  order("privilege 8");
  open(HubPlace::HeroFund);
  LateReplies late;
  play({"linqu"});
  wait(LateReplies::kPastTheShield);
  play({"gushi"});
  answer(late);
  EXPECT_TRUE(sees("jijinUI2/duigou"));
}

TEST_F(HubDisplayTest, ATaskFollowsProgressThatArrivesWhileTheTasksAreOpen) {
  // The task starts without progress and shows qianwang. Claiming r1 in the mall is what it
  // counts, so the held reply has to turn that button into lingqu.
  leaveOneTask({kDailyGift});
  open(HubPlace::MallGifts);
  LateReplies late;
  play({"r1", "shangcheng2/fanhui"});
  goOnTo(HubPlace::Tasks);
  ASSERT_TRUE(sees("neirong/1/qianwang"));
  answer(late);
  EXPECT_TRUE(sees("neirong/1/lingqu"));
}

TEST_F(HubDisplayTest, AnOpenMailFollowsTheClaimOfAll) {
  open(HubPlace::Mail);
  LateReplies late;
  tap("linqu");
  wait(LateReplies::kPastTheShield);
  play({"rongqi/1"});
  ASSERT_TRUE(sees("zhidao"));
  answer(late);
  EXPECT_FALSE(sees("zhidao"));
}

TEST_F(HubDisplayTest, TheTowersLeaderboardShowsTheTower) {
  // The hub is entered before replies are held. After that both boards are asked for, and the
  // answer to the first arrives when the second is already open.
  arrive();
  LateReplies late;
  goOnTo(HubPlace::Leaderboards);
  play({"fanhui"});
  goOnTo(HubPlace::Tower);
  play({"Button_52"});
  answer(late);
  EXPECT_EQ(textOf("shuzhi1"), "30层");
}

TEST_F(HubDisplayTest, TheTutorialClaimsNoUnfinishedTask) {
  // The only task has no progress, and step 13 is pending, so the tutorial meets a list with
  // nothing to claim.
  playerdata.taskInfos = {{3002, {3002, 0, 0}}};
  playerdata.setYindaoFlag(13, 0);
  open(HubPlace::Tasks);
  wait(0.5);
  while (sees("yindaoduihua")) tap("queding");
  wait(0.5);
  tapAnyway("zhiyinXiangying");
  EXPECT_TRUE(sent<ClaimTask>().empty());
}

// ---- The succession

TEST_F(HubDisplayTest, AnHeirIsChosenOnce) {
  order("children");
  arrive();
  wait(0.5);
  // Holds back the answer to the choice, so three moments can be told apart: just after it, when
  // nothing is offered; past the shield and still unanswered, when it is offered again; and after
  // the answer, when it is gone for good.
  LateReplies late;
  play({"zisi6", "xuanze", "chuancheng"});
  wait(0.5);
  play({"main_2UI/juese"});
  EXPECT_FALSE(sees("xuanze")) << "the choice is offered again";
  tapAndWait("maoxian");
  EXPECT_TRUE(shows(Adventure)) << "nobody is asked for";

  wait(LateReplies::kPastTheShield);
  hub->open(HubPlace::HeroSheet);
  EXPECT_TRUE(sees("xuanze")) << "the record may have got lost";
  answer(late);
  EXPECT_FALSE(sees("xuanze")) << "no child waits any more";
}

}  // namespace
