#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "app/Data/BagData.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Items/ItemPage.h"
#include "app/Network/messages/Workshop.h"

namespace app {

/// The pages of materials in the enhance dialog, the units that are chosen from them, and the switch that
/// spares good equipment. While anything is chosen the page can't be turned.
class MaterialPicker {
 public:
  /// `wantsMore` is asked before a tap adds a unit; `changed` follows every change of the choice.
  void wire(Widget& view, std::function<bool()> wantsMore, std::function<void()> changed);

  /// Shows these, on the same page as far as there is one. What was chosen and is still there stays chosen.
  void offer(BagData::Items materials);
  void clear();
  /// Adds units in the order of the page until they are worth so much, or the page has no more.
  void fill(int64_t exp);

  bool empty() const { return selectGrids_.empty(); }
  int64_t chosenExp() const;
  std::vector<EnhanceMaterial> chosen() const;

 private:
  void createItemList();
  void onPick(ItemGrid& cell);
  bool canGive(const ItemGrid& cell) const;
  void take(ItemGrid& cell, int units);
  void onChanged();
  void showSwitch();

  Handle<Widget> view_;
  std::function<bool()> wantsMore_;
  std::function<void()> changed_;
  BagData::Items materials_;
  Pager pager_;
  ItemCells cells_;
  ItemCells selectGrids_;  ///< those with chosen units, in the order of their first
};

}  // namespace app
