/*
 * Lists the privileges for sale and handles their purchase. Each cell gets a callback that sends
 * BuyPrivilege, and onBought turns the reply into a reward pop-up or a tip.
 */
#include "app/Dlgs/Mall/MallPrivileges.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Dlgs/Mall/ShopMallDlg.h"
#include "app/Dlgs/Mall/TequanUnit.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/ListView.h"

namespace app {

MallPrivileges::MallPrivileges(ShopMallDlg& mall, Widget& body) : mall_(mall) {
  ListView& list = body.list("rongqi");
  for (int id = 1; id <= kLastForSale; ++id) {
    // Ids without a row are skipped and leave no gap in the list.
    if (const auto conf = config.find<TequanRow>(id))
      list.addCell<TequanUnit>(*conf, [id] { ask(BuyPrivilege{id}); });
  }
  onAnswer<BuyPrivilege>([this](const auto& sent, const auto& reply) { onBought(sent.tequanID, reply); });
}

void MallPrivileges::onBought(int tequanID, const BuyPrivilegeResult& reply) {
  using enum PrivilegeOutcome;
  switch (reply.result) {
    case Bought:
      // Needs a row for this id, which holds for purchases from the list, where cells are made
      // only for rows found.
      return mall_.showRewards(reply.items, config.find<TequanRow>(tequanID)->tequan);
    case LacksGems:
      return toast.tip(TipKey::LacksGems);
    case NoRoom:
      return toast.tip(TipKey::WarehouseFull);
    default:
      return;
  }
}

}  // namespace app
