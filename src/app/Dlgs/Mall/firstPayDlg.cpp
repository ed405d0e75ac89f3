/*
 * Shows the first top-up gift in one of three states, taken from two flags in the player's data:
 * locked, ready to claim or claimed. The locked state leads to the mall through the hub, the ready
 * one sends the claim, and the followed flags then move the dialog on.
 */
#include "app/Dlgs/Mall/firstPayDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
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

// Checks first, so that opening and leaving the dialog again doesn't finish the step twice.
void finishTutorialStep() {
  if (!tutorial::isDone(StepId::FirstGift)) tutorial::finish(StepId::FirstGift);
}

}  // namespace

void firstPayDlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/shouchongUI.json");

  // Without the row no rewards are placed and unitus_ stays empty. It is filled before follow is
  // set up, whose callback walks through it.
  if (const auto gift = config.find<YuekaRow>(kGiftRow))
    unitus_ = placeRewards<LevelAwardUnit>(*view_, {"jiangli1", "jiangli2", "jiangli3", "jiangli4"},
                                           Rewards().item(gift->mats).item(gift->items1).item(gift->items2));
  follow(*this, [this] {
    // The lock is tested first: isfirstPay 0 gives qianwang whatever the other flag says, 1 with
    // isgetFirstGift 0 gives linqu, and 1 with 1 gives yilingqu_0.
    view_->showOnly(!isUnlocked() ? "qianwang"
                    : isClaimed() ? "yilingqu_0"
                                  : "linqu",
                    {"qianwang", "linqu", "yilingqu_0"});
    if (isUnlocked() && isClaimed())
      for (const auto& cell : unitus_) cell->setHasGet();
  });

  view_->button("linqu").onClick([] { ask(ClaimFirstTopUpGift{}); });
  onAnswer<ClaimFirstTopUpGift>([this](const auto&, const auto& reply) {
    if (reply.result == GiftOutcome::Claimed) DisMijingItems(reply.items, *this);
  });
  view_->button("qianwang").onClick([this, hub] {
    finishTutorialStep();
    // The hub handle may be empty; the dialog then only goes away.
    if (hub) hub->open(HubPlace::MallGifts);
    remove();  // without `onClosed`: the hub goes on when the mall closes
  });
  view_->button("fanhui").onClick([this] {
    finishTutorialStep();
    close();
  });
}

}  // namespace app
