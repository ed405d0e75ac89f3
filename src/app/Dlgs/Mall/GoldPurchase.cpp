/*
 * Opens the fee dialog in the caller's slot, with one callback that sends BuyGold and one left
 * empty.
 */
#include "app/Dlgs/Mall/GoldPurchase.h"

#include "app/Base/Ask.h"
#include "app/Dlgs/CommandFeeDlg.h"
#include "app/Network/messages/Role.h"

namespace app {

BaseDlg& offerGold(DlgSlot& slot) {
  constexpr int kOfferText = 549;
  const auto buy = [] { ask(BuyGold{}); };
  return slot.open<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::BuyGold, kOfferText, buy, Callback{});
}

}  // namespace app
