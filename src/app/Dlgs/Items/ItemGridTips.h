#pragma once
#include <optional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Items/ItemSections.h"
#include "platform/widgets/Layout.h"

namespace app {

/// The panel that describes an item: equipment, a prop, a material or shards. For an id without a row it
/// shows nothing. Its opener places it; `ItemTipsFrame` adds buttons.
class ItemGridTips : public BaseSprite {
 public:
  /// With a price it is the panel of something to sell or buy: the price row takes the place of the
  /// description of equipment, and shards read as the shop words them.
  explicit ItemGridTips(const ItemInfo& item, const std::optional<Price>& price = {});

  /// Adds a panel in the middle of an overlay and lets it grow in: how the workshop presents a result.
  static ItemGridTips& popUp(const ItemInfo& item, Node& overlay, int order = 0);

 private:
  // Each answers the section that it filled.
  ItemKind ShowEquipTips(const ItemInfo& piece);
  ItemKind ShowItemTips(const ItemInfo& item);
  ItemKind ShowSuiPianTips(const ItemInfo& shards, bool asGoods);

  Layout& view_;
};

}  // namespace app
