/*
 * Keeps the requests the server has answered, and notes one that is paid again with no new
 * purchase behind it.
 */
#include "tools/monkey/Payments.h"

#include <algorithm>

#include "tools/monkey/Shape.h"

namespace monkey {

void Payments::answered(const practice::Receipt& receipt, int inputs) {
  // Runs before the search, so an equal request is found only if it is still open or was answered
  // at the same input count.
  std::erase_if(requests_, [=](const Request& old) { return !old.isOpen && old.inputs != inputs; });
  const auto& request = receipt.request;
  const auto old = std::ranges::find_if(
      requests_, [&](const Request& it) { return it.id == request.id && it.payload == request.payload; });
  if (receipt.isPaid && old != requests_.end())
    finding_ = nameOf(request.id) + " was sent again and paid " +
               (old->isOpen ? "before its reply" : "without an input");
  requests_.push_back({request.id, std::string(request.payload), receipt.replyId, inputs});
}

void Payments::delivered(int messageId) {
  for (Request& request : requests_)
    if (request.replyId == messageId) request.isOpen = false;
}

void Payments::screenChanged() {
  for (Request& request : requests_) request.isOpen = false;
}

}  // namespace monkey
