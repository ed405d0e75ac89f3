/*
 * Runs the dialog of one fund. Opening it ties the highlighted days to their reward holders in
 * track_, then follows the fund's progress, which refreshes both the buttons and the day marks
 * through showProgress. A click on linqu goes through claim, and the reply reaches onClaimed,
 * which shows the rewards or a tip.
 */
#include "app/Dlgs/Mall/JiJinDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Mall/JiJinInfoDlg.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kHighlightedDays[] = {2, 3, 7, 14, 21, 28, 29, 30};

}  // namespace

void JiJinDlg::show(Fund fund) {
  BaseDlg::show();
  track_ = FundTrack(fund);
  addBackdrop();
  view_ = addLayout("ui/jijinUI.json");
  popIn(*view_);

  view_->showOnly(fund == Fund::Heroes ? "yongzhe" : "jiazu", {"yongzhe", "jiazu"});
  // The holder number counts along with the days: day 2 goes to jiangli1, day 7 to jiangli3 and
  // day 30 to jiangli8. A longer list therefore needs more holders in the layout.
  for (int holder = 1; const int day : kHighlightedDays)
    track_.addDay(day, view_->widget(concat("jiangli", holder++)));
  // Set up after the days are added, because showProgress marks them on track_.
  follow(
      *this, [fund] { return progressOf(fund); },
      [this](const FundProgress& progress) { showProgress(progress); });

  view_->button("linqu").onClick([this] { claim(); });
  view_->button("gushi").onClick([this, fund] { allDays_.open<JiJinInfoDlg>(Shade::None, fund); });
  onAnswer<ClaimFund>([this](const auto&, const auto& reply) { onClaimed(reply); });
  // The rewards of a privilege that has just been granted.
  listen<ClaimFreeGiftResult>([this](const ClaimFreeGiftResult& reply) {
    if (reply.result == GiftOutcome::Claimed) DisMijingItems(reply.items, *this);
  });
  backOn(view_->button("fanhui"));
}

void JiJinDlg::showProgress(const FundProgress& progress) {
  for (const auto name : {"linqu", "jihuo1", "jihuo2"}) view_->widget(name).setVisible(progress.isHeld);
  view_->button("linqu").setUsable(progress.canClaim());
  track_.markDays(progress);
}

void JiJinDlg::claim() {
  // The button is disabled only if ask returns true; otherwise the player can click again.
  if (ask(ClaimFund{int(track_.fund())})) view_->button("linqu").setUsable(false);
}

/// After a refusal the button stays disabled until the next opening.
void JiJinDlg::onClaimed(const ClaimFundResult& reply) {
  if (reply.result == ClaimOutcome::Claimed) DisMijingItems(reply.items, *this);
  if (reply.result == ClaimOutcome::NoRoom) toast.tip(TipKey::PackFull);
}

}  // namespace app
