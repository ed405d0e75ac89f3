#include "app/Dlgs/Mall/firstPayDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kGiftRow = 100;  ///< of the month card sheet

bool isUnlocked() {
  return playerdata.roleInfo.payFlags.isfirstPay != 0;
}

bool isClaimed() {
  return playerdata.roleInfo.payFlags.isgetFirstGift >= 1;
}

void finishTutorialStep() {
  if (!tutorial::isDone(StepId::FirstGift)) tutorial::finish(StepId::FirstGift);
}

}  // namespace

void firstPayDlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/shouchongUI.json");

  if (const auto gift = config.find<YuekaRow>(kGiftRow))
    unitus_ = placeRewards<LevelAwardUnit>(*view_, {"jiangli1", "jiangli2", "jiangli3", "jiangli4"},
                                           Rewards().item(gift->mats).item(gift->items1).item(gift->items2));
  showAction(!isUnlocked() ? "qianwang" : isClaimed() ? "yilingqu_0" : "linqu");
  if (isUnlocked()) tickIfClaimed();

  view_->button("linqu").onClick([this] {
    if (ask(ClaimFirstTopUpGift{})) view_->button("linqu").setUsable(false);
  });
  listen<ClaimFirstTopUpGiftResult>([this](const ClaimFirstTopUpGiftResult& reply) { onClaimed(reply); });
  view_->button("qianwang").onClick([this, hub] {
    finishTutorialStep();
    if (hub) hub->open(HubPlace::MallGifts);
    remove();  // without `onClosed`: the hub goes on when the mall closes
  });
  view_->button("fanhui").onClick([this] {
    finishTutorialStep();
    close();
  });
}

void firstPayDlg::showAction(std::string_view name) {
  view_->showOnly(name, {"qianwang", "linqu", "yilingqu_0"});
}

void firstPayDlg::tickIfClaimed() {
  if (!isClaimed()) return;
  for (const auto& cell : unitus_) cell->setHasGet();
}

void firstPayDlg::onClaimed(const ClaimFirstTopUpGiftResult& reply) {
  if (reply.result != 0) {
    view_->button("linqu").setUsable(true);
    return;
  }
  DisMijingItems(reply.items, *this);
  showAction("yilingqu_0");
  tickIfClaimed();
}

}  // namespace app
