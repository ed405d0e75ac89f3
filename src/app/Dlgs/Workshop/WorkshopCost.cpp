/*
 * Shows a price in gold and an item, and checks the item part against the bag. `wire` has to run
 * before `set`, because `show` writes through the view and the item id kept there.
 */
#include "app/Dlgs/Workshop/WorkshopCost.h"

#include "app/Base/Follow.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"

namespace app {

void WorkshopCost::wire(Widget& view, int itemID) {
  view_ = view;
  itemID_ = itemID;
  view.widget("cailiao").add<ItemGrid>(RewardItem{itemID, 1, 1}).center();
  follow(view, [this] { show(); });
}

void WorkshopCost::set(Whole gold, Whole items) {
  if (gold.present()) gold_ = gold;
  if (items.present()) items_ = items;
  show();
}

void WorkshopCost::show() {
  if (gold_.present()) showGoldCost(view_->text("jiaqian"), gold_);
  if (items_.present()) showItemCost(view_->text("suipianTxt"), itemID_, items_);
}

// Uses the amount last given to `set`: 4 held of 5 opens the purchase and returns false, 5 of 5
// passes.
bool WorkshopCost::hasItemsOrOffersThem() {
  if (bagdata.getItemNum(itemID_) >= items_) return true;
  purchase_.open<BuyFlushSpouseItemDlg>(Shade::None, itemID_);
  return false;
}

}  // namespace app
