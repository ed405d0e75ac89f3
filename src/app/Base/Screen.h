#pragma once
#include <functional>

#include "app/app.h"
#include "app/ext/Command.h"
#include "platform/scene/Node.h"

namespace app {

/// What every screen adds to its kind of node: it hears the server's replies while it is shown.
template <class Kind>
class Screen : public Kind {
 public:
  using Kind::Kind;

 protected:
  /// Hears a reply until the screen leaves the scene, by whatever road. Data tables listen at priority 1
  /// since start-up, so what they keep is current when a screen's turn comes; take 2 to run after
  /// screens that listen at 1.
  template <class Reply>
  void listen(std::function<void(const Reply&)> handle, int priority = 1) {
    this->hold(command.add<Reply>(priority, std::move(handle)));
  }
};

}  // namespace app
