#pragma once
#include <functional>
#include <memory>

#include "app/Dlgs/Items/ItemIcon.h"

namespace app {

/// The cell of an item that the player holds, with its marks. It recognises taps and leaves their meaning to
/// its owner: one of `onBrowse`, `onToggle` and `onPick` chooses the reaction, and a later call replaces it.
/// Without any it only shows. An empty cell ignores all marks and taps.
class ItemGrid : public ItemIcon {
 public:
  enum class Kind {
    List,     ///< lets touches through, so that its list scrolls
    Worn,     ///< in a slot, from which it keeps touches
    Display,  ///< never shows the new mark
  };
  enum class Count { AboveOne, Always };

  /// Shares the record with its owner. Without a record the cell is empty.
  explicit ItemGrid(std::shared_ptr<ItemInfo> item = nullptr, Kind kind = Kind::List,
                    Count count = Count::AboveOne);
  /// A display cell.
  explicit ItemGrid(const RewardItem& reward, Count count = Count::AboveOne);

  /// Nothing for an empty cell.
  const std::shared_ptr<ItemInfo>& itemInfo() const { return item_; }
  /// Takes a newer record of the same item, and keeps its marks. False for another item, which changes
  /// nothing.
  bool UpdateInfo(std::shared_ptr<ItemInfo> item);
  /// Writes a count into the record and shows it.
  void UpdateNum1(int count);

  /// Whether the item may be sold or discarded.
  bool isForSale() const;

  // ---- Taps

  /// To look at the item: a list cell shows its selection frame, a worn cell hides it.
  ItemGrid& onBrowse(std::function<void()> browse);
  /// To choose what to sell or discard: toggles the chosen mark, silently. An item that can't be sold ignores
  /// the tap.
  ItemGrid& onToggle(std::function<void(bool chosen)> toggled);
  /// To choose a material: the owner decides, and sets the mark or adds a unit.
  ItemGrid& onPick(std::function<void()> pick);

  // ---- Marks

  void SetSelectedVisible(bool visible) { setMark("xuankuang", visible); }
  void setChosen(bool chosen);
  bool isChosen() const { return chosen_; }
  void setJinshou(bool visible) { setMark("jinshou", visible); }    ///< not for sale
  void setzhanyong(bool visible) { setMark("zhanyong", visible); }  ///< in use
  /// Marks a new item as seen, in the warehouse and on the server, too.
  void SetNewFlag();
  /// The same for this record alone.
  void SetNewVisible();

  // ---- Units that are chosen to be fed to a piece of equipment. The cell is chosen while there are any.

  void AddSelectNum(int units);
  int selectNum() const { return selectNum_; }
  int getLeftNum() const { return item_ ? item_->itemNum - selectNum_ : 0; }
  /// The experience that one unit gives, and that the chosen ones give.
  int unitExp() const;
  int GetExpVal() const { return unitExp() * selectNum_; }
  /// Called after the minus button has taken a unit off.
  ItemGrid& onUnitRemoved(std::function<void()> removed);

 private:
  void react(std::function<void()> tap);
  void showNewMark();

  std::shared_ptr<ItemInfo> item_;
  Kind kind_;
  bool chosen_ = false;
  int selectNum_ = 0;
  std::function<void()> unitRemoved_;
};

}  // namespace app
