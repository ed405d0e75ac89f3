/*
 * Counts idle time on between the server's answers and previews what it brings. An answer sets the
 * time and restarts the ticker; each tick then raises the numbers in the existing cells, and the
 * list is rebuilt only when they have no room. A successful claim stops the count until the next
 * answer.
 */
#include "app/Dlgs/Adventure/GuajiDlg.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/IdleRules.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

void GuajiDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/guajiUI.json");
  popIn(*view_);
  showRates();

  view_->button("lingqu").onClick([] { ask(ClaimIdleRewards{}); });
  closeOn(view_->button("likai"));
  listen<IdleTime>([this](const IdleTime& reply) { onCmdHaveTime(reply); }, ListenOrder::LaterScreens);
  onAnswer<ClaimIdleRewards>([this](const auto&, const auto& reply) { onCmdClaim(reply); });
  client.sendMsg(AskIdleTime{});
}

void GuajiDlg::showRates() {
  chapter_ = config.find<CapterRow>(playerdata.guajicurCapter);
  view_->widget("shouyi").setVisible(bool(chapter_));
  if (!chapter_) return;
  view_->text("jinbi").set("+", int(chapter_->money), "/分");
  view_->text("jingyan").set("+", int(chapter_->expNum), "/分");
  view_->text("shijian_0_1").set(int(chapter_->max), "分");
}

void GuajiDlg::onCmdHaveTime(const IdleTime& reply) {
  showRates();
  ticker_.stop();
  // Started before setTime, which stops it when the time is past the cap; in the other order it
  // would count on.
  ticker_ = every(1, [this] { tick(); });
  setTime(std::max(0, reply.haveTime));
  buildPreview();
  view_->list("neirong").scrollToTop();
}

void GuajiDlg::setTime(int haveTime) {
  haveTime_ = haveTime;
  // A `max` of 600 minutes caps the time at 36000 seconds: the tick to 36001 is cut back and ends
  // the count.
  if (chapter_ && haveTime_ > idle::cap(*chapter_)) {
    haveTime_ = idle::cap(*chapter_);
    ticker_.stop();
  }
  view_->text("shijian").set(idle::clockText(haveTime_));
}

void GuajiDlg::tick() {
  setTime(haveTime_ + 1);
  if (!chapter_) return;
  // A failed topUp may have raised some entries already, which does no harm as the rebuild starts
  // from the totals again. A successful one adds no entries, so cells and preview still match by
  // index.
  if (!idle::topUp(preview_, *chapter_, haveTime_)) return buildPreview();
  for (size_t i = 0; i < cells_.size(); ++i) cells_[i]->UpdateNum1(preview_[i].itemNum);
}

void GuajiDlg::buildPreview() {
  preview_ = chapter_ ? idle::preview(*chapter_, haveTime_) : std::vector<RewardItem>{};
  view_->widget("bunengling").setVisible(preview_.empty());
  cells_.clear();
  ListView& list = view_->list("neirong");
  list.refill([&] {
    for (const RewardItem& reward : preview_)
      cells_.push_back(list.addCell<ItemGrid>(reward, ItemGrid::Count::Always));
  });
}

/// The page asks for the new time, which starts the count again.
void GuajiDlg::onCmdClaim(const ClaimIdleRewardsResult& reply) {
  // A refused claim leaves the count and the preview running.
  if (reply.result != 0) return;
  DisGuajiItems(reply.retAwardItems, reply.guardAddDropInfo, *this);
  ticker_.stop();
  showRates();
}

}  // namespace app
