/*
 * Opens the reward pop-ups as children of one dialog node, then taps or drags and counts the
 * children to see what is still open. Single rewards, grids and the pop-ups of a run differ in
 * what they replace, in when they accept a tap and in whether they call back.
 */
#include "app/Dlgs/Items/RewardPopups.h"

#include "app/Common/Constants/ItemIds.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

const RewardItem kGold{ItemId::Gold, 500};

class RewardPopupsTest : public GameTest {
 protected:
  void tapAnywhere() { driver.tap(stage.center()); }
  size_t popups() { return dialog.children().size(); }

  Node& dialog = stage.scene().add<Node>();
};

TEST_F(RewardPopupsTest, ASingleRewardIgnoresTapsWhileItOpens) {
  DisLevBoxItems(kGold, dialog);
  wait(0.15);
  tapAnywhere();
  EXPECT_EQ(textOf("mingtxt"), nameOf(kGold));
  EXPECT_EQ(textOf("shuoming"), descriptionOf(kGold));
  // The tap at 0.15 seconds came too early; by 0.25 the pop-up accepts one and closes.
  wait(0.1);
  tapAnywhere();
  EXPECT_EQ(popups(), 0u);
}

TEST_F(RewardPopupsTest, OnlyAClaimReplacesAnEarlierPopUp) {
  DisMijingItems({kGold}, dialog);
  DisLevBoxItems(kGold, dialog);
  DisLevBoxItems(shardsOf(3, 5), dialog);
  EXPECT_EQ(popups(), 2u);
  EXPECT_EQ(textOf("mingtxt"), "");
  // This one joins the two already open, so two taps leave just the grid.
  DisSingleItems(shardsOf(3, 5), dialog);
  wait(0.3);
  EXPECT_EQ(textOf("mingzitxt"), nameOf(shardsOf(3, 5)));
  tapAnywhere();
  tapAnywhere();
  EXPECT_EQ(popups(), 1u);
  EXPECT_TRUE(sees("neirong")) << "the grid lay below them";
}

TEST_F(RewardPopupsTest, TheGridScrollsWithoutClosingAndClosesAtATapOnACell) {
  std::vector<RewardItem> rewards;
  // The counts start at 2, so cell 20 shows 21.
  for (int count = 2; count <= 21; ++count) rewards.push_back({ItemId::Gold, count});
  DisMijingItems(rewards, dialog, "swept");
  wait(0.1);
  EXPECT_EQ(textOf("miaoshu"), "swept");
  EXPECT_FALSE(sees("neirong/20/mingzitxt"));
  driver.drag(stage.center() - Vec2{0, 200}, stage.center() + Vec2{0, 140});
  wait(1);
  EXPECT_EQ(textOf("neirong/20/shuliangTxt"), "21");
  EXPECT_TRUE(sees("neirong/20/mingzitxt"));
  tap("neirong/18");
  EXPECT_EQ(popups(), 0u);
}

TEST_F(RewardPopupsTest, ThePopUpsOfARunCallBackOnce) {
  int calls = 0;
  showAward(kGold, dialog, [&] { ++calls; });
  tapAnywhere();
  showChestRewards({}, dialog, [&] { ++calls; });
  wait(0.1);
  tapAnywhere();
  // A tap after the chest pop-up has closed must not call back again.
  tapAnywhere();
  EXPECT_EQ(calls, 2);
}

TEST_F(RewardPopupsTest, ARewardCellIsDescribedOverItsDialogAndOutlivesItsRow) {
  dialog.setPosition({100, 200});
  Node& row = dialog.add<Node>();
  row.add<LevelAwardUnit>(kGold).setName("cell");
  tap("cell");
  // The description hangs on the dialog, so it survives the removal of the row.
  row.remove();
  wait(0.3);
  EXPECT_EQ(textOf("mingtxt"), nameOf(kGold));
  tapBeside();
  EXPECT_EQ(popups(), 0u);
}

}  // namespace
