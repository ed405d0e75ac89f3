#include "app/Dlgs/Workshop/WorkshopActions.h"

#include "app/Dlgs/Workshop/EquipJuexingDlg.h"
#include "app/Dlgs/Workshop/EquipOpDlg.h"
#include "app/Dlgs/Workshop/EquipXilianDlg.h"

namespace app {

WorkshopActions workshopActions(DlgSlot& slot, const ItemInfo& piece, uint32_t hallHero, Callback opening,
                                Callback closed) {
  const auto opener = [&]<class Dlg>() {
    return [&slot, piece, hallHero, opening, closed] {
      if (opening) opening();
      slot.open<Dlg>(Shade::None, piece, hallHero).onClosed(closed);
    };
  };
  return {.enhance = opener.operator()<EquipOpDlg>(),
          .reroll = opener.operator()<EquipXilianDlg>(),
          .awaken = opener.operator()<EquipJuexingDlg>()};
}

}  // namespace app
