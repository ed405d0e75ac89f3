/*
 * Claims days on the sign-in page and checks the reward pop-up, the marks on the rows and the
 * hub's badge. The first test runs against the practice server; the others supply replies
 * themselves to control refusals and the order of messages.
 */
#include "app/Dlgs/Tasks/QiandaoDlg.h"
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::SizeIs;

namespace {

class SignInTest : public HubTest {
 protected:
  void openDays() {
    open(HubPlace::SignIn);
    tap("yuekaUI/qiandao");
  }
};

TEST_F(SignInTest, OneDayIsClaimedEachDay) {
  usePracticeServer();
  for (const std::string day : {"neirong1/4", "neirong1/5"}) {
    openDays();
    EXPECT_TRUE(isLit("tishi1_0_0_11"));
    tap(day + "/lingqu");
    dismiss();
    EXPECT_TRUE(sees(day + "/yilinqu"));
    EXPECT_TRUE(sees("neirong1/6/w"));
    tap("yuekaUI/fanhui");
    EXPECT_TRUE(holds<QiandaoDlg>());
    tap("yuekaUI/fanhui");
    EXPECT_FALSE(isLit("tishi1_0_0_11"));
    order("nextday");
  }
  expectSameHoldings(session.server());
}

TEST_F(SignInTest, ARefusalAllowsAnotherTry) {
  openDays();
  tap("neirong1/4/lingqu");
  wait(LateReplies::kPastTheShield);
  tap("neirong1/4/lingqu");
  server(ClaimSignInDayResult{ClaimOutcome::NoRoom, 4});
  EXPECT_EQ(shownTip(), "背包空间不足");
  tap("neirong1/4/lingqu");
  // The first and the third tap: the second came while the first was unanswered.
  EXPECT_THAT(sent<ClaimSignInDay>(), SizeIs(2));
  server(ClaimSignInDayResult{ClaimOutcome::NoRoom, 4});
  tap("yuekaUI/richang");
  EXPECT_EQ(shownTip(), "暂未开放");
}

TEST_F(SignInTest, PushedRewardsAreShownOnceAlsoForADayWithoutARow) {
  openDays();
  // The rewards come ahead of the reply and are kept for it. The reply for day 99 uses them up, so
  // the one for day 4 shows no grid.
  server(SignInRewards{{{2, 30}}});
  answer(ClaimSignInDay{99}, {ClaimOutcome::Claimed, 99});
  dismiss();
  answer(ClaimSignInDay{4}, {ClaimOutcome::Claimed, 4});
  EXPECT_FALSE(sees(kRewardGrid));
}

}  // namespace
