#include "app/Dlgs/Workshop/WorkshopCost.h"

#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Workshop/WorkshopOrders.h"

namespace app {

void WorkshopCost::wire(Widget& view, int itemID) {
  view_ = view;
  itemID_ = itemID;
  view.widget("cailiao").add<ItemGrid>(RewardItem{itemID, 1, 1}).center();
  view.hold(command.add<QuickBuyItemResult>([this](const QuickBuyItemResult&) { recount(); }));
  followWorkshop(view, [this](uint32_t, const ItemInfo&) { recount(); });
}

void WorkshopCost::set(Whole gold, Whole items) {
  gold_ = gold;
  items_ = items;
  if (gold.present()) showGoldCost(view_->text("jiaqian"), gold);
  if (items.present()) lacksItems_ = !showItemCost(view_->text("suipianTxt"), itemID_, items);
}

bool WorkshopCost::hasItemsOrOffersThem() {
  if (!lacksItems_) return true;
  // Also without a purchase: the dialog may have led to the mall, whose gifts bring gold and items.
  purchase_.open<BuyFlushSpouseItemDlg>(Shade::None, itemID_).onClosed([this] { recount(); });
  return false;
}

}  // namespace app
