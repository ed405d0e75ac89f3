#pragma once
#include <memory>

#include "practice/Account.h"

namespace app {
class Config;
}

namespace practice {

/// A new stack or piece, as it would be found: with an id of its own and, for equipment, with its attributes.
std::shared_ptr<ItemInfo> makeItem(int itemID, int num, const Config& sheets);

/// Gives what a file only names the rest that the client needs.
void completeItem(ItemInfo& item, const Config& sheets);
void completeWorn(WornEquip& piece, const Config& sheets);

/// Gives what has no id yet one that no other item, hero or card of this server has.
void completeOnlyID(uint32_t& onlyID);

}  // namespace practice
