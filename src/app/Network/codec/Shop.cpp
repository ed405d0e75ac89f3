/*
 * Provides the codecs for the shop's record and for buying from it and refreshing it.
 */
#include "app/Network/messages/Shop.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::ShopRecord>;
template struct platform::Codec<app::BuyShopGoods>;
template struct platform::Codec<app::BuyShopGoodsResult>;
template struct platform::Codec<app::RefreshShop>;
template struct platform::Codec<app::RefreshShopResult>;
