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
    if (const auto conf = config.find<TequanRow>(id))
      list.addCell<TequanUnit>(*conf, [id] { ask(BuyPrivilege{id}); });
  }
  listen<BuyPrivilegeResult>([this](const BuyPrivilegeResult& reply) { onBought(reply); });
}

void MallPrivileges::onBought(const BuyPrivilegeResult& reply) {
  using enum PrivilegeOutcome;
  const auto* request = pendingRequests.answered<BuyPrivilege>();
  if (!request) return;
  switch (reply.result) {
    case Bought:
      return mall_.showRewards(reply.items, config.find<TequanRow>(request->tequanID)->tequan);
    case LacksGems:
      return toast.tip(TipKey::LacksGems);
    case NoRoom:
      return toast.tip(TipKey::WarehouseFull);
    default:
      return;
  }
}

}  // namespace app
