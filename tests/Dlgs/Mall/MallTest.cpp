/*
 * Exercises what the mall sells and gives away: gifts, cards, draws, privileges, funds and the
 * quick purchase. Tests with the practice server follow a purchase through to the holdings, which
 * must match on both sides. The others push replies by hand to see which buttons are locked until
 * an answer comes and which come back after a refusal. Most begin in the hub, whose badges and
 * dialog slot are checked as well.
 */
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Network/messages/Role.h"
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr HubWidget kMallBadge{HubArea::TopBar, "tishi1_0_01"};
constexpr HubWidget kFirstGiftBadge{HubArea::TopBar, "tishi341"};

class MallTest : public HubTest {
 protected:
  // The order adds to the stock, so the difference is sent: with 500 gems, setGems(449) orders
  // "gems -51".
  void setGems(int amount) { order(concat("gems ", amount - gems())); }
};

TEST_F(MallTest, ClaimingGiftsAndCardsPaysAndPutsOutTheHubsBadge) {
  usePracticeServer();
  order("monthcard 2");
  const int64_t before = gems();
  open(HubPlace::MallGifts);
  EXPECT_TRUE(isLit(kMallBadge));

  tap("r1");
  dismiss();
  EXPECT_TRUE(sees("lin1"));
  tap("shangcheng2/yueka");
  EXPECT_EQ(textOf("cishu1"), "18/30");
  EXPECT_EQ(textOf("cishu2"), "30/30");
  for (const auto card : {"linqu1", "linqu2"}) {
    tap(card);
    dismiss();
  }
  tap("shangcheng2/fanhui");

  // The gift and the two cards bring 180 gems together. With nothing left to claim the badge goes
  // out, until the next day brings the gift back.
  EXPECT_EQ(gems(), before + 10 + 50 + 120);
  expectSameHoldings(session.server());
  EXPECT_FALSE(isLit(kMallBadge));

  order("nextday");
  open(HubPlace::MallGifts);
  EXPECT_TRUE(isLit(kMallBadge));
  EXPECT_FALSE(sees("lin1"));
}

TEST_F(MallTest, AGiftCanBeTappedTwiceButACardOnlyAfterItsReply) {
  open(HubPlace::MallGifts);
  tap("r1");
  tap("r1");
  // The gift does not wait for its reply, so both taps are sent. A card is locked by its first tap
  // until a reply arrives, and a refusal unlocks it too.
  EXPECT_EQ(sent<ClaimFreeGift>().size(), 2);
  server(ClaimFreeGiftResult{GiftOutcome::NoRoom});
  EXPECT_EQ(shownTip(), "仓库空间不足");

  tap("shangcheng2/yueka");
  EXPECT_FALSE(sees("linqu2") || sees("jihuo2") || sees("cishu2"));
  tap("linqu1");
  tapAnyway("linqu1");
  EXPECT_EQ(sent<ClaimMonthCard>().size(), 1);
  server(ClaimMonthCardResult{GiftOutcome::Refused});
  tap("linqu1");
  EXPECT_EQ(sent<ClaimMonthCard>().size(), 2);
}

TEST_F(MallTest, ThePrivilegeCheapensTenDrawsWhichFillTheBonusBox) {
  usePracticeServer();
  // Exactly enough for the privilege at 600 and then ten draws at the lower price: 1500 less a
  // tenth is 1350. The price of a single draw stays at 150.
  setGems(600 + 1350);
  order("draws 20");
  open(HubPlace::MallDraws);
  EXPECT_EQ(textOf("shuliang4"), "1500");

  tap("tequanyouhui");
  tap("rongqi/1/kaishi");
  waitFor("gongxihuode3UI");
  EXPECT_EQ(textOf("gongxihuode3UI/miaoshu"), "十连寻宝永久九折");
  dismiss();
  EXPECT_FALSE(sees("rongqi/1/kaishi"));
  tap("shangcheng2/xunbao");
  EXPECT_EQ(textOf("shuliang3"), "150");
  EXPECT_EQ(textOf("shuliang4"), "1350");

  tap("xunbao4");
  waitFor("queding");
  EXPECT_TRUE(sees("weizhi10/tubiao02"));
  tap("queding");
  // The 20 draws from the order and the 10 just made. Claiming the box takes these 30 off again.
  EXPECT_EQ(textOf("shuliang4_0"), "30");
  tap("libao8");
  dismiss();
  EXPECT_EQ(textOf("shuliang4_0"), "0");
  EXPECT_TRUE(sees("libao1"));
  expectSameHoldings(session.server());
}

TEST_F(MallTest, ASecondDrawWaitsUntilTheFirstIsDismissed) {
  open(HubPlace::MallDraws);
  // Three answers arrive in a row, with counts that tell them apart. The first is shown and the
  // other two have to wait their turn.
  for (const int count : {111, 222, 333})
    answer(DrawTreasure{3}, {DrawOutcome::Drawn, {{ItemId::Gold, count}}});
  waitFor("queding");
  EXPECT_EQ(textOf("weizhi11/shuliangTxt"), "111");

  tap("queding");
  EXPECT_FALSE(sees("queding") || sees("xunbao3"));
  wait(1);
  tap("shangcheng2/libao");  // in the middle of the second show
  waitFor("queding");
  wait(3);
  // Changing the tab during the second show skips its result, and the third is shown instead. The
  // chosen tab appears once that one is dismissed.
  EXPECT_EQ(textOf("weizhi11/shuliangTxt"), "333");
  EXPECT_THAT(driver.texts(), Not(HasSubstr("222")));

  tap("queding");
  EXPECT_TRUE(sees("r1"));
  EXPECT_FALSE(sees("huode") || sees("xunbao3"));
}

TEST_F(MallTest, NoDrawIsPaidWhileAnotherIsUnanswered) {
  open(HubPlace::MallDraws);
  tap("xunbao3");
  wait(LateReplies::kPastTheShield);
  // Single and ten draws share one lock, so neither button sends anything until the reply is
  // there. A refusal opens it again.
  for (const auto button : {"xunbao3", "xunbao4"}) tap(button);
  EXPECT_EQ(sent<DrawTreasure>().size(), 1);
  server(DrawTreasureResult{DrawOutcome::LacksTokens});
  tap("xunbao3");
  EXPECT_EQ(sent<DrawTreasure>().size(), 2);
}

TEST_F(MallTest, ARefusedDrawSaysWhatIsLacking) {
  usePracticeServer();
  // One gem short of the 150 that a single draw costs. Item 25 is taken away as well, for the draw
  // paid with coins.
  setGems(149);
  order("item 25 -999");
  open(HubPlace::MallDraws);
  tap("biaoqian7");
  tap("xunbao1");
  wait(0.2);
  EXPECT_EQ(shownTip(), "神秘硬币不足");

  tap("biaoqian8");
  tap("xunbao3");
  waitFor("tishi3UI");
  tap("queding");
  EXPECT_TRUE(sees("r1"));

  tap("shangcheng2/xunbao");
  // Fills the warehouse, so the draw is now refused for lack of room.
  order("item 21131 80");
  tap("xunbao3");
  wait(0.2);
  EXPECT_FALSE(sees("shangcheng3"));
  EXPECT_TRUE(sees("tishi2UI")) << "the hub offers to clear the warehouse";
  // The mall has closed by itself, so the sound of the back button must not be heard.
  EXPECT_EQ(timesPlayed(SoundId::Back), 0);
}

TEST_F(MallTest, PrivilegesAreBoughtOneAtATime) {
  open(HubPlace::MallPrivileges);
  // A reply without a request must not show a reward.
  server(BuyPrivilegeResult{PrivilegeOutcome::Bought, {{ItemId::Gold, 1}}});
  EXPECT_FALSE(sees("gongxihuode3UI")) << "nothing was asked for";

  tap("rongqi/1/kaishi");
  wait(LateReplies::kPastTheShield);
  tap("rongqi/3/kaishi");
  // The lock covers all privileges: while the first is unanswered, the third cannot be bought
  // either.
  EXPECT_EQ(sent<BuyPrivilege>().size(), 1);
  server(BuyPrivilegeResult{PrivilegeOutcome::LacksGems});
  EXPECT_EQ(shownTip(), "宝石不足");
  tap("rongqi/3/kaishi");
  EXPECT_EQ(lastSent<BuyPrivilege>().tequanID, 3);

  server(BuyPrivilegeResult{PrivilegeOutcome::LacksGems});
  order("privilege 5");
  dismiss();
  EXPECT_FALSE(sees("rongqi/5/kaishi"));
}

TEST_F(MallTest, TheQuickPurchaseBuysWithExactlyThePriceAndElseOpensTheMall) {
  usePracticeServer();
  // One gem below the price of ten, which is 450. The tap then opens the mall and sends nothing,
  // while with exactly 450 it buys and leaves 0.
  setGems(449);
  const int before = bagdata.getItemNum(ItemId::Revive);
  openDlg<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Revive);
  tap("goumai2");
  EXPECT_TRUE(sent<QuickBuyItem>().empty());
  tap("shangcheng2/fanhui");

  setGems(450);
  tap("goumai2");
  wait(0.2);
  EXPECT_EQ(bagdata.getItemNum(ItemId::Revive), before + 10);
  EXPECT_EQ(shownTip(), "购买道具成功");
  EXPECT_EQ(gems(), 0);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(MallTest, TheMallOfAQuickPurchaseShowsRewardsWithoutACaption) {
  usePracticeServer();
  setGems(0);
  openDlg<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Revive);
  tap("goumai1");
  setGems(600);
  tap("shangcheng2/xunbao");
  tap("tequanyouhui");
  tap("rongqi/1/kaishi");
  waitFor("gongxihuode3UI");
  // The same purchase in the mall opened from the hub has a caption here.
  EXPECT_EQ(textOf("gongxihuode3UI/miaoshu"), "");
  dismiss();
  EXPECT_FALSE(sees("gongxihuode3UI"));
}

TEST_F(MallTest, TheQuickPurchaseSendsOneRequestAtATimeAndNoneWithoutAPrice) {
  openDlg<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Iron);
  tapAnyway("goumai1");
  EXPECT_TRUE(sent<QuickBuyItem>().empty());
  tap("guanbi");

  openDlg<BuyFlushSpouseItemDlg>(Shade::None, ItemId::Revive);
  tap("goumai1");
  // The two buttons share one lock, so the second tap sends nothing.
  tapAnyway("goumai2");
  EXPECT_EQ(sent<QuickBuyItem>().size(), 1);
  // The failed purchase opens the mall. Once that is closed, the quick purchase can be used again.
  server(QuickBuyItemResult{1});
  tap("shangcheng2/fanhui");
  tap("goumai2");
  EXPECT_EQ(lastSent<QuickBuyItem>().count, 10);
}

TEST_F(MallTest, AFundPaysTheDaysThatHavePassed) {
  usePracticeServer();
  open(HubPlace::FamilyFund);
  EXPECT_FALSE(sees("linqu") || sees("jihuo1"));
  order("privilege 9");
  dismiss();
  order("nextday");

  open(HubPlace::FamilyFund);
  EXPECT_TRUE(sees("jiangli1/xuankuang"));
  // One day has passed since the fund was bought, so the first reward can be claimed and the
  // second cannot.
  EXPECT_FALSE(sees("jiangli2/xuankuang"));
  const int64_t goldBefore = gold();
  tap("linqu");
  dismiss();
  EXPECT_TRUE(sees("jiangli1/duigou"));
  EXPECT_EQ(gold(), goldBefore + 240);
  expectSameHoldings(session.server());
  tapAnyway("linqu");
  EXPECT_EQ(sent<ClaimFund>().size(), 1);
}

TEST_F(MallTest, ARefusedFundStaysDisabled) {
  open(HubPlace::HeroFund);
  tap("linqu");
  server(ClaimFundResult{ClaimOutcome::NoRoom});
  EXPECT_EQ(shownTip(), "背包空间不足");
  // Unlike a card, a fund is not unlocked by a refusal, so the second tap sends nothing.
  tapAnyway("linqu");
  EXPECT_EQ(sent<ClaimFund>().size(), 1);
}

TEST_F(MallTest, TheFirstGiftIsClaimedOnceAndMayBeTriedAgain) {
  order("topup");
  open(HubPlace::FirstGift);
  EXPECT_TRUE(isLit(kFirstGiftBadge));
  tap("linqu");
  server(ClaimFirstTopUpGiftResult{GiftOutcome::NoRoom});

  // Switched on only now, so that the first claim can be refused by hand and the second one
  // answered.
  usePracticeServer();
  tap("linqu");
  dismiss();
  EXPECT_TRUE(sees("yilingqu_0") && sees("jiangli3/duigou"));
  tap("shouchongUI/fanhui");
  EXPECT_FALSE(isLit(kFirstGiftBadge));
  expectSameHoldings(session.server());
}

TEST_F(MallTest, TheLockedFirstGiftFinishesItsStepAndLeavesTheMallInTheHubsSlot) {
  playerdata.roleInfo.payFlags.isfirstPay = 0;
  open(HubPlace::FirstGift);
  // Cleared after the dialog has opened, so the step that is sent must come from what follows.
  playerdata.setYindaoFlag(StepId::FirstGift, 0);
  EXPECT_FALSE(sees("jiangli1/duigou"));
  tap("qianwang");
  EXPECT_TRUE(holds<ShopMallDlg>());
  EXPECT_FALSE(sees("shouchongUI"));
  // An ASSERT, because the next line reads the last message and needs one to be there.
  ASSERT_EQ(sent<FinishTutorialStep>().size(), 1);
  EXPECT_EQ(lastSent<FinishTutorialStep>().step, StepId::FirstGift);
}

class MallInARunTest : public GameTest {
 protected:
  // A battle scene in place of the hub, to show that the draw reaches its result without anything
  // the hub might have loaded.
  MallInARunTest() : GameTest({.orders = {"draws 30"}, .scene = SceneKind::Battle}) {}
};

TEST_F(MallInARunTest, TheDrawsFindTheirEffects) {
  usePracticeServer();
  openDlg<ShopMallDlg>(Shade::None, ShopMallDlg::Tab::Draws, Callback{});
  tap("xunbao3");
  waitFor("queding");
}

}  // namespace
