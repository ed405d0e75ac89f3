/*
 * Spends gold, gems and pieces through the dialogs while the replies are held back, then checks
 * what was sent and what is on screen once they arrive. The fixture stocks the player and turns on
 * the practice server, which answers the requests. Most tests run through payAndGoOn: it plays a
 * list of taps, lets the test open or close something while the request is unanswered, and then
 * releases the reply. The expectations cover double payments, replies meant for another piece, and
 * dialogs or lists that must follow a change they did not ask for themselves.
 */
#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Bloodlines/XuemaiKuDlg.h"
#include "app/Dlgs/Inventory/HeroInfoDlg.h"
#include "app/Dlgs/Inventory/MainPackDlg.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Dlgs/Professions/ArmInfoDlg.h"
#include "app/Dlgs/Shop/jiaShopDlg.h"
#include "app/Dlgs/Tasks/AchievementDlg.h"
#include "app/Dlgs/Workshop/EquipHechengDlg.h"
#include "app/Dlgs/Workshop/EquipJuexingDlg.h"
#include "app/Dlgs/Workshop/EquipOpDlg.h"
#include "app/Dlgs/Workshop/EquipXilianDlg.h"
#include "app/Network/messages/Bloodline.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/Profession.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"
#include "tools/session/TutorialFlags.h"

using namespace app;
using testing::IsEmpty;

namespace {

constexpr int kPurpleSword = 21142, kPurpleSwordOfTierC = 22142, kBlueHammer = 21131;

/// Shops, workshop and professions on a network so slow that the player goes on before the reply.
class LateSpendingTest : public GameTest {
 protected:
  using Steps = std::vector<std::string_view>;

  // The stock is generous, so a request that fails to appear was held back by a dialog and not by
  // poverty. Tests that need a shortage take things away again with negative amounts.
  LateSpendingTest() {
    passTutorial();
    usePracticeServer();
    for (const auto line : {"progress 10", "gold 90000", "gems 9000", "item 1001 50", "item 1102 50"})
      order(line);
  }

  // Relies on a new piece being appended at the back of the grid. The result is a copy, so its
  // onlyID can still be compared after the piece itself has changed or been used up.
  ItemInfo gain(int itemID, int level = 1) {
    order(concat("piece ", itemID, " ", level));
    return *bagdata.getAllEquipGrid().back();
  }

  /// Opens a dialog in place of all others.
  template <class Dlg, class... Args>
  Callback opener(Args... args) {
    // The arguments are captured by value because the callback is stored in tables and run, often
    // twice, long after opener has returned.
    return [=, this] {
      stage.scene().removeChildren();
      openAndWait<Dlg>(args...);
    };
  }

  void play(const Steps& steps) {
    // On a second round the button may be locked by the pending request, so the steps use
    // tapAnyway, and the tests judge by the requests sent and not by the taps.
    for (const auto widget : steps) {
      tapAnyway(widget);
      wait(0.3);
    }
  }

  /// Pays, opens the next screen when the touches are back, and only then gets the reply.
  void payAndGoOn(const Steps& pay, const Callback& next) {
    // Must exist before the first tap, or the reply to the payment would not be held back.
    LateReplies late;
    play(pay);
    wait(LateReplies::kPastTheShield);
    next();
    late.arrive();
    // Gives the dialogs time to act on the released replies before the test looks at them.
    wait(0.3);
  }

  // Counts over the whole test, so a table that expects 1 must not use the same request in two
  // rows.
  int timesSent(int id) { return int(std::ranges::count(sentIds(), id)); }
};

TEST_F(LateSpendingTest, ReopeningPaysNothingTwice) {
  const ItemInfo sword = gain(kPurpleSword);
  for (const auto line : {"item 1103 9", "profession 1 3 200", "bloodline 1 1 200"}) order(line);
  const auto shop = opener<jiaShopDlg>(Handle<HubHost>(), Currency::Gold);
  const auto mall = [this](ShopMallDlg::Tab tab) { return opener<ShopMallDlg>(tab, Callback{}); };
  // The stones are taken away at every opening, so the reopened dialog is short of them too and
  // its taps lead to the quick purchase again. In the table this row comes after the one for
  // AwakenEquip, which still needs them.
  const auto lackingStones = [this, piece = gain(kPurpleSwordOfTierC)] {
    order("item 1103 -999");
    opener<EquipJuexingDlg>(piece)();
  };
  const struct {
    int request;
    Callback open;
    Steps pay;
  } kPlaces[] = {
      {BuyShopGoods::id, shop, {"neirong/1/tubiao", "goumai"}},
      {RefreshShop::id, shop, {"shuaxinb", "queding"}},
      {DrawTreasure::id, mall(ShopMallDlg::Tab::Draws), {"xunbao3"}},
      {BuyPrivilege::id, mall(ShopMallDlg::Tab::Privileges), {"rongqi/1/kaishi"}},
      {EnhanceEquip::id, opener<EquipOpDlg>(sword), {"tianchong", "qianghuab"}},
      {BuyGold::id, opener<EquipOpDlg>(sword), {"jia", "queding"}},
      {RerollEquip::id, opener<EquipXilianDlg>(sword), {"xilian"}},
      {AwakenEquip::id, opener<EquipJuexingDlg>(sword), {"xilian"}},
      {QuickBuyItem::id, lackingStones, {"xilian", "goumai1"}},
      {StarUpProfession::id, opener<ArmInfoDlg>(1), {"jinjie"}},
      {DrawBloodline::id, opener<XuemaiKuDlg>(), {"jinjie_0"}},
      {LevelUpBloodline::id, opener<XuemaiKuDlg>(), {"z1", "shengji"}},
  };
  for (const auto& [request, open, pay] : kPlaces) {
    SCOPED_TRACE(request);
    open();
    // The second round plays the same taps while the first request is unanswered. The first sends
    // one request and the second must add none, which leaves a count of 1.
    payAndGoOn(pay, [&] {
      open();
      play(pay);
    });
    EXPECT_EQ(timesSent(request), 1);
  }
}

TEST_F(LateSpendingTest, NoGoodIsBoughtWhileTheShopIsBeingRefreshed) {
  const Steps buy{"neirong/1/tubiao", "goumai"};
  const auto shop = opener<jiaShopDlg>(Handle<HubHost>(), Currency::Gold);
  shop();
  payAndGoOn({"shuaxinb", "queding"}, [&] {
    shop();
    play(buy);
  });
  // Zero alone could also mean that the taps miss. The same taps after the reply do buy, which
  // shows that they are right and that the reply lifts the lock.
  EXPECT_EQ(timesSent(BuyShopGoods::id), 0);
  play(buy);
  EXPECT_EQ(timesSent(BuyShopGoods::id), 1);
}

TEST_F(LateSpendingTest, TheWorkshopIgnoresTheReplyForAnotherPiece) {
  // Two pieces of one kind that differ in level and onlyID, so a dialog can tell them apart by the
  // id but not by the kind.
  const ItemInfo first = gain(kPurpleSword), second = gain(kPurpleSword, 3);
  order("item 1103 9");
  const struct {
    Callback openFirst, openSecond;
    Steps pay;
    // A function, because each dialog sends a different message type and the id has to be read
    // after the last payment.
    std::function<uint32_t()> lastPiece;
  } kDialogs[] = {
      {opener<EquipOpDlg>(first),
       opener<EquipOpDlg>(second),
       {"tianchong", "qianghuab"},
       [this] { return lastSent<EnhanceEquip>().onlyID; }},
      {opener<EquipXilianDlg>(first),
       opener<EquipXilianDlg>(second),
       {"xilian"},
       [this] { return lastSent<RerollEquip>().onlyID; }},
      {opener<EquipJuexingDlg>(first),
       opener<EquipJuexingDlg>(second),
       {"xilian"},
       [this] { return lastSent<AwakenEquip>().onlyID; }},
  };
  for (const auto& dialog : kDialogs) {
    SCOPED_TRACE(&dialog - kDialogs);
    dialog.openFirst();
    // The reply for the first piece arrives while the dialog shows the second. The payment that
    // follows must go out, and must name the second.
    payAndGoOn(dialog.pay, dialog.openSecond);
    play(dialog.pay);
    EXPECT_EQ(dialog.lastPiece(), second.onlyID);
  }
}

TEST_F(LateSpendingTest, AWorkshopDialogFollowsWhatAnotherHasDoneToItsPiece) {
  const ItemInfo sword = gain(kPurpleSword);
  opener<EquipOpDlg>(sword)();
  payAndGoOn({"tianchong", "qianghuab"}, [&] {
    opener<EquipXilianDlg>(sword)();
    play({"xilian"});
  });
  // The enhancement of the same sword was still unanswered when the reroll was tapped, so no
  // reroll may have been sent.
  EXPECT_THAT(sent<RerollEquip>(), IsEmpty());
  EXPECT_EQ(textOf("gongjileixing_1_0_1"), "2/13");
  // The dialog was opened before the gold was deducted, so this text has to be renewed by the
  // reply to the other dialog's request.
  EXPECT_THAT(textOf("jiaqian"), testing::StartsWith(playerdata.getMoneyString()));
}

TEST_F(LateSpendingTest, AReopenedMergeNeitherSendsNorKeepsThePiecesThatAreUsedUp) {
  gain(kBlueHammer);
  const Steps merge{"zhuangbeidiban_rongqi/5", "zhuangbeidiban_rongqi/2", "zhuangbeidiban_rongqi/3",
                    "hechengbt"};
  opener<EquipHechengDlg>()();
  payAndGoOn(merge, [&] {
    opener<EquipHechengDlg>()();
    play(merge);
  });
  EXPECT_EQ(timesSent(MergeEquip::id), 1);
  // The second dialog was opened while the pieces still seemed to be there. The reply must take
  // them out of it, and the merge button with them.
  EXPECT_FALSE(sees("hechengbt"));
}

TEST_F(LateSpendingTest, AWorkshopDialogClosesWhenItsPieceIsUsedUp) {
  const ItemInfo sword = gain(kPurpleSword);
  // These requests go out without a dialog, so the one opened afterwards can learn of the loss
  // from the reply alone.
  const auto sell = [](uint32_t id) { ask(SellItems{{id}}); };
  const auto feed = [&](uint32_t id) { ask(EnhanceEquip{0, sword.onlyID, {{id, 1}}}); };
  // The other two hammers are gained once, when the lambda is made. The second row uses them up,
  // so the last row names pieces that no longer exist.
  const auto merge = [second = gain(kBlueHammer).onlyID, third = gain(kBlueHammer).onlyID](uint32_t id) {
    ask(MergeEquip{{id, second, third}});
  };
  const ItemInfo pieces[] = {gain(kBlueHammer), gain(kBlueHammer), gain(kBlueHammer)};
  // A dialog must close (0 left) when the piece it shows is gone, and stay (1 left) when another
  // piece was sold or the request was refused.
  const struct {
    std::function<void(uint32_t)> useUp;
    uint32_t onlyID;
    Callback open;
    int dialogsLeft;
  } kCases[] = {
      {feed, pieces[0].onlyID, opener<EquipXilianDlg>(pieces[0]), 0},
      {merge, pieces[1].onlyID, opener<EquipOpDlg>(pieces[1]), 0},
      {sell, pieces[2].onlyID, opener<EquipJuexingDlg>(pieces[2]), 0},
      {sell, gain(kBlueHammer).onlyID, opener<EquipOpDlg>(sword), 1},
      {merge, sword.onlyID, opener<EquipOpDlg>(sword), 1},  // refused
  };
  for (const auto& [useUp, onlyID, open, dialogsLeft] : kCases) {
    SCOPED_TRACE(onlyID);
    LateReplies late;
    // The request goes first and the dialog opens second, while the bag still holds the piece.
    // With the reply let through, the dialog would open on a piece that is already gone.
    useUp(onlyID);
    open();
    late.arrive();
    wait(0.3);
    EXPECT_EQ(openDialogs(), dialogsLeft);
  }
}

TEST_F(LateSpendingTest, TheDescriptionOfASoldPieceGoesWithIt) {
  opener<MainPackDlg>()();
  // The piece is tapped again while its sale is unanswered. The check inside the callback proves
  // that the description was open before the reply closed it.
  payAndGoOn({"zhuangbei", "mai", "wupin/1", "queren"}, [&] {
    play({"wupin/1"});
    EXPECT_TRUE(sees("qianghua"));
  });
  EXPECT_FALSE(sees("qianghua"));
}

TEST_F(LateSpendingTest, TheListsFollowAReplyBehindAClosedWorkshop) {
  const Callback lists[] = {opener<HeroInfoDlg>(Handle<HubHost>()), opener<MainPackDlg>()};
  for (const Callback& openList : lists) {
    const ItemInfo sword = gain(kPurpleSword);
    // Taking 999 and then adding one leaves a single item 1001 in both rounds, whatever the stock
    // was before.
    order("item 1001 -999");
    order("item 1001 1");
    openList();
    openAndWait<EquipOpDlg>(sword);
    // The workshop is closed before its reply comes, so the list beneath has to follow the reply
    // without it.
    payAndGoOn({"tianchong", "qianghuab"}, [&] { tap("qianghuaUI/fanhui"); });
    const std::string followed = driver.texts();
    openList();
    wait(1);
    // A freshly opened list serves as the model: the one that stayed open must show the same
    // texts.
    EXPECT_EQ(followed, driver.texts());
  }
}

TEST_F(LateSpendingTest, AQuickPurchaseThatWasClosedEndsTheShortage) {
  opener<EquipJuexingDlg>(gain(kPurpleSwordOfTierC))();
  payAndGoOn({"xilian", "goumai2"}, [&] { tap("tishi4UI/guanbi"); });
  // The purchase of ten raises the stock from 1 to 11 where 3 are needed, although its dialog was
  // closed before the reply. The next tap therefore sends the awakening instead of offering the
  // purchase again.
  EXPECT_EQ(textOf("suipianTxt"), "11/3");
  play({"xilian"});
  EXPECT_EQ(timesSent(AwakenEquip::id), 1);
}

TEST_F(LateSpendingTest, AReopenedDialogShowsWhatTheReplyHasChanged) {
  order("profession 1 3 200");
  order("gems -9000");  // or the shortened amount would hide the price
  const struct {
    Callback open;
    Steps pay;
    std::string_view text;
  } kPlaces[] = {
      {opener<ArmInfoDlg>(1), {"jinjie"}, "dengji"},
      {opener<AchievementDlg>(), {"Panel_2/1/lingqu"}, "Panel_2/1/shuoming"},
      {opener<jiaShopDlg>(Handle<HubHost>(), Currency::Gems),
       {"shuaxinb", "queding"},
       "shangdianUI/goldTxt_0"},
  };
  for (const auto& [open, pay, text] : kPlaces) {
    open();
    const std::string before = textOf(text);
    // The dialog is reopened before the reply, so it starts with the old values and must take the
    // new ones from the reply.
    payAndGoOn(pay, open);
    EXPECT_NE(textOf(text), before) << text;
  }
}

}  // namespace
