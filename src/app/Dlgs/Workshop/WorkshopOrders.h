#pragma once
#include <cstdint>
#include <functional>

#include "app/Base/Ask.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Workshop.h"

// The workshop's requests. A late reply may find another dialog open, or one for another piece.

namespace app {

bool isWorkshopBusy();

/// Asks, unless any order of the workshop is pending: that may change or use up what this one names.
template <class Request>
bool placeOrder(const Request& request) {
  return !isWorkshopBusy() && ask(request);
}

/// Each reply of the workshop has its own codes, and 0 for success.
template <class Reply>
bool isDone(const Reply& reply) {
  return int(reply.result) == 0;
}

/// Tells a screen of each order that has succeeded, whichever dialog placed it. `sentID` is the unique id of
/// the piece that was worked on, and 0 for a merge.
void followWorkshop(Node& screen, const std::function<void(uint32_t sentID, const ItemInfo& made)>& done);

/// The unique id of the piece that a dialog shows after an answer, if the order was for its piece: what was
/// made may have a new one.
template <class Order>
uint32_t pieceAfter(const Order& order, const typename Order::Reply& reply) {
  return isDone(reply) ? reply.finaEquipInfo->onlyID : order.onlyID;
}

/// Closes a dialog when a request from before its opening turns out to have used up or sold its piece.
void closeWithPiece(BaseDlg& dialog, uint32_t onlyID);

}  // namespace app
