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
  constexpr int kLastForSale = 5;
  ListView& list = body.list("rongqi");
  for (int id = 1; id <= kLastForSale; ++id) {
    if (const auto conf = config.find<TequanRow>(id))
      rows_.push_back(list.addCell<TequanUnit>(*conf, [this](TequanUnit& row) { BuyTequan(row); }));
  }
  listen<BuyPrivilegeResult>([this](const BuyPrivilegeResult& reply) { onBought(reply); });
}

void MallPrivileges::UpdateState(int tequanID) {
  for (const auto& row : rows_)
    if (row->tequanID() == tequanID) row->UpdateState();
}

void MallPrivileges::BuyTequan(TequanUnit& row) {
  if (ask(BuyPrivilege{row.tequanID()})) row.setBuyable(false);
}

void MallPrivileges::onBought(const BuyPrivilegeResult& reply) {
  enum { kBought = 0, kLacksGems = 2, kNoRoom = 3 };
  const auto* request = pendingRequests.answered<BuyPrivilege>();
  if (!request) return;
  for (const auto& row : rows_) row->setBuyable(true);
  switch (reply.result) {
    case kBought:
      mall_.showRewards(reply.items, config.find<TequanRow>(request->tequanID)->tequan);
      UpdateState(request->tequanID);
      return mall_.onPrivilegeBought();
    case kLacksGems:
      return toast.tip(TipKey::LacksGems);
    case kNoRoom:
      return toast.tip(TipKey::WarehouseFull);
  }
}

}  // namespace app
