/*
 * Tests the hero sheet as it is opened from the hub: putting pieces on and off, the marks on
 * fitting pieces, paging, refusals and the tutorial step that leads through it. Most tests run on
 * the practice server, whose warehouse starts with twelve pieces, and the cell constants and
 * counts rely on that stock. The others leave requests unanswered and feed the replies themselves,
 * to hold the sheet at a given moment.
 */
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Inventory/HeroInfoDlg.h"
#include "tests/Main/HubTest.h"

using namespace app;

namespace {

// Cells of the first page of "linhai".
constexpr int kWeaponCell = 4;
constexpr int kAccessoryCell = 11;  ///< he wears another one
constexpr int kBackCell = 10;       ///< he wears none

class HeroSheetTest : public HubTest {
 protected:
  void openSheet() {
    usePracticeServer();
    arrive();
    hub->open(HubPlace::HeroSheet);
    // Covers the opening and the arrival of the list; the cells are filled from it.
    wait(0.6);
  }
  static std::string cell(int place, std::string_view widget = "") {
    // Places count from 1: cell(10, "xuankuang") is "zhuangbeidiban_rongqi/10/xuankuang", the
    // frame on the tenth cell.
    return concat("zhuangbeidiban_rongqi/", place, widget.empty() ? "" : "/", widget);
  }
  // Turns the place on the first page into an index, so place 10 is element 9.
  static uint32_t idAt(int place) { return bagdata.getAllEquipGrid().at(place - 1)->onlyID; }
};

TEST_F(HeroSheetTest, APieceIsPutOnAndTakenOffAgain) {
  openSheet();
  // Read before the piece is put on, because afterwards another one may move into its cell.
  const uint32_t piece = idAt(kBackCell);
  EXPECT_EQ(textOf("shuliang"), "12/80");

  tap(cell(kBackCell));
  tap("zhuangbeiUI/zhuangbei");
  wait(0.2);
  EXPECT_EQ(lastSent<EquipItem>().onlyID, piece);
  // Tells the server where the piece was chosen: 2 from this sheet, 1 from the pack during a run.
  EXPECT_EQ(lastSent<EquipItem>().source, 2);
  // One fewer, since the slot was empty and nothing came back in exchange.
  EXPECT_EQ(textOf("shuliang"), "11/80");

  tap("wuqi");
  tap("xiexia");
  wait(0.2);
  EXPECT_EQ(lastSent<UnequipItem>().onlyID, piece);
  EXPECT_EQ(textOf("shuliang"), "12/80");
}

TEST_F(HeroSheetTest, ASlotHighlightsThePiecesThatFitUntilAnotherIsTapped) {
  openSheet();
  tap("wuqi");
  EXPECT_TRUE(sees("youzhuangbei"));
  EXPECT_TRUE(sees(cell(kBackCell, "xuankuang")));
  EXPECT_FALSE(sees(cell(kWeaponCell, "xuankuang")));

  // Choosing a piece ends the search for the empty slot, so the marks on other cells must go with
  // its panel.
  tap(cell(kAccessoryCell));
  EXPECT_TRUE(sees("tihuan"));
  EXPECT_FALSE(sees("youzhuangbei"));
  EXPECT_FALSE(sees(cell(kBackCell, "xuankuang")));

  tap("quxiao");
  EXPECT_FALSE(sees(cell(kAccessoryCell, "xuankuang")));
}

TEST_F(HeroSheetTest, TheMarksForAnEmptySlotStayUntilItIsFilled) {
  openSheet();
  tap("wuqi");
  // The new piece causes the cells to be redrawn, and the marks have to survive that.
  order("piece 21131 1");
  EXPECT_TRUE(sees("youzhuangbei") && sees(cell(kBackCell, "xuankuang")));
  tapAndWait("chuanzhuang");
  EXPECT_FALSE(sees("youzhuangbei") || sees(cell(kBackCell, "xuankuang")));
}

TEST_F(HeroSheetTest, WearingTheOnlyPieceOfTheLastPageTurnsBackAndUnequippingBringsTheArrow) {
  // The twelve pieces become 12 + 3 + 1 = 16. A page has 15 cells, so the second page holds a
  // single one.
  order("item 21113 3");
  order("item 21511 1");
  openSheet();
  tap("you");
  tap(cell(1));
  tap("zhuangbeiUI/zhuangbei");
  wait(0.2);
  // Fifteen are left and fit on one page: the sheet has turned back to a full first page and shows
  // no arrows.
  EXPECT_TRUE(sees(cell(15, "tupian")));
  EXPECT_FALSE(sees("zuo") || sees("you"));

  tap("wuqi");
  tap("xiexia");
  wait(0.2);
  EXPECT_TRUE(sees("you"));
}

TEST_F(HeroSheetTest, IsRedrawnWhenTheWorkshopCloses) {
  openSheet();
  tap(cell(1));
  tap("qianghua");
  wait(0.5);
  // Added while the workshop covers the sheet, so 12 must read 13 once it is closed.
  order("item 21113 1");
  tap("fanhui");
  EXPECT_EQ(textOf("shuliang"), "13/80");
}

TEST_F(HeroSheetTest, ARefusalShowsItsTipAndAFullWarehouseEndsTheSheet) {
  openSheet();
  answer(EquipItem{}, {EquipOutcome::WrongProfession});
  EXPECT_EQ(shownTip(), "装备类型与职业不匹配");
  answer(UnequipItem{}, {UnequipOutcome::PackFull});
  EXPECT_EQ(shownTip(), "背包空间不足");

  // This case stands last because it closes the sheet. No Back sound is played, as the player did
  // not close it.
  bagdata.bagIsFull = 1;
  answer(UnequipItem{}, {UnequipOutcome::WarehouseFull});
  EXPECT_FALSE(holds<HeroInfoDlg>());
  EXPECT_TRUE(sees("tishi2UI"));
  EXPECT_EQ(timesPlayed(SoundId::Back), 0);
}

TEST_F(HeroSheetTest, TheOneKeyButtonComesBackOnlyWithASuccess) {
  arrive();
  hub->open(HubPlace::HeroSheet);
  tap("chuanzhuang");
  // A failure leaves the button off, so the next tap sends nothing and the count stays 1.
  server(EquipBestResult{1});
  tapAnyway("chuanzhuang");
  EXPECT_EQ(sent<EquipBest>().size(), 1u);
  answer(EquipBest{}, {0});
  // Clears the count, so the 1 below stands for a new request.
  forgetHistory();
  tap("chuanzhuang");
  EXPECT_EQ(sent<EquipBest>().size(), 1u);
}

TEST_F(HeroSheetTest, TheTutorialWaitsForTheListAndLeadsToEnhancing) {
  playerdata.setYindaoFlag(37, 0);
  arrive();
  const auto openSheet = [this] { hub->open(HubPlace::HeroSheet); };
  // The target is an area of the screen, not a widget; its centre is 300 + 50, 700 + 50, the point
  // tapped below.
  tutorial::resume(*hub, 37, {{Rect{{300, 700}, {100, 100}}, openSheet}}, {});
  wait(0.1);
  driver.tap(Vec2{350, 750});
  wait(2);
  ASSERT_TRUE(holds<HeroInfoDlg>());
  EXPECT_FALSE(sees("yindaoheidi"));

  // A full update without any pieces still counts as the list having come, and the waiting step
  // goes on.
  server(WarehouseChanged{.isAllUpdate = 1, .props = {}});
  wait(0.5);
  tap("zhiyinXiangying");
  wait(0.5);
  EXPECT_TRUE(sees("qianghua"));
  tapAndWait("zhiyinXiangying");
  EXPECT_TRUE(tutorial::isDone(37));
  EXPECT_FALSE(sees("zhuangbeiUI"));
  EXPECT_EQ(openDialogs(), 2);
}

}  // namespace
