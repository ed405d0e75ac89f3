/*
 * Checks how the achievement page turns the player's records into rows, and what a claim does to
 * the row, the gold and the hub's badge. Tests that need particular records set them before
 * open(), and replies come either from the practice server or from the test itself.
 */
#include "app/Data/PlayerData.h"
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"

using namespace app;
using testing::SizeIs;

namespace {

using AchievementsTest = HubTest;

TEST_F(AchievementsTest, RowsShowTheCurrentTierWhateverTheServerSends) {
  // The last record can be claimed and so gets the first row. The unknown id 99 gets none, and a
  // tier of -7 still yields a row, at 0/10.
  playerdata.achievementInfos = {{1, 2, 640}, {99, 0, 5}, {3, 5, 203}, {4, -7, 0}, {2, 0, 25}};
  open(HubPlace::Achievements);
  EXPECT_EQ(textOf("z1"), "1/1");
  EXPECT_TRUE(sees("Panel_2/1/lingqu"));
  EXPECT_EQ(textOf("Panel_2/2/shuoming"), "敲掉1000堵墙");
  EXPECT_EQ(textOf("Panel_2/2/jishu"), "640/1000");
  EXPECT_EQ(textOf("Panel_2/2/jinbishu"), "2000");
  EXPECT_TRUE(sees("Panel_2/3/dacheng"));
  EXPECT_FALSE(sees("Panel_2/3/jinbi2"));
  EXPECT_EQ(textOf("Panel_2/4/jishu"), "0/10");
}

TEST_F(AchievementsTest, ClaimingEveryTierPutsTheHubsBadgeOut) {
  usePracticeServer();
  order("achievement 2 400");
  const int64_t goldBefore = gold();
  open(HubPlace::Achievements);
  EXPECT_TRUE(isLit("tishi1_0_0_0_0_1_0"));
  for (const auto* row : {"Panel_2/1/lingqu", "Panel_2/2/lingqu", "Panel_2/3/lingqu"}) {
    // A claimed row moves on to its next tier, which may be claimable at once, so each row is
    // tapped until its button is gone.
    while (sees(row)) {
      tap(row);
      dismiss(kSingleReward);
    }
  }
  EXPECT_EQ(textOf("Panel_2/1/jishu"), "587/2000");
  EXPECT_EQ(gold() - goldBefore, 800 + 2000);
  tap("chengjiuUI/fanhui");
  EXPECT_FALSE(isLit("tishi1_0_0_0_0_1_0"));
  expectSameHoldings(session.server());
}

TEST_F(AchievementsTest, AClaimOutlivesItsPage) {
  open(HubPlace::Achievements);
  usePracticeServer();
  LateReplies late;
  tap("Panel_2/1/lingqu");
  wait(LateReplies::kPastTheShield);
  tap("you");
  tap("zuo");
  tap("Panel_2/2/lingqu");
  tap("you");
  // The first claim is still unanswered, so the tap on the second row is not sent, even after the
  // page was turned away and back.
  EXPECT_THAT(sent<ClaimAchievement>(), SizeIs(1));
  answer(late);
  EXPECT_EQ(textOf("gongxihuodeUI/shuliangTxt"), "800");
}

TEST_F(AchievementsTest, TheRewardIsThatOfTheRowAlsoIfTheRecordFollowsTheReply) {
  playerdata.achievementInfos = {{2, 1, 400}};
  open(HubPlace::Achievements);
  // Read before the claim, since the reply comes without a new record and the pop-up must still
  // name this amount.
  const std::string promised = textOf("Panel_2/1/jinbishu");
  tap("Panel_2/1/lingqu");
  server(ClaimAchievementResult{ClaimOutcome::Claimed});
  EXPECT_EQ(textOf("gongxihuodeUI/shuliangTxt"), promised);
}

TEST_F(AchievementsTest, ARefusedRowStaysWithoutItsButton) {
  open(HubPlace::Achievements);
  tap("Panel_2/1/lingqu");
  server(ClaimAchievementResult{ClaimOutcome::Refused});
  EXPECT_FALSE(sees("Panel_2/1/lingqu"));
  // A refusal ends the wait for an answer, so another row can be claimed.
  tap("Panel_2/2/lingqu");
  EXPECT_THAT(sent<ClaimAchievement>(), SizeIs(2));
}

}  // namespace
