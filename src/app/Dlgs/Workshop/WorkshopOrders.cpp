/*
 * Listens for answers to workshop requests on behalf of screens and dialogs. Each listener is
 * handed to the `hold` of the node it serves, and drops replies that `isDone` rejects, so a
 * refusal neither reaches a screen's callback nor closes a dialog.
 */
#include "app/Dlgs/Workshop/WorkshopOrders.h"

#include <algorithm>

#include "app/Network/messages/Items.h"

namespace app {

namespace {

template <class Request>
void tellOf(Node& screen, const std::function<void(uint32_t, const ItemInfo&)>& done) {
  screen.hold(pendingRequests.onAnswer<Request>([done](const Request& order, const auto& reply) {
    if (!isDone(reply)) return;
    uint32_t sentID = 0;
    // Tested at compile time, so that a request type without an `onlyID` member still compiles
    // here and reports 0.
    if constexpr (requires { order.onlyID; }) sentID = order.onlyID;
    done(sentID, *reply.finaEquipInfo);
  }));
}

template <class Request>
bool usesUp(const Request& request, uint32_t onlyID) {
  return std::ranges::count(request.onlyIDs, onlyID) > 0;
}

// Materials are structs, so the id is projected out of each. As a non-template, this overload is
// preferred to the one above, which needs `onlyIDs`.
bool usesUp(const EnhanceEquip& request, uint32_t onlyID) {
  return std::ranges::count(request.materials, onlyID, &EnhanceMaterial::onlyID) > 0;
}

template <class Request>
void closeIfUsedUp(BaseDlg& dialog, uint32_t onlyID) {
  dialog.hold(pendingRequests.onAnswer<Request>([&dialog, onlyID](const Request& request, const auto& reply) {
    if (isDone(reply) && usesUp(request, onlyID)) dialog.close();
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

// Enhancing the piece itself does not close its dialog, since only the materials of that order are
// searched.
void closeWithPiece(BaseDlg& dialog, uint32_t onlyID) {
  closeIfUsedUp<EnhanceEquip>(dialog, onlyID);
  closeIfUsedUp<MergeEquip>(dialog, onlyID);
  closeIfUsedUp<SellItems>(dialog, onlyID);
}

}  // namespace app
