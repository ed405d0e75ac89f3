/*
 * Offers three summons of a spouse, of quality 3, 4 and 5, each priced in an item from the config.
 * The buttons of a row lead to the same summon step, which either opens a purchase dialog when
 * items are short or sends the request for the slot given to show. What depends on privileges is
 * redrawn as the player's record changes.
 */
#include "app/Dlgs/Succession/zhaopeiouDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Color kAffordable{245, 241, 213};

/// The rows of the dialog. Their widgets end in the number.
constexpr struct Offer {
  int number;
  int quality;
  std::optional<int> privilege;  ///< that grants free summons
} kOffers[] = {{1, 3, PrivilegeId::EliteSpouse}, {2, 4, PrivilegeId::ExtraordinarySpouse}, {3, 5, {}}};

bool isFree(const Offer& offer) {
  return offer.privilege && playerdata.IsTequanNumNoZero(*offer.privilege);
}

RewardItem priceOf(int quality) {
  const auto row = config.find<PinzhiLevelRow>(quality);
  return row ? RewardItem{row->items.id, row->items.num} : RewardItem{};
}

}  // namespace

void zhaopeiouDlg::show(int slot) {
  BaseDlg::show();
  slot_ = slot;
  addLightBackdrop();
  view_ = addLayout("ui/zhaohuanpeiouUI.json");
  closeOn(view_->button("guanbi"));

  for (const Offer& offer : kOffers) {
    // The captured reference outlives the loop because kOffers has static storage. isFree is asked
    // at the tap, not when the row is built.
    const auto tap = [this, &offer] { summon(offer.quality, isFree(offer)); };
    const RewardItem price = priceOf(offer.quality);
    showPicture(view_->widget(concat("daoju", offer.number)), pictureOf(price));
    followItemCost(view_->text(concat("xiaohao", offer.number)), price.itemID, price.itemNum, kAffordable);
    view_->button(concat("zhaohuan", offer.number)).onClick(tap);
    if (offer.privilege) view_->button(concat("mianfei", offer.number)).onClick(tap);
  }
  follow(*this, [this] { showPrivileges(); });
}

// The description depends on holding the privilege and the free button on isFree, so the first can
// show without the second. An offer without a privilege is skipped, as dereferencing its empty
// optional would be undefined.
void zhaopeiouDlg::showPrivileges() {
  for (const Offer& offer : kOffers) {
    if (!offer.privilege) continue;
    view_->widget(concat("tequanmiaoshu", offer.number))
        .setVisible(playerdata.IsHasTheTequan(*offer.privilege));
    view_->widget(concat("mianfei", offer.number)).setVisible(isFree(offer));
  }
}

// A paid summon needs the full price in the bag: 3 items against a price of 5 open the purchase
// dialog and send nothing.
void zhaopeiouDlg::summon(int quality, bool isFree) {
  if (const RewardItem price = priceOf(quality);
      !isFree && bagdata.getItemNum(price.itemID) < price.itemNum) {
    curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, price.itemID);
    return;
  }
  // Stays open if the request did not go out, so the player can tap again.
  if (ask(SummonSpouse{slot_, quality})) close();
}

}  // namespace app
