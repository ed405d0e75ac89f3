#pragma once
#include <functional>
#include <utility>

#include "app/Network/Client.h"
#include "app/Network/PendingRequests.h"
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

template <class Request>
using ReplyHandler = std::function<void(const typename Request::Reply&)>;

namespace detail {

/// Takes all touches, over the dialogs and under the notices, until the subscription ends. It gives up after
/// five seconds, so that a lost reply locks nobody in.
Subscription shieldScreen();

template <class Request>
bool ask(const Request& request, ReplyHandler<Request> answered) {
  if (pendingRequests.has<Request>()) return false;
  pendingRequests.add(request, shieldScreen(), std::move(answered));
  client.sendMsg(request);
  return true;
}

}  // namespace detail

/// Sends a request that costs something, or whose reply a screen must hear, and shields the screen until the
/// reply. While one of its kind is pending, whichever screen sent that, it sends nothing and returns false.
///
/// Not for the board's requests, which the input's state guards, nor for one that may get no reply.
template <class Request>
bool ask(const Request& request) {
  return detail::ask(request, {});
}

/// The same for a screen that hears the reply to this request, and to no other, if it is still there by then.
/// What must happen even without the screen belongs to a listener that outlives it.
template <class Request>
bool ask(const Request& request, Node& asker, ReplyHandler<Request> answered) {
  return detail::ask(request, asker.whileAlive([&asker, answered = std::move(answered)](const auto& reply) {
    if (asker.isRunning()) answered(reply);
  }));
}

}  // namespace app
