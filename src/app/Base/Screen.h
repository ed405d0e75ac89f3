#pragma once
#include <functional>
#include <utility>

#include "app/app.h"
#include "app/ext/Command.h"
#include "platform/scene/Node.h"

namespace app {

/// The priority of a listener whose turn comes after those of the other screens.
inline constexpr int kAfterOtherScreens = 2;

/// What every screen adds to its kind of node: it hears the server's replies while it is shown.
template <class Kind>
class Screen : public Kind {
 public:
  using Kind::Kind;

 protected:
  /// Joined the running scene for the first time.
  virtual void addCommand() {}
  /// Left it; the listeners are silent already.
  virtual void onCleanup() {}

  /// Hears a reply while the screen is in the running scene. The player's data have taken it over
  /// by then.
  template <class Reply>
  void listen(std::function<void(const Reply&)> handle, int priority = 1) {
    this->hold(command.add<Reply>(
        [this, handle = std::move(handle)](const Reply& reply) {
          if (this->isRunning()) handle(reply);
        },
        priority));
  }
  /// Does the same after any of several replies: `listenToAny<GoldChanged, GemsChanged>(redraw)`.
  template <class... Replies>
  void listenToAny(const std::function<void()>& handle) {
    (listen<Replies>([handle](const Replies&) { handle(); }), ...);
  }

  void onEnter() override {
    if (!std::exchange(entered_, true)) addCommand();
  }
  void onExit() override { onCleanup(); }

 private:
  bool entered_ = false;
};

}  // namespace app
