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
  /// Joined the running scene.
  virtual void addCommand() {}
  /// Left it; the listeners are gone already.
  virtual void onCleanup() {}

  /// Hears a reply until the screen leaves the scene, by whatever road. The player's data have taken it over
  /// by then. With priority 2 its turn comes after the screens that listen with 1.
  template <class Reply>
  void listen(std::function<void(const Reply&)> handle, int priority = 1) {
    this->hold(command.add<Reply>(std::move(handle), priority));
  }
  /// Does the same after any of several replies: `listenToAny<GoldChanged, GemsChanged>([this] { showPurse();
  /// })`.
  template <class... Replies>
  void listenToAny(const std::function<void()>& handle) {
    (listen<Replies>([handle](const Replies&) { handle(); }), ...);
  }

  void onEnter() override { addCommand(); }
  void onExit() override { onCleanup(); }
};

}  // namespace app
