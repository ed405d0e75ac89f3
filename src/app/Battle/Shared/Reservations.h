#pragma once
#include <memory>

#include "app/Battle/Shared/Waiters.h"
#include "app/app.h"
#include "platform/base/Subscription.h"
#include "platform/scene/Task.h"

namespace app {

/// The claims on one thing. Each lasts as long as its owner, a task or a pending request, keeps the token, so
/// nobody has to take it back. A token may outlive the thing.
class Reservations {
 public:
  Subscription add() {
    ++claims_->count;
    return Subscription([claims = claims_] {
      if (--claims->count == 0) claims->waiting.wakeAll();
    });
  }
  bool any() const { return claims_->count > 0; }
  /// Ends with the last of them.
  Task over() { return any() ? claims_->waiting.wait() : Task(); }

 private:
  struct Claims {
    int count = 0;
    Waiters waiting;
  };
  std::shared_ptr<Claims> claims_ = std::make_shared<Claims>();
};

}  // namespace app
