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
    slot.open<Dlg>(Shade::None, piece, hallHero).onClosed(closed);
  }

  DlgSlot& slot;
  ItemInfo piece;
  uint32_t hallHero;
  Callback opening;
  Callback closed;
};

}  // namespace

WorkshopActions workshopActions(DlgSlot& slot, const ItemInfo& piece, uint32_t hallHero, Callback opening,
                                Callback closed) {
  const Visit visit{slot, piece, hallHero, std::move(opening), std::move(closed)};
  return {.enhance = [visit] { visit.open<EquipOpDlg>(); },
          .reroll = [visit] { visit.open<EquipXilianDlg>(); },
          .awaken = [visit] { visit.open<EquipJuexingDlg>(); }};
}

}  // namespace app
