#pragma once
#include <memory>

#include "practice/Account.h"

namespace app {
class Config;
struct EquipmentRow;
}  // namespace app

namespace practice {

/// A new stack or piece, as it would be found: with an id of its own and, for equipment, with its attributes.
std::shared_ptr<ItemInfo> makeItem(int itemID, int num, const Config& sheets);

/// An attribute as a piece of that row has it at a level.
EquipEntry makeEntry(int entryID, const EquipmentRow& piece, int level, const Config& sheets);
/// What an attribute gains while its piece rises from one level to another.
int entryGrowth(int entryID, int fromLevel, int toLevel, const Config& sheets);

/// The same piece in the warehouse and on a hero. The player has seen it.
std::shared_ptr<ItemInfo> asStack(const WornEquip& piece);
std::shared_ptr<WornEquip> asWorn(const ItemInfo& piece);

/// Whether his profession allows it. A hero without one wears anything.
bool mayWear(const HeroInfo& hero, const EquipmentRow& piece, const Config& sheets);

/// The piece in a slot, or null.
std::shared_ptr<WornEquip> wornIn(int slot, const std::vector<std::shared_ptr<WornEquip>>& equips,
                                  const Config& sheets);

/// Gives what a file only names the rest that the client needs.
void completeItem(ItemInfo& item, const Config& sheets);
void completeWorn(WornEquip& piece, const Config& sheets);

/// Gives what has no id yet one that no other item, hero or card of this server has.
void completeOnlyID(uint32_t& onlyID);

}  // namespace practice
