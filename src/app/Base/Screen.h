#pragma once
#include <functional>
#include <utility>

#include "app/Network/PendingRequests.h"
#include "app/app.h"
#include "app/ext/Command.h"
#include "platform/scene/Node.h"

namespace app {

/// Adds message listeners to a kind of node. They are active while the node is in the running scene.
template <class Kind>
class Screen : public Kind {
 public:
  using Kind::Kind;

 protected:
  /// Called when it first joins the running scene.
  virtual void addCommand() {}
  /// Called when it leaves the scene; the listeners are already inactive.
  virtual void onCleanup() {}

  /// Listens to a message while the screen is in the running scene. The player's data are updated first.
  template <class Reply>
  void listen(std::function<void(const Reply&)> handle, ListenOrder order = ListenOrder::Screens) {
    this->hold(command.add<Reply>(
        [this, handle = std::move(handle)](const Reply& reply) {
          if (this->isRunning()) handle(reply);
        },
        order));
  }
  /// Does the same after any of several replies: `listenToAny<GemsChanged, RoleLevelChanged>(redraw)`.
  template <class... Replies>
  void listenToAny(const std::function<void()>& handle) {
    (listen<Replies>([handle](const Replies&) { handle(); }), ...);
  }

  /// The same for the reply to a request that went out through `ask`, whoever has asked.
  template <class Request>
  void onAnswer(AnswerHandler<Request> handle, ListenOrder order = ListenOrder::Screens) {
    this->hold(pendingRequests.onAnswer<Request>(
        [this, handle = std::move(handle)](const Request& request, const typename Request::Reply& reply) {
          if (this->isRunning()) handle(request, reply);
        },
        order));
  }

  void onEnter() override {
    if (!std::exchange(entered_, true)) addCommand();
  }
  void onExit() override { onCleanup(); }

 private:
  bool entered_ = false;
};

}  // namespace app
