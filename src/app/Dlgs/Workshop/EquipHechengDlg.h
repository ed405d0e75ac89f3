#pragma once
#include <array>
#include <memory>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Workshop/WorkshopRules.h"
#include "app/Network/messages/Workshop.h"

namespace app {

/// Merging: three pieces of one tier, quality and slot, from the warehouse or the current hero, become one.
class EquipHechengDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  using Piece = std::shared_ptr<ItemInfo>;

  void showTierIntro();
  /// Redraws all that follows from the slots.
  void updateCailiaoRq();
  void createItemList();
  /// The row of a chosen piece, which stands for all of them.
  Row<EquipmentRow> equipConf() const;
  /// The slot that holds a piece, or null.
  Piece* slotOf(const ItemInfo& piece);
  void toggle(const Piece& piece);
  void onHechengBtn();
  void onHechengResult(const MergeEquipResult& reply);
  void displayRetItems(const std::vector<RewardItem>& items);

  Handle<Layout> view_;
  Pager pager_;
  int curUnlockCj_ = 0;  ///< the highest tier that can be merged
  std::array<Piece, 3> slots_;
};

}  // namespace app
