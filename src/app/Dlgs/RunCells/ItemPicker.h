#pragma once
#include <functional>
#include <vector>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Controls/Selection.h"
#include "app/Dlgs/RunCells/ItemShortcutUnit.h"
#include "platform/scene/Task.h"

namespace app {

/// The panel that slides in from the right edge with the usable items of the run pack, of which one is chosen
/// for a slot of the item bar. No screen opens it.
class ItemPicker : public BaseSprite {
 public:
  /// What it asks and tells the bar.
  struct Bar {
    std::function<bool(int itemID)> holds;
    std::function<void()> opening;
    /// Whether the slots should offer themselves for the chosen item.
    std::function<void(bool offered)> offerSlots;
  };

  explicit ItemPicker(Bar bar);

  /// Whether it lists its cells, so that a tap on a slot means "put it here".
  bool IsDropItemShortcutState() const { return !selectItemUnits_.empty(); }
  /// 0 for none.
  int chosenItem() const;
  /// The chosen item has taken the slot of another.
  void showReplaced(int formerItemID);

 private:
  Task onViewSelectItemPanel();
  Task onDisviewSelectItemPanel();
  void createSelectItemList();
  void SelectAItemForAddShotcut(ItemShortcutUnit& cell);
  bool IsHasInShortcut(int itemID) const;

  Bar bar_;
  Layout& view_;
  std::vector<Handle<ItemShortcutUnit>> selectItemUnits_;
  Selection<ItemShortcutUnit, &ItemShortcutUnit::SetSelected> chosen_;
  int allUseItemNum_ = 0;
};

}  // namespace app
