/*
 * Reads, claims and deletes mails in the box opened from the hub, and checks the rows, the rewards
 * and the requests sent. Without the practice server requests stay unanswered, which shows what
 * the client does by itself; with it, the holdings of both sides are compared at the end. The box
 * starts with two mails, so one added by an order stands on row 3.
 */
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

class MailTest : public HubTest {
 protected:
  void read(int row) { tapAndWait("rongqi/" + std::to_string(row)); }
};

TEST_F(MailTest, UnopenedMailsStandFirstAndReadingMovesNone) {
  order("mail <div>新</div>");
  open(HubPlace::Mail);
  EXPECT_EQ(textOf("rongqi/3/biaoti"), "<div>新</div>");
  EXPECT_EQ(textOf("rongqi/3/tianshu2"), "7天后删除");
  // Both openings send a mark, as nothing answers the first, and the mail keeps its row after
  // being read.
  for (int times = 0; times < 2; ++times) {
    read(3);
    EXPECT_FALSE(sees("zhidao"));
    tap("youjianUI4/fanhui");
  }
  EXPECT_THAT(sent<MarkMailRead>(), SizeIs(2));
  EXPECT_TRUE(sees("rongqi/3/Image_2"));
}

TEST_F(MailTest, ClaimingAndDeletingEmptiesTheBox) {
  usePracticeServer();
  const int64_t gemsBefore = gems();
  open(HubPlace::Mail);
  read(1);
  tap("zhidao");
  dismiss();
  // The claim already counts as reading, so no separate mark is sent for this mail.
  EXPECT_THAT(sent<MarkMailRead>(), IsEmpty());
  read(1);
  EXPECT_TRUE(sees("youjianUI4/yilinqu"));
  tap("youjianUI4/fanhui");

  tap("linqu");
  dismiss();
  EXPECT_TRUE(sees("rongqi/2/Image_2"));
  read(2);
  EXPECT_TRUE(sees("youjianUI4/yilinqu"));
  tap("youjianUI4/fanhui");
  EXPECT_EQ(gems(), gemsBefore + 60);
  tap("shanchu");
  waitFor("kong");
  tap("youjianUI1/fanhui");
  EXPECT_FALSE(isLit("tishi34"));
  expectSameHoldings(session.server());
}

TEST_F(MailTest, ClaimingEverythingReadsNoLetter) {
  usePracticeServer();
  order("mail hello");
  open(HubPlace::Mail);
  tap("linqu");
  dismiss();
  EXPECT_TRUE(sees("rongqi/3/Image_1"));
  tapAndWait("shanchu");
  // The two claimed mails are deleted, and the unread one moves up from row 3 to row 1.
  EXPECT_EQ(textOf("rongqi/1/biaoti"), "hello");
}

TEST_F(MailTest, AttachmentsWithoutRoomStay) {
  usePracticeServer();
  order("attach 21122 200");
  open(HubPlace::Mail);
  read(3);
  tap("zhidao");
  // Neither the claim nor the deletion may remove a mail whose 200 pieces do not fit into the bag.
  wait(0.1);
  EXPECT_EQ(shownTip(), "背包空间不足");
  tap("shanchu");
  wait(0.1);
  read(3);
  EXPECT_TRUE(sees("zhidao"));
}

TEST_F(MailTest, AClaimThatMustWaitForAnotherStillCountsAsReading) {
  order("attach 1001 1");
  open(HubPlace::Mail);
  // The claim on row 1 is never answered, so the one on row 3 is not sent. That mail has still
  // been opened and gets a mark: one request of each kind.
  for (const int row : {1, 3}) {
    read(row);
    tap("zhidao");
    wait(LateReplies::kPastTheShield);
  }
  EXPECT_THAT(sent<ClaimMail>(), SizeIs(1));
  EXPECT_THAT(sent<MarkMailRead>(), SizeIs(1));
}

TEST_F(MailTest, PushedRewardsAreShownOnce) {
  open(HubPlace::Mail);
  server(ClaimedItems{{{2, 60}}});
  answer(ClaimAllMails{}, {GiftOutcome::Claimed});
  dismiss();
  // The pushed items were shown with the first answer. A later claim without new items must not
  // show them again.
  answer(ClaimMail{77}, {GiftOutcome::Claimed, std::make_shared<MailInfo>(MailInfo{.mailID = 77})});
  EXPECT_FALSE(sees(kRewardGrid));
}

}  // namespace
