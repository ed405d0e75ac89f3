#pragma once
#include <memory>

#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

/// The claims on one thing. Each lasts as long as its owner, a task or a pending request, keeps the token, so
/// nobody has to take it back. A token may outlive the thing.
class Reservations {
 public:
  Subscription add() {
    ++*count_;
    return Subscription([count = count_] { --*count; });
  }
  bool any() const { return *count_ > 0; }

 private:
  std::shared_ptr<int> count_ = std::make_shared<int>(0);
};

}  // namespace app
