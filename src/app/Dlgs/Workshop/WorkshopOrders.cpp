#include "app/Dlgs/Workshop/WorkshopOrders.h"

#include <algorithm>

#include "app/Network/messages/Items.h"

namespace app {

namespace {

/// Each of these replies has its own codes, and 0 for success.
template <class Reply>
bool isDone(const Reply& reply) {
  return int(reply.result) == 0;
}

template <class Request>
void tellOf(Node& screen, const std::function<void(uint32_t, const ItemInfo&)>& done) {
  using Reply = typename Request::Reply;
  screen.hold(command.add<Reply>([done](const Reply& reply) {
    const Request* order = pendingRequests.answered<Request>();
    if (!order || !isDone(reply)) return;
    uint32_t sentID = 0;
    if constexpr (requires { order->onlyID; }) sentID = order->onlyID;
    done(sentID, *reply.finaEquipInfo);
  }));
}

template <class Request>
bool usesUp(const Request& request, uint32_t onlyID) {
  return std::ranges::count(request.onlyIDs, onlyID) > 0;
}

bool usesUp(const EnhanceEquip& request, uint32_t onlyID) {
  return std::ranges::count(request.materials, onlyID, &EnhanceMaterial::onlyID) > 0;
}

template <class Request>
void closeIfUsedUp(BaseDlg& dialog, uint32_t onlyID) {
  using Reply = typename Request::Reply;
  dialog.hold(command.add<Reply>([&dialog, onlyID](const Reply& reply) {
    const Request* request = pendingRequests.answered<Request>();
    if (request && isDone(reply) && usesUp(*request, onlyID)) dialog.close();
  }));
}

}  // namespace

bool isWorkshopBusy() {
  return pendingRequests.has<EnhanceEquip>() || pendingRequests.has<MergeEquip>() ||
         pendingRequests.has<RerollEquip>() || pendingRequests.has<AwakenEquip>();
}

void followWorkshop(Node& screen, const std::function<void(uint32_t, const ItemInfo&)>& done) {
  tellOf<EnhanceEquip>(screen, done);
  tellOf<MergeEquip>(screen, done);
  tellOf<RerollEquip>(screen, done);
  tellOf<AwakenEquip>(screen, done);
}

void closeWithPiece(BaseDlg& dialog, uint32_t onlyID) {
  closeIfUsedUp<EnhanceEquip>(dialog, onlyID);
  closeIfUsedUp<MergeEquip>(dialog, onlyID);
  closeIfUsedUp<SellItems>(dialog, onlyID);
}

}  // namespace app
