/*
 * Runs the treasure draws of the mall: clicks send requests, and onDrawn and onBonusBox act on the
 * replies. Prices follow the discount privilege and the bonus box follows the draw count, both
 * read from playerdata. The visibility of the chouka page depends on chosen_ and on whether
 * results_ is showing, so whatever changes either of them has to be followed by showPage.
 */
#include "app/Dlgs/Mall/MallDraws.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommandFeeDlg.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Media/Visuals.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kReadyGlow = dbEID::ID_88;
constexpr int kLacksGemsText = 189;
constexpr std::string_view kLacksTokensTip = "j162";

/// The kinds of draw. The privilege lowers the price of ten.
constexpr struct Draw {
  int kind;
  std::string_view button, price;
  bool isTen;
} kDraws[] = {
    {1, "xunbao1", "shuliang1", false},
    {2, "xunbao2", "shuliang2", true},
    {3, "xunbao3", "shuliang3", false},
    {4, "xunbao4", "shuliang4", true},
};

}  // namespace

MallDraws::MallDraws(ShopMallDlg& mall, Widget& body)
    : mall_(mall), body_(body), results_(mall, body.widget("huode"), [this] { showPage(); }) {
  tabs_.wire(body, {{"biaoqian8", "baoshi2"}, {"biaoqian7", "daibi"}});
  // Tabs are counted from 1, so this opens baoshi2.
  tabs_.select(1);
  follow(
      *this, [] { return playerdata.IsHasTheTequan(PrivilegeId::DrawDiscount); },
      [this](bool discounted) { showPrices(discounted); });
  follow(*this, [] { return playerdata.chouBoxNum; }, [this](int draws) { UpdateChouNum(draws); });

  for (const Draw& draw : kDraws)
    body.button(draw.button).onClick([kind = draw.kind] { ask(DrawTreasure{kind}); });
  body.button("libao8").onClick([] { ask(ClaimBonusBox{}); });
  body.button("tequanyouhui").onClick([this] { mall_.setTabState(ShopMallDlg::Tab::Privileges); });
  tellStoryOn(body.button("gushi"), Story::Mall);
  onAnswer<DrawTreasure>([this](const auto&, const auto& reply) { onDrawn(reply); });
  onAnswer<ClaimBonusBox>([this](const auto&, const auto& reply) { onBonusBox(reply); });
}

void MallDraws::showPrices(bool discounted) {
  body_.showOnly(discounted ? "youhui" : "tequanyouhui", {"youhui", "tequanyouhui"});
  for (const Draw& draw : kDraws) {
    // The percentage is the share that is paid, not the share taken off: at 90, a ten-draw with a
    // jiage of 2000 would show 1800. Single draws stay at 100 even with the privilege.
    const double percent = discounted && draw.isTen ? kDrawDiscountPercent : 100;
    // A kind without a row keeps the price text it already has.
    if (const auto row = config.find<ChouBoxRow>(draw.kind))
      body_.text(draw.price).set(row->jiage * percent / 100);
  }
}

void MallDraws::onTabChanged(bool chosen) {
  chosen_ = chosen;
  // Dismissed before showPage, which would otherwise still find a result showing and keep the page
  // hidden.
  results_.dismiss();
  showPage();
}

void MallDraws::showPage() {
  body_.widget("chouka").setVisible(chosen_ && !results_.isShowing());
}

void MallDraws::UpdateChouNum(int draws) {
  // Reaching the threshold exactly is enough. The same flag picks the box picture, enables the
  // button and switches the glow, so the three can't disagree.
  const bool ready = draws >= kDrawsForBonusBox;
  body_.text("shuliang4_0").set(draws);
  body_.showOnly(ready ? "libao2" : "libao1", {"libao1", "libao2"});
  body_.button("libao8").setUsable(ready);
  switchEffect(body_.widget("texiao777"), kReadyGlow, ready);
}

void MallDraws::onDrawn(const DrawTreasureResult& reply) {
  using enum DrawOutcome;
  switch (reply.result) {
    case Drawn:
      // The results have to be up before showPage runs, since it hides the page only while
      // isShowing is true.
      results_.present(reply.items);
      return showPage();
    case LacksTokens:
      return toast.tip(kLacksTokensTip);
    case LacksGems:
      return offerGifts();
    case NoRoom:
      // The mall removes itself in this call, so nothing of this part should be used after it.
      return mall_.leaveForFullBag();
    default:
      return;
  }
}

void MallDraws::offerGifts() {
  const auto goToGifts = [this] { mall_.setTabState(ShopMallDlg::Tab::Gifts); };
  // Only goToGifts leads anywhere; the other callback is left empty.
  prompt_.open<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::Plain, kLacksGemsText, goToGifts, Callback{});
}

void MallDraws::onBonusBox(const ClaimBonusBoxResult& reply) {
  // Rewards go through the mall, which knows the kind of pop-up it was opened with.
  if (reply.result == GiftOutcome::Claimed) mall_.showRewards(reply.items);
  if (reply.result == GiftOutcome::NoRoom) toast.tip(TipKey::WarehouseFull);
}

}  // namespace app
