/*
 * Opens the ranking boards and checks paging, blank rows, profiles and the matching of replies to
 * dialogs. The first test feeds one hand-made reply and the second uses the practice server. The
 * last keeps several requests open at once, since the hall board and the ladder wait for the same
 * kind of message and only the order of the replies tells them apart.
 */
#include "app/Dlgs/Ranks/RankDlg.h"

#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Arena/RankPvPDlg.h"
#include "app/Network/messages/Family.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

using RankDlgTest = GameTest;

TEST_F(RankDlgTest, PlacesCountByPositionAcrossBlankRowsAndPages) {
  openAndWait<RankDlg>(RankDlg::Board::Level);
  tap("caifu");
  FamilyRanks reply{.ownerLevelRankInfo = {.roleID = 2, .roleLevel = 12},
                    .ownerMoneyRankInfo = {.totoalMoney = 1234}};
  // Entry 3 is left blank. Its row shows no name, but it still takes up a place, so the row below
  // reads 4. Six rows fill a page, so entry 13 stands alone on page 3.
  for (uint32_t place = 1; place <= 13; ++place)
    reply.levelRanks.push_back({place, place == 3 ? 0 : 1, concat("第", place), 40});
  server(reply);
  EXPECT_EQ(textOf("shuzhi1"), "等级:40") << "a tab tapped before the reply is not chosen";
  EXPECT_TRUE(sees("dengji2") && !sees("dengji3") && sees("dengji2_0") && !sees("zuo"));
  EXPECT_EQ(textOf("mingzi3"), "");
  EXPECT_EQ(textOf("tengjiTXT4"), "4");

  tap("you");
  tap("you");
  EXPECT_EQ(textOf("shuzhi8_23"), "3/3");
  EXPECT_EQ(textOf("mingzi1"), "第13家族");
  EXPECT_TRUE(!sees("dengji1") && !sees("you") && textOf("mingzi2").empty());

  tap("caifu");
  // The reply has no rows for this board, so the page count is 0 while the page shown stays at 1.
  EXPECT_EQ(textOf("shuzhi8_23"), "1/0");
  EXPECT_EQ(textOf("shuzhi8"), "1.23K");
  EXPECT_TRUE(sees("tengjiTXT9") && !sees("dengji2_0") && !sees("jingbu_6") && !sees("zuo"));
}

TEST_F(RankDlgTest, ABadgeOpensTheProfileButNotOnTheHallBoard) {
  usePracticeServer();
  openAndWait<RankDlg>(RankDlg::Board::Tower);
  EXPECT_EQ(textOf("shuzhi1"), "30层");
  EXPECT_FALSE(sees("caifu"));
  tapAndWait("huizhang1");
  EXPECT_EQ(textOf("mingzi1"), "长孙");
  EXPECT_EQ(textOf("miaoxiantxt"), "297");
  EXPECT_TRUE(sees("zisi3/mingzitxt"));
  tap("fanhui");
  tap("fanhui");

  openAndWait<RankDlg>(RankDlg::Board::Hall);
  EXPECT_EQ(textOf("shuzhi1"), "战力20475");
  tap("huizhang1");
  EXPECT_EQ(openDialogs(), 1);
}

TEST_F(RankDlgTest, TheLadderAndTheHallBoardTakeOnlyTheirOwnAnswers) {
  const auto answer = [](uint32_t place, std::string name) {
    return HallRanks{{{1, 1, std::move(name)}}, {.roleID = place}};
  };
  // This request is never answered while its board is open. Answer 7 must therefore be dropped, 8
  // belongs to the ladder and 9 to the new board, in the order in which they were asked for.
  openAndWait<RankDlg>(RankDlg::Board::Hall).close();
  openDlg<RankPvPDlg>(Shade::None);
  openAndWait<RankDlg>(RankDlg::Board::Hall);

  server(answer(7, "已关"));
  EXPECT_FALSE(herodatamgr.rankInfo);
  server(answer(8, "竞技"));
  EXPECT_EQ(textOf("paihangbang/mingzi1"), "");
  server(answer(9, "元老"));
  EXPECT_EQ(textOf("paihangbang/mingzi1"), "元老家族");
  EXPECT_EQ(textOf("rongyaoUI/mingzi1"), "竞技家族");
  // Only the ladder's answer is kept in herodatamgr; the hall board must not replace it with place
  // 9.
  EXPECT_EQ(herodatamgr.rankInfo->roleID, 8u);
}

}  // namespace
