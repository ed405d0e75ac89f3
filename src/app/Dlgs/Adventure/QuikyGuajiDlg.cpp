/*
 * Shows the quick uses left and one of two buttons, and sends the request when it is tapped. The
 * count and the choice of button follow the player's data, so the reply handler has only the tips
 * and the reward popup to see to.
 */
#include "app/Dlgs/Adventure/QuikyGuajiDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Network/messages/Idle.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kFree = "lingqu";
constexpr std::string_view kRefresh = "Button_18";

constexpr std::string_view kNoneLeftTip = "j159";

}  // namespace

void QuikyGuajiDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/kuaisuguajiUI.json");
  popIn(*view_);
  follow(*this, [this] {
    // Flag 0 shows the free button, any other value the refresh.
    view_->showOnly(playerdata.quikyGetOrFlushFlag == 0 ? kFree : kRefresh, {kFree, kRefresh});
    view_->text("cishu").set(playerdata.quikyLeftNum);
  });
  // The price stands in row 1; without that row the layout's own text stays.
  if (const auto price = config.find<QuikyGuajiRow>(1)) view_->text("shu").set(price->baoshi.text());

  // The request does not say which button was tapped.
  for (const auto name : {kFree, kRefresh}) view_->button(name).onClick([] { ask(UseQuickIdle{}); });
  closeOn(view_->button("likai"));
  onAnswer<UseQuickIdle>([this](const auto&, const auto& reply) { onCmdQuickIdle(reply); });
}

void QuikyGuajiDlg::onCmdQuickIdle(const UseQuickIdleResult& reply) {
  using enum QuickIdleOutcome;
  toast.tipFor(reply.result, {{NoneLeft, kNoneLeftTip}, {LacksGems, TipKey::LacksGems}});
  if (reply.result != Done) return;
  // A use can succeed without items, and then no popup opens.
  if (!reply.retAwardItems.empty()) DisMijingItems(reply.retAwardItems, *this);
}

}  // namespace app
