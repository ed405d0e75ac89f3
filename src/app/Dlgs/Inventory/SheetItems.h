#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "app/Data/BagData.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Items/ItemPage.h"
#include "app/Dlgs/Items/WornSlots.h"

namespace app {

/// The items of a hero sheet: the worn slots, one page of the list, and what the player has selected in
/// them. A tap on a piece marks the slot that it would go into; a tap on a slot marks the pieces that fit it.
class SheetItems {
 public:
  struct Callbacks {
    std::function<void(const ItemInfo&)> listedTapped;
    std::function<void(const ItemInfo&)> wornTapped;
    std::function<void()> pageTurned;
  };

  SheetItems(Widget& view, Callbacks callbacks);
  SheetItems(const SheetItems&) = delete;

  WornSlots& slots() { return slots_; }
  /// Shows the current page of a list, or its last one.
  void showPageOf(const BagData::Items& items);
  /// Nothing before the first page is built, or if that is empty.
  ItemGrid* firstCell() const;
  /// Acts as a tap on a cell of the page.
  void browse(ItemGrid& cell);
  void clearSelection();
  /// Marks the pieces on the page that fit the chosen slot, if that is still empty.
  void chooseAgain();

  /// From now on a tap chooses an item for discarding, and the page can't be turned.
  void startChoosing();
  /// Answers the unique ids in the order in which they were chosen. Their marks stay on the cells.
  std::vector<uint32_t> endChoosing();
  /// Leaves marks only on what is chosen now.
  void markChosen();

 private:
  void wire(ItemGrid& cell);
  void setChoosing(bool choosing);
  void clearOtherSelected(ItemGrid& cell);
  void clearEquipOtherSelected(int position, const std::shared_ptr<ItemInfo>& piece);

  Callbacks callbacks_;
  Widget& container_;
  WornSlots slots_;
  Pager pager_;
  ItemCells cells_;

  Handle<ItemGrid> curSelect_;
  std::optional<int> chosenSlot_;  ///< while the pieces for a slot are highlighted
  Handle<Node> candidateEffect_;

  bool choosing_ = false;
  std::vector<uint32_t> selectDels_;
};

}  // namespace app
