#pragma once
#include <cstdint>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Workshop/MaterialPicker.h"
#include "app/Dlgs/Workshop/WorkshopRules.h"

namespace app {

/// Enhancing: feeds iron and other equipment to a piece, which gains levels with their experience.
class EquipOpDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `hallHero` is the unique id of the hall hero who wears the piece, else 0.
  void show(const ItemInfo& piece, uint32_t hallHero = 0);

 private:
  EnhancePreview preview() const { return previewEnhance(piece_, materials_.chosenExp()); }
  void showPreview();
  void showPurse();
  /// False, with a tip, once the choice reaches the cap.
  bool takesMore() const;
  void onOnekeyFillMatBtn();
  /// These two enhance; merging is `EquipHechengDlg`.
  void onHechengBtn();
  void onHechengResult(const EnhanceEquipResult& reply);

  ItemInfo piece_;
  uint32_t hallHero_ = 0;
  Handle<Layout> view_;
  Handle<Layout> purse_;
  MaterialPicker materials_;
  DlgSlot goldOffer_{*this};
};

}  // namespace app
