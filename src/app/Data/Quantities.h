#pragma once
#include <algorithm>
#include <string_view>

#include "app/Common/Config/HeroTables.h"
#include "app/Network/messages/Hall.h"

namespace app {

/// The six numbers of a hero that grow, as the server counts them: the places of his growth points and of
/// what a level brings, the attributes of the hall, and the first six guardian slots.
enum class Quantity { HitPoints = 1, Attack, Magic, Counter, Shield, ShieldRegained };

struct QuantityRow {
  Quantity quantity;
  std::string_view name;
  int Attr8::* hallNumber;
  Numbers ArmRow::* growth;  ///< by the stars of a profession
};
inline constexpr QuantityRow kQuantities[] = {
    {Quantity::HitPoints, "生命", &Attr8::maxHP, &ArmRow::lifeups},
    {Quantity::Attack, "攻击", &Attr8::attack, &ArmRow::attackups},
    {Quantity::Magic, "魔力", &Attr8::moli, &ArmRow::yuansuups},
    {Quantity::Counter, "反击", &Attr8::refun, &ArmRow::fanjiups},
    {Quantity::Shield, "护盾", &Attr8::maxHudun, &ArmRow::hujiaMaxups},
    {Quantity::ShieldRegained, "回盾", &Attr8::huidun, &ArmRow::huidunups},
};

constexpr const QuantityRow& rowOf(Quantity quantity) {
  return *std::ranges::find(kQuantities, quantity, &QuantityRow::quantity);
}

/// What counts of the guardian in a slot: the slots of idle play, 7 to 9, take his counter, attack and shield
/// regained again. Null for a number that is no slot.
const QuantityRow* guardedQuantity(int slot);

/// By place, from 1; 0 is "none".
std::string_view eEffect_Attribute_Name2(int place);
/// By guardian slot; the screens add "守护".
std::string_view eEffect_Attribute_Shou(int slot);

}  // namespace app
