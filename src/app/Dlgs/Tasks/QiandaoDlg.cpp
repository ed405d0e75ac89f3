/*
 * Runs the sign-in panel, which switches between an entry view and the list of days. Rewards
 * arrive in two steps: a push is stored in GetItemList_, and the claim's reply then shows it in a
 * popup. The rows send the claims themselves, while the dialog handles the answer.
 */
#include "app/Dlgs/Tasks/QiandaoDlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Tasks/MonthCardAwardBar.h"
#include "app/Media/SoundHelper.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

void QiandaoDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/yuekaUI.json");
  popIn(*view_);

  view_->button("xinshou").setChosen(true);
  for (int day = 1; day <= getQiandaoMaxDay(config); ++day)
    view_->list("neirong1").addCell<MonthCardAwardBar>(day);
  showDayList(false);
  // Both badges hang on the same due day, so they appear and vanish together.
  follow(*this, [this] {
    const bool due = claims::signInDay().has_value();
    showBadge(view_->widget("tishi1"), due);
    showBadge(view_->widget("tishi2"), due, {.small = true});
  });

  listen<SignInRewards>([this](const SignInRewards& push) { GetItemList_ = push.items; });
  onAnswer<ClaimSignInDay>([this](const auto&, const auto& reply) { onClaimed(reply); });
  view_->button("qiandao").onClick([this] { showDayList(true); });
  view_->button("richang").onClick([] { toast.say("暂未开放"); });
  view_->button("fanhui").onClick([this] { onBack(); });
}

void QiandaoDlg::showDayList(bool shown) {
  view_->showOnly(shown ? "neirong1" : "qiandao", {"neirong1", "qiandao"});
}

void QiandaoDlg::onClaimed(const ClaimSignInDayResult& reply) {
  if (reply.result == ClaimOutcome::NoRoom) toast.tip(TipKey::PackFull);
  // std::exchange leaves the list empty, so a later reply without a push of its own shows nothing
  // instead of the former items.
  if (reply.result == ClaimOutcome::Claimed && !GetItemList_.empty())
    DisMijingItems(std::exchange(GetItemList_, {}), *this);
}

// From the day list, back returns to the entry view and plays the sound itself; from the entry
// view it leaves the dialog.
void QiandaoDlg::onBack() {
  if (!view_->widget("neirong1").visible()) return back();
  soundhelper.simplePlayEffect(SoundId::Back);
  showDayList(false);
}

}  // namespace app
