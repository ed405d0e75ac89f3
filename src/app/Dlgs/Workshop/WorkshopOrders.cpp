#include "app/Dlgs/Workshop/WorkshopOrders.h"

namespace app {

namespace {

template <class Request>
void follow(Node& screen, const std::function<void(uint32_t, const ItemInfo&)>& done) {
  using Reply = typename Request::Reply;
  screen.hold(command.add<Reply>([done](const Reply& reply) {
    const Request* order = pendingRequests.answered<Request>();
    if (!order || reply.result != 0) return;
    uint32_t sentID = 0;
    if constexpr (requires { order->onlyID; }) sentID = order->onlyID;
    done(sentID, *reply.finaEquipInfo);
  }));
}

}  // namespace

bool isWorkshopBusy() {
  return pendingRequests.has<EnhanceEquip>() || pendingRequests.has<MergeEquip>() ||
         pendingRequests.has<RerollEquip>() || pendingRequests.has<AwakenEquip>();
}

void followWorkshop(Node& screen, const std::function<void(uint32_t, const ItemInfo&)>& done) {
  follow<EnhanceEquip>(screen, done);
  follow<MergeEquip>(screen, done);
  follow<RerollEquip>(screen, done);
  follow<AwakenEquip>(screen, done);
}

}  // namespace app
