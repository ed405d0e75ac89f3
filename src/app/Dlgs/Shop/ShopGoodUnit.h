#pragma once
#include <functional>
#include <memory>

#include "app/Base/BaseSprite.h"
#include "app/Common/Config/Cells.h"
#include "app/Network/messages/Shop.h"

namespace app {

struct ShopItemRow;

/// A good in the shop's list: its icon, its price and discount, or the mark that it is sold out.
class ShopGoodUnit : public BaseSprite {
 public:
  /// The good must have a row. `BuyAGood` is called at a tap while it is on sale.
  ShopGoodUnit(std::shared_ptr<const ShopGoods> goodInfo, std::function<void()> BuyAGood);

  /// Redraws the price, its colour and the sold-out mark from the player's record.
  void UpdateJiageColor();

 private:
  std::shared_ptr<const ShopGoods> goodInfo_;
  Row<ShopItemRow> row_;
  Layout& view_;
};

}  // namespace app
