/*
 * Builds the cell of one good once and afterwards redraws just what can change: the price with its
 * colour, and the sold-out mark.
 */
#include "app/Dlgs/Shop/ShopGoodUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Items/ItemIcon.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Dlgs/Shop/ShopRules.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Color kAffordable{252, 247, 215};
constexpr std::string_view kSoldOutTip = "j158";

}  // namespace

// `goodInfo` has already been moved from when the row is looked up, so the lookup reads the
// member. `goodInfo_` must stay declared before `row_`, since members are built in declaration
// order.
ShopGoodUnit::ShopGoodUnit(std::shared_ptr<const ShopGoods> goodInfo, std::function<void()> BuyAGood)
    : goodInfo_(std::move(goodInfo)),
      row_(config.find<ShopItemRow>(goodInfo_->goodID)),
      view_(addLayout("ui/shangdianUI2.json")) {
  view_.widget("tubiao").add<ItemIcon>(asReward(itemOf(*goodInfo_, *row_))).center();
  // Only whole tenths have a badge.
  if (Widget* badge = view_.find(concat("zhe", row_->jilv / 10.0))) badge->setVisible(true);
  UpdateJiageColor();

  onTap(std::move(BuyAGood));
  view_.widget("shouqing").onTap([] { toast.tip(kSoldOutTip); });
}

void ShopGoodUnit::UpdateJiageColor() {
  const Price price = priceOf(*row_);
  showCurrency(view_, price.currency);
  colorPrice(view_.text("goldTxt_0").set(price.amount), price.affordable, kAffordable);
  // A sold good shows "shouqing", whose own tap handler gives the tip.
  view_.showOnly(goodInfo_->isHasSell ? "shouqing" : "Image_1", {"shouqing", "Image_1"});
}

}  // namespace app
