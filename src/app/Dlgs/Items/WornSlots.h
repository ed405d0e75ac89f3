#pragma once
#include <array>
#include <functional>
#include <memory>
#include <vector>

#include "app/Dlgs/Items/ItemGrid.h"

namespace app {

/// The six slots of a hero's equipment in a layout (style "wornSlots"), by position: 1 weapon, 2 hat,
/// 3 clothes, 4 shoes, 5 back, any other the accessory. A member of the dialog that owns the layout.
class WornSlots {
 public:
  /// A slot was tapped; with the piece in it, or nothing for an empty one.
  using Tapped = std::function<void(int position, const std::shared_ptr<ItemInfo>& piece)>;
  enum class Entrance { AtOnce, OneByOne };

  WornSlots(Widget& view, Tapped tapped);
  WornSlots(const WornSlots&) = delete;

  /// The cell of a piece that he still wears stays.
  void show(const std::vector<std::shared_ptr<WornEquip>>& equips, Entrance entrance = Entrance::AtOnce);
  /// Puts a piece that was just equipped into its slot, with a sparkle.
  void wear(std::shared_ptr<ItemInfo> piece);
  /// Nothing for an empty slot.
  ItemGrid* cell(int position) const { return slotAt(position).cell.get(); }

  /// Whether the worn pieces react to a tap. The empty slots always do.
  void setBrowsable(bool browsable);

  /// Frames the slot for which a piece is being chosen, and no other.
  void showChoice(int position, bool hasCandidates);
  void hideChoice() { choice_.remove(); }
  /// Marks the slot that the selected piece would go into, and no other.
  void showTarget(int position);
  void hideTarget() { target_.remove(); }

 private:
  struct Slot {
    Handle<Widget> widget;
    Handle<ItemGrid> cell;
  };
  static size_t indexOf(int position);
  const Slot& slotAt(int position) const { return slots_[indexOf(position)]; }
  ItemGrid* put(std::shared_ptr<ItemInfo> piece);
  void wire(ItemGrid& cell);

  Tapped tapped_;
  bool browsable_ = true;
  std::array<Slot, 6> slots_;
  Handle<Node> choice_;
  Handle<Node> target_;
};

}  // namespace app
