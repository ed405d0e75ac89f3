#pragma once
#include <optional>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Run.h"

namespace app {

/// A consumable of the run with its count: a slot of the item bar, or a cell of its picker. Its owner calls
/// `onClick` or `onTap`. No screen opens it.
class ItemShortcutUnit : public BaseSprite {
 public:
  /// Without an entry it is an empty place, which has no marks.
  explicit ItemShortcutUnit(std::optional<ItemShortBar> entry);

  /// 0 for an empty place.
  int itemID() const { return shortcutInfo_ ? shortcutInfo_->itemID : 0; }
  /// Whether the item works on the hero, and so needs no cell.
  bool isUseToOwner() const;

  /// Shows another item or count with a flash. The same entry changes nothing.
  void UpdateUnit(const ItemShortBar& entry);
  void flash();
  void SetSelected(bool selected);
  bool selectState() const { return selected_; }
  void setUsing(bool inUse);

 private:
  void showEntry();

  std::optional<ItemShortBar> shortcutInfo_;
  Layout& view_;
  bool selected_ = false;
};

/// Shows a panel of the style "itemWords" with the name and description of an item.
void showItemWords(Widget& panel, int itemID);

}  // namespace app
