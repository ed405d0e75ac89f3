#include "tools/monkey/Payments.h"

#include "platform/base/Concat.h"
#include "tools/monkey/Shape.h"

namespace monkey {

void Payments::answered(const practice::Receipt& receipt, int inputs) {
  std::erase_if(requests_, [=](const Request& old) { return !old.isOpen && old.inputs != inputs; });
  const auto& request = receipt.request;
  for (const Request& old : requests_) {
    if (finding_ || !(receipt.isPaid || old.isPaid) || old.id != request.id || old.payload != request.payload) continue;
    finding_ = platform::concat(nameOf(request.id), " was sent again ",
                                old.isOpen ? "before its reply" : "without an input", receipt.isPaid ? ", and paid" : ", in vain");
  }
  requests_.push_back({request.id, std::string(request.payload), receipt.replyId, receipt.isPaid, inputs});
}

void Payments::delivered(int messageId) {
  for (Request& request : requests_)
    if (request.replyId == messageId) request.isOpen = false;
}

void Payments::screenChanged() {
  for (Request& request : requests_) request.isOpen = false;
}

}  // namespace monkey
