#pragma once
#include <cstdint>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Workshop/WorkshopCost.h"
#include "app/Network/messages/Workshop.h"

namespace app {

/// Rerolling: draws new quality entries for a piece, but for those that the player locks. Each lock raises
/// the price.
class EquipXilianDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `hallHero` is the unique id of the hall hero who wears the piece, else 0.
  void show(const ItemInfo& piece, uint32_t hallHero = 0);

 private:
  void showPiece(const ItemInfo& piece);
  void updateLockState();
  void setLock(size_t entry, int locked);
  int locks() const;
  void onXilianBtn();
  void onXilianResult(const std::vector<int>& lockFlags, const RerollEquipResult& reply);

  Handle<Layout> view_;
  RerollEquip request_;  ///< the next one: it names the piece and holds the locks
  WorkshopCost cost_{*this};
};

}  // namespace app
