#pragma once
#include <cstdint>

#include "app/Dlgs/Items/ItemSections.h"
#include "app/Network/messages/Shop.h"

// What a good of the shop is and what it costs, by its row and the player's record.
namespace app {

struct ShopItemRow;

int64_t holdingOf(Currency currency);
/// With the good's own discount, rounded down, then that of the privilege, which may leave a fraction.
Price priceOf(const ShopItemRow& row);
/// The item, piece or shards on sale. Equipment is of level 1.
ItemInfo itemOf(const ShopGoods& good, const ShopItemRow& row);
/// Shows the icon of one currency among "jinbi", "baoshi" and "duihuan".
void showCurrency(Widget& view, Currency currency);

}  // namespace app
