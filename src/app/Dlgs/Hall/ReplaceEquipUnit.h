#pragma once
#include <cstdint>
#include <functional>

#include "app/Base/BaseSprite.h"

namespace app {

struct ItemInfo;

/// A piece of the warehouse in the list from which a hall hero is equipped.
class ReplaceEquipUnit : public BaseSprite {
 public:
  ReplaceEquipUnit(uint32_t onlyID, bool slotIsEmpty, std::function<void(uint32_t onlyID)> ReplaceTheEquip);
};

/// Shows the name of a piece in "mingzi", its cell in a holder and its power in a text.
void showPieceSummary(Widget& view, const ItemInfo& piece, std::string_view holder, std::string_view power);

}  // namespace app
