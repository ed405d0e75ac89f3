#pragma once
#include <cstdint>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Workshop/WorkshopCost.h"
#include "app/Network/messages/Workshop.h"

namespace app {

/// Awakening: turns a piece into the form that its row names. The dialog closes after a success.
class EquipJuexingDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `hallHero` is the unique id of the hall hero who wears the piece, else 0.
  void show(const ItemInfo& piece, uint32_t hallHero = 0);

 private:
  void onJuexingBtn(const AwakenEquip& request);
  void onJuexingResult(const AwakenEquipResult& reply);

  WorkshopCost cost_{*this};
};

}  // namespace app
