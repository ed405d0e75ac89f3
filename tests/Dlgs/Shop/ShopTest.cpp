/*
 * Buys, renews and reopens the shop and compares what it shows with what is charged. Tests with
 * the practice server follow whole purchases and check the holdings on both sides. The others hand
 * over replies themselves, so that these can arrive on another tab or after closing. Tabs are
 * numbered like the Currency values, which is why a tab number can be cast to the currency it
 * sells for.
 */
#include <set>

#include "app/Common/Config/HubTables.h"
#include "app/Common/GameHelper.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Dlgs/Shop/ShopRules.h"
#include "app/Dlgs/Shop/jiaShopDlg.h"
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"
#include "tests/support/LateReplies.h"

using namespace app;

namespace {

class ShopTest : public HubTest {
 protected:
  static std::string cell(int number, std::string_view widget) {
    return concat("neirong/", number, "/", widget);
  }
  void buy(int number) {
    tap(cell(number, "tubiao"));
    tap("goumai");
    // Gives the practice server time to answer. Without it the request simply stays open.
    wait(0.1);
  }
};

TEST_F(ShopTest, PricesRoundDownBeforeThePrivilegeAndNotAfter) {
  order("privilege 5");
  // Empties the stock of item 34 first, so that exactly 36 are held and a price of 36 is just
  // affordable while 39.2 is not.
  order("item 34 -99999");
  order("item 34 36");
  constexpr struct {
    int type, jiage, jilv;
    double amount;
    bool affordable;
  } kCases[] = {
      {1, 100, 100, 100, true}, {1, 99, 50, 49, true},  {2, 5000, 100, 5000, false},
      {3, 99, 50, 39.2, false}, {3, 45, 100, 36, true},
  };
  for (const auto& it : kCases) {
    ShopItemRow row;
    row.type = it.type;
    row.jiage = it.jiage;
    row.jilv = it.jilv;
    // Half of 99 is 49.5 and rounds down to 49. The privilege then takes a fifth off for type 3
    // and leaves 39.2 unrounded, while types 1 and 2 get nothing off.
    EXPECT_DOUBLE_EQ(priceOf(row).amount, it.amount);
    EXPECT_EQ(priceOf(row).affordable, it.affordable) << it.amount;
  }
}

TEST_F(ShopTest, EveryGoodCostsWhatItShowsAndSellsOnce) {
  usePracticeServer();
  for (const auto line : {"gems 5000", "item 34 2000", "privilege 5"}) order(line);
  open(HubPlace::GoldShop);
  for (int tab = 3; tab >= 1; --tab) {
    tap(concat("biaoqian", tab));
    const auto currency = Currency(tab);
    for (int number = 1; number <= std::ssize(playerdata.getShopInfoByType(tab)); ++number) {
      // Taken before the purchase from the price on the cell, so the charge is measured against
      // what the player was shown.
      const int64_t left = holdingOf(currency) - std::stoi(textOf(cell(number, "goldTxt_0")));
      buy(number);
      dismiss(kSingleReward);
      ASSERT_EQ(holdingOf(currency), left) << "tab " << tab << ", good " << number;
      // The third currency is shown in full and the others shortened, so the balance text is built
      // differently.
      const auto balance = tab == 3 ? concat(left) : gamehelper::turnNumberToKM(left);
      EXPECT_EQ(textOf("shangdianUI/goldTxt_0"), balance);
    }
  }
  expectSameHoldings(session.server());

  tap(cell(1, "shouqing"));
  EXPECT_EQ(shownTip(), "该货物已售罄。");
  EXPECT_FALSE(sees("goumai"));

  const int64_t gems = holdingOf(Currency::Gems);
  tap("shuaxinb");
  tap("queding");
  wait(0.1);
  // Renewing costs 20 gems, whichever currency the goods themselves are sold for.
  EXPECT_EQ(holdingOf(Currency::Gems), gems - 20);
  EXPECT_FALSE(sees("shouqing"));
  tap("biaoqian2");
  EXPECT_TRUE(sees("shouqing")) << "only the shown tab is renewed";
  for (const int tab : {3, 2}) {
    tap(concat("biaoqian", tab));
    tap("shuaxinb");
    tapAndWait("queding");
    EXPECT_FALSE(sees("shouqing")) << "tab " << tab;
  }
}

TEST_F(ShopTest, ARefreshBringsOtherGoods) {
  usePracticeServer();
  open(HubPlace::GoldShop);
  for (const int tab : {1, 2, 3}) {
    // Reads the IDs afresh at each call. They are compared as sets, so the same goods in another
    // order would not pass as new ones.
    const auto goods = [tab] {
      std::set<int> ids;
      for (const auto& good : playerdata.getShopInfoByType(tab)) ids.insert(good->goodID);
      return ids;
    };
    const auto before = goods();
    tap(concat("biaoqian", tab));
    tap("shuaxinb");
    tapAndWait("queding");
    EXPECT_NE(goods(), before) << "tab " << tab;
  }
}

TEST_F(ShopTest, ARefusalNamesWhatIsLacking) {
  usePracticeServer();
  for (const auto line : {"gold -99999", "gems -9999", "item 34 -9999"}) order(line);
  open(HubPlace::GoldShop);
  for (const auto& [tab, tip] : {std::pair{3, "勇者铜币不足"}, {2, "宝石不足"}, {1, "金币不足"}}) {
    tap(concat("biaoqian", tab));
    buy(1);
    EXPECT_EQ(shownTip(), tip);
    EXPECT_FALSE(sees("shouqing"));
  }
  // Still on the gold tab, but renewing is paid in gems, so the refusal must name gems.
  tap("shuaxinb");
  tap("queding");
  wait(0.1);
  EXPECT_EQ(shownTip(), "宝石不足");
}

TEST_F(ShopTest, NewGoodsCloseTheDetailOfAnOldOne) {
  open(HubPlace::GoldShop);
  tap(cell(1, "tubiao"));
  // The new record holds one good, under index 7. The open detail belongs to a good that is gone
  // and must close, and a purchase from cell 1 must send 7, not the cell's number.
  server(ShopRecord{.shopGoods = {{7, std::make_shared<ShopGoods>(ShopGoods{.goodID = 4, .itemID = 1202})}},
                    .shopID = 1});
  EXPECT_FALSE(sees("goumai") || sees(cell(2, "tubiao")));
  EXPECT_TRUE(sees(cell(1, "zhe8")));
  buy(1);
  EXPECT_EQ(lastSent<BuyShopGoods>().index, 7);
}

TEST_F(ShopTest, APurchaseAnsweredOnAnotherTabIsStillShownAndMarked) {
  open(HubPlace::GoldShop);
  buy(2);
  wait(LateReplies::kPastTheShield);
  tap("biaoqian2");
  const BuyShopGoods purchase = lastSent<BuyShopGoods>();
  // Index 999 belongs to no good and must mark nothing. The second answer names the good that was
  // bought; its reward appears on the other tab, but the mark only on its own.
  answer(purchase, {ShopOutcome::Bought, 999});
  answer(purchase, {ShopOutcome::Bought, purchase.index});
  dismiss(kSingleReward);
  EXPECT_FALSE(sees("shouqing"));
  tap("biaoqian1");
  EXPECT_TRUE(sees(cell(2, "shouqing")));
}

TEST_F(ShopTest, APurchaseAnsweredAfterClosingIsSoldOutAtTheNextVisit) {
  open(HubPlace::GoldShop);
  buy(2);
  wait(LateReplies::kPastTheShield);
  tap("fanhui");
  // No shop is open to take the answer, so the sale has to be recorded in the data from which the
  // next visit is drawn.
  server(BuyShopGoodsResult{ShopOutcome::Bought, lastSent<BuyShopGoods>().index});
  hub->open(HubPlace::GoldShop);
  EXPECT_TRUE(sees(cell(2, "shouqing")));
}

TEST_F(ShopTest, ThePrivilegeButtonLeavesTheShopEvenOutsideTheHubsSlot) {
  arrive();
  // The shop is opened directly, so the hub's slot does not hold it. Opening the mall there would
  // not remove it, so the shop has to close itself.
  openAndWait<jiaShopDlg>(*hub, Currency::Gold);
  tap("shangdianUI/tequan");
  EXPECT_TRUE(holds<ShopMallDlg>());
  EXPECT_FALSE(sees("shangdianUI"));
}

}  // namespace
