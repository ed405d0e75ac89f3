#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// What awakening or rerolling takes: gold ("jiaqian") and an item ("cailiao", "suipianTxt"). A member of the
/// dialog whose widgets it fills. Only the item is checked here; the server says whether the gold suffices.
class WorkshopCost {
 public:
  explicit WorkshopCost(Node& dialog) : purchase_(dialog) {}

  void wire(Widget& view, int itemID);
  /// Shows the amounts against what the player holds now. One that is absent stays as it was shown.
  void set(Whole gold, Whole items);
  /// Whether the warehouse held the items at the last look. If not, opens their quick purchase.
  bool hasItemsOrOffersThem();

 private:
  void recount() { set(gold_, items_); }

  Handle<Widget> view_;
  int itemID_ = 0;
  Whole gold_;
  Whole items_;
  bool lacksItems_ = false;
  DlgSlot purchase_;
};

}  // namespace app
