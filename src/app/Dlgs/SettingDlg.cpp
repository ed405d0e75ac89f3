/*
 * Wires the settings view: account, sound switches, push switch and the answer to a redeemed code.
 * The owner handed to show is kept because two later events need it, resuming the music and
 * showing redeemed items.
 */
#include "app/Dlgs/SettingDlg.h"

#include "app/Common/Constants/SoundIds.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/SettingParts.h"
#include "app/Network/messages/Mall.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void SettingDlg::show(Handle<SettingOwner> owner) {
  BaseDlg::show();
  owner_ = std::move(owner);
  onAnswer<RedeemCode>([this](const auto&, const auto& reply) { onRedeemed(reply); });

  Layout& view = addLayout("ui/shezhiUI.json");
  showAccountID(view);
  closeOn(view.button("fanhui"));
  wireSoundSwitches(view, [this] { owner_->ResumeMusic(); }, SoundId::Switch);
  wirePush(view);
}

void SettingDlg::wirePush(Layout& view) {
  const auto showPush = [&view] {
    view.showOnly(userdefault.getTuisongFlag() ? "kai" : "guan", {"kai", "guan"});
  };
  // Each button shows the present state and stores the opposite: "kai" is visible while the flag
  // is set, and a tap on it saves 0.
  for (auto [name, push] : {std::pair{"kai", 0}, std::pair{"guan", 1}}) {
    // `push` is captured by value, as the loop variable is gone by the time of the tap.
    view.button(name).onClick([showPush, push = push] {
      userdefault.saveTuisongFlag(push);
      showPush();
    });
  }
  showPush();
}

void SettingDlg::onRedeemed(const RedeemCodeResult& reply) {
  // The items are passed on only if the check accepts the answer.
  if (checkRedeemed(reply)) owner_->DisMijingItems(reply.items, *this);
}

}  // namespace app
