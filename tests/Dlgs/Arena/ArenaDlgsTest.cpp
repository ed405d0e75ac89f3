/*
 * Checks the arena's dialogs one by one: the ladder, the rank reward, the choice of an opponent
 * and the screen before the fight. Most replies are sent by hand, so that a test can tap before an
 * answer, after a refusal or while a request is still open. What counts is mainly which messages
 * go out and which do not.
 */
#include <gmock/gmock.h>

#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Arena/RankPvPDlg.h"
#include "app/Dlgs/Arena/VahallaJiangDlg.h"
#include "app/Dlgs/Arena/VahallaMatchDlg.h"
#include "platform/widgets/Widget.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ArenaDlgsTest : public GameTest {
 protected:
  // The view is taken to be the ladder's last child, and the hint is whatever hangs under
  // "tishi1_2_0". The cast to a reference throws if that child is not a Widget.
  static bool hintsAtReward(Node& ladder) {
    auto& view = dynamic_cast<Widget&>(*ladder.children().back());
    return !view.widget("tishi1_2_0").children().empty();
  }
};

TEST_F(ArenaDlgsTest, TheLadderWaitsForItsReplyAndHintsOnlyARankedPlayer) {
  Node& ladder = openAndWait<RankPvPDlg>();
  tap("jiangli");
  EXPECT_EQ(openDialogs(), 1);
  // 25 rows make three pages of ten, so the second begins with 11. The reply leaves the player
  // unranked: the reward dialog opens, but a claim sends nothing.
  HallRanks reply{std::vector<HallRankInfo>(25, {.huizhangID = 1})};
  server(reply);
  tapAndWait("jiangli");
  EXPECT_EQ(textOf("mingci"), "未上榜");
  tap("lingqu");
  tap("guanbi");
  EXPECT_FALSE(hintsAtReward(ladder));
  EXPECT_THAT(sent<ClaimRankReward>(), IsEmpty());

  tap("you");
  EXPECT_EQ(textOf("tengjiTXT1"), "11");
  tapAndWait("tiaozhan");
  tap("guanbi");
  EXPECT_EQ(textOf("yema"), "1/3");
  // roleID holds the player's rank here, and a rank is what brings the hint. Claiming the reward
  // takes it away again.
  reply.valRankInfo.roleID = 3;
  server(reply);
  EXPECT_TRUE(hintsAtReward(ladder) && sees("dengji1") && sees("dengji3_2"));

  usePracticeServer();
  tapAndWait("jiangli");
  tapAndWait("lingqu");
  tapBeside();
  tap("guanbi");
  EXPECT_FALSE(hintsAtReward(ladder));
}

TEST_F(ArenaDlgsTest, TheClaimedMarkWaitsForASuccess) {
  herodatamgr.rankInfo = HallRankInfo{.roleID = 5};
  openAndWait<VahallaJiangDlg>();
  EXPECT_EQ(textOf("mingci"), "第 5 名");
  EXPECT_EQ(textOf("mingci2"), "3");
  tap("lingqu");
  // Between tap and reply neither the button nor the mark is shown. A refusal brings the button
  // back, so the second tap can claim.
  EXPECT_TRUE(!sees("lingqu") && !sees("yilingqu"));
  server(ClaimRankRewardResult{1});
  tap("lingqu");
  server(ClaimRankRewardResult{0, {{ItemId::Gold, 5}}});
  EXPECT_TRUE(sees("yilingqu") && sees("dianji"));
}

TEST_F(ArenaDlgsTest, AChallengeNeedsAListAndATryOrATicket) {
  order("arena 0");
  // The order adds its amount, so minus the present count leaves no ticket.
  order(concat("item 26 ", -bagdata.getItemNum(ItemId::ArenaTicket)));
  openAndWait<VahallaMatchDlg>();
  server(OpponentList{{{11, 1}, {12, 0}}});
  EXPECT_EQ(textOf("shuliang1"), "X 1");
  forgetHistory();
  tap("tiaozhan1");
  EXPECT_TRUE(sees("goumai1")) << "the quick purchase";
  EXPECT_THAT(sent<AskOpponentLineup>(), IsEmpty());
  tap("tishi4UI/guanbi");

  order("item 26 1");
  forgetHistory();
  // The list has two opponents, so the third button sends nothing. The second asks for 12. The
  // first is ignored twice: while that request is open, and after the refresh, whose new list has
  // not come.
  tap("tiaozhan3");
  tap("tiaozhan2");
  wait(LateReplies::kPastTheShield);
  tap("tiaozhan1");  // while the first challenge is unanswered
  tap("shuaxin");
  tap("tiaozhan1");
  EXPECT_THAT(sentIds(), ElementsAre(AskOpponentLineup::id, AskOpponents::id));
  EXPECT_EQ(lastSent<AskOpponentLineup>().roleID, 12u);
}

TEST_F(ArenaDlgsTest, ThePreFightScreenKeepsItsOpponentAndStaysWithoutAFight) {
  openAndWait<VahallaMatchDlg>();
  server(OpponentList{{{11, 1}}});
  tap("tiaozhan1");
  server(OpponentLineup{{.nickName = "甲", .zhenxing = 3}});
  // A second lineup must not replace the opponent already on the screen.
  server(OpponentLineup{{.nickName = "乙", .zhenxing = 1}});
  wait(0.3);
  EXPECT_EQ(herodatamgr.EmenyInfo->vahallaInfo.nickName, "甲");
  EXPECT_TRUE(sees("kezhi") && !sees("beikezhi") && sees("shizi_0"));
  LineupsChanged lineups{herodatamgr.vahallaInfo, {}, herodatamgr.vahallaOwnGroup};
  lineups.vahallaInfo.zhenxing2 = 4;
  server(lineups);
  EXPECT_TRUE(!sees("kezhi") && sees("beikezhi"));

  tap("kaishi");
  tap("kaishi");
  EXPECT_EQ(sent<StartArenaFight>().size(), 1u) << "a double tap pays once";
  EXPECT_EQ(lastSent<StartArenaFight>().zhenXingID, 4);
  server(StartArenaFightResult{ArenaOutcome::NoFight});
  tap("kaishi");
  server(StartArenaFightResult{ArenaOutcome::NoFight});
  // With nobody in the lineup the start button sends nothing, so the count stays at 2.
  lineups.valhallaOwnGroup.clear();
  server(lineups);
  tap("kaishi");
  EXPECT_EQ(sent<StartArenaFight>().size(), 2u);

  tap("fanhui");
  // Comes after the screen was left, and so must not start a fight.
  server(StartArenaFightResult{ArenaOutcome::Won});
  EXPECT_EQ(playerdata.BattlePVP, 0);
}

TEST_F(ArenaDlgsTest, AFightTakesATicketWhenNoFreeTryIsLeft) {
  usePracticeServer();
  order("arena 0");
  order("item 26 1");
  const int tickets = bagdata.getItemNum(ItemId::ArenaTicket);
  openAndWait<VahallaMatchDlg>();
  tapAndWait("tiaozhan4");
  tap("kaishi");
  waitFor("log");
  EXPECT_EQ(bagdata.getItemNum(ItemId::ArenaTicket), tickets - 1);
}

}  // namespace
