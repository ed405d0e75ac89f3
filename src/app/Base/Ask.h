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

}  // namespace detail

/// Sends a request that costs something, or whose reply a screen must hear, and shields the screen until the
/// reply. While one of its kind is pending, whichever screen sent that, it sends nothing and returns false.
///
/// `answered` hears the reply to this request, and to no other, on whatever scene is running by then.
///
/// Not for the board's requests, which the input's state guards, nor for one that may get no reply.
template <class Request>
bool ask(const Request& request, ReplyHandler<Request> answered = {}) {
  if (pendingRequests.has<Request>()) return false;
  pendingRequests.add(request, detail::shieldScreen(), std::move(answered));
  client.sendMsg(request);
  return true;
}

/// The same for a screen, which hears the reply only if it is still there.
template <class Request>
bool ask(const Request& request, Node& asker, ReplyHandler<Request> answered) {
  return ask(request, asker.whileAlive([&asker, answered = std::move(answered)](const auto& reply) {
    if (asker.isRunning()) answered(reply);
  }));
}

}  // namespace app
