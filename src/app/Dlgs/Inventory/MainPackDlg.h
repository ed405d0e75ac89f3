#pragma once
#include <cstdint>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Items/ItemPage.h"

namespace app {

/// The warehouse: lists the stored items by kind, leads to the workshop and sells. It keeps no list of its
/// own; every page is read from `bagdata`.
class MainPackDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  using OnlyIDs = std::vector<uint32_t>;

  void onTab();
  void createItemList();

  void describe(ItemGrid& cell);
  void clearHighlight();

  /// Enters or leaves the sell mode, with nothing chosen.
  void setSelling(bool selling);
  /// Gives the cells the marks and the taps of the mode, and shows the sale's controls.
  void SetSellBtnState();
  void AddSelect(uint32_t onlyID, bool chosen);
  void showTotal();
  bool isBeingSold(uint32_t onlyID) const;
  void onOKSellBtn();

  Handle<Layout> view_;
  Tabs tabs_;
  Pager pager_;
  ItemCells cells_;
  Handle<Node> tips_;
  DlgSlot workshop_{*this};
  bool awaitsRecord_ = true;
  bool selling_ = false;
  OnlyIDs selectDels_;  ///< chosen for sale, in the order of choosing; all are on the page
  OnlyIDs lastSale_;    ///< marked until the reply
};

}  // namespace app
