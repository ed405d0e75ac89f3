/*
 * Generates the codec code for the warehouse, selling, discarding, equipping and quick-buy
 * messages. A message struct alone generates nothing, so a new one in the header needs its own
 * line here as well.
 */
#include "app/Network/messages/Items.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::AskWarehouse>;
template struct platform::Codec<app::WarehouseRecord>;
template struct platform::Codec<app::WarehouseChanged>;
template struct platform::Codec<app::SellItems>;
template struct platform::Codec<app::SellItemsResult>;
template struct platform::Codec<app::DiscardItems>;
template struct platform::Codec<app::DiscardItemsResult>;
// Unlike the sell, discard and equip requests around it, this one has no result type of its own
// name here.
template struct platform::Codec<app::MarkItemSeen>;
template struct platform::Codec<app::EquipItem>;
template struct platform::Codec<app::EquipItemResult>;
template struct platform::Codec<app::UnequipItem>;
template struct platform::Codec<app::UnequipItemResult>;
template struct platform::Codec<app::EquipBest>;
template struct platform::Codec<app::EquipBestResult>;
template struct platform::Codec<app::QuickBuyItem>;
template struct platform::Codec<app::QuickBuyItemResult>;
