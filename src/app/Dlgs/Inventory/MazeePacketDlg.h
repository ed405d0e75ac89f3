#pragma once
#include "app/Dlgs/Inventory/HeroSheetDlg.h"

namespace app {

/// The hero sheet of a run. It lists all items and can discard them, and it stays open while there are more
/// than the pack holds.
class MazeePacketDlg : public HeroSheetDlg {
 public:
  using HeroSheetDlg::HeroSheetDlg;

  /// `closePacketDlg` is called when the player has closed the pack. One that has not shown its items yet
  /// counts as full.
  void show(std::function<void(bool isPacketFull)> closePacketDlg = {});

 private:
  BagData::Items listedItems() const override;
  void onListed() override;
  void onWarehouseFull() override;
  void onPageShown() override;
  void onArmDetain() override;

  void startDiscarding();
  void confirmDiscarding();
  void undoDiscarding();
  /// Answers what was chosen.
  std::vector<uint32_t> endDiscarding();
  void showDiscardControls(bool discarding);
  void leave();

  std::function<void(bool)> closePacketDlg_;
  bool isPacketFull_ = true;
};

}  // namespace app
