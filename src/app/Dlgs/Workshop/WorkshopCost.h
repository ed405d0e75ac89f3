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
  /// Shows the amounts against what the player holds. One that is absent stays as it was.
  void set(Whole gold, Whole items);
  /// Whether the warehouse holds the items. If not, opens their quick purchase.
  bool hasItemsOrOffersThem();

 private:
  void show();

  Handle<Widget> view_;
  int itemID_ = 0;
  Whole gold_;
  Whole items_;
  DlgSlot purchase_;
};

}  // namespace app
