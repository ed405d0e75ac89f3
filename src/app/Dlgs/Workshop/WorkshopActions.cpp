/*
 * Packs a piece, its wearer and a dialog slot into one value and hands out three callbacks, each
 * with its own copy, that open the matching dialog.
 */
#include "app/Dlgs/Workshop/WorkshopActions.h"

#include "app/Dlgs/Workshop/EquipJuexingDlg.h"
#include "app/Dlgs/Workshop/EquipOpDlg.h"
#include "app/Dlgs/Workshop/EquipXilianDlg.h"

namespace app {

namespace {

/// What any of the three dialogs is opened with.
struct Visit {
  template <class Dlg>
  void open() const {
    if (opening) opening();
    slot.open<Dlg>(Shade::None, piece, hallHero);
  }

  // A reference, so the slot must outlive the callbacks; the piece is a copy and needn't.
  DlgSlot& slot;
  ItemInfo piece;
  uint32_t hallHero;
  Callback opening;
};

}  // namespace

WorkshopActions workshopActions(DlgSlot& slot, const ItemInfo& piece, uint32_t hallHero, Callback opening) {
  const Visit visit{slot, piece, hallHero, std::move(opening)};
  return {.enhance = [visit] { visit.open<EquipOpDlg>(); },
          .reroll = [visit] { visit.open<EquipXilianDlg>(); },
          .awaken = [visit] { visit.open<EquipJuexingDlg>(); }};
}

}  // namespace app
