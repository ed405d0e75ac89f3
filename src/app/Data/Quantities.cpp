/*
 * Translates place and slot numbers into rows and names of the growing quantities, with the three
 * slots of idle play looked up in a table of their own.
 */
#include "app/Data/Quantities.h"

namespace app {

namespace {

/// The guardian slots of idle play.
constexpr struct IdleSlot {
  int slot;
  std::string_view name;
  Quantity takes;
} kIdleSlots[] = {
    {7, "商业", Quantity::Counter},
    {8, "知识", Quantity::Attack},
    {9, "传承", Quantity::ShieldRegained},
};

const IdleSlot* idleSlot(int slot) {
  const auto found = std::ranges::find(kIdleSlots, slot, &IdleSlot::slot);
  return found == std::end(kIdleSlots) ? nullptr : found;
}

const QuantityRow* quantityAt(int place) {
  // Any number may be cast here; one outside 1 to 6 matches no row and gives null.
  const auto found = std::ranges::find(kQuantities, Quantity(place), &QuantityRow::quantity);
  return found == std::end(kQuantities) ? nullptr : found;
}

}  // namespace

const QuantityRow* guardedQuantity(int slot) {
  // Slot 8 leads to the row for attack, the same one as slot 2.
  const IdleSlot* idle = idleSlot(slot);
  return idle ? &rowOf(idle->takes) : quantityAt(slot);
}

std::string_view eEffect_Attribute_Name2(int place) {
  // Tells "none" apart from an unknown place, which gives an empty name.
  if (place == 0) return "无";
  const QuantityRow* row = quantityAt(place);
  return row ? row->name : "";
}

std::string_view eEffect_Attribute_Shou(int slot) {
  // Idle slots have names of their own, not those of the quantity they take.
  if (const IdleSlot* idle = idleSlot(slot)) return idle->name;
  const QuantityRow* row = quantityAt(slot);
  return row ? row->name : "";
}

}  // namespace app
