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

/// Takes all touches, over the dialogs and under the notices, and greys the button that has just been tapped,
/// until the subscription ends. It gives the touches back after five seconds, so that a lost reply locks
/// nobody in. The place of that button takes no second half of a double tap, either.
Subscription shieldScreen();

template <class Request>
bool send(const Request& request, bool shielded, ReplyHandler<Request> answered) {
  if (pendingRequests.has<Request>()) return false;
  pendingRequests.add(request, shielded ? shieldScreen() : Subscription(), std::move(answered));
  client.sendMsg(request);
  return true;
}

template <class Handler>
Handler whileRunning(Node& asker, Handler answered) {
  return asker.whileAlive([&asker, answered = std::move(answered)](const auto& reply) {
    if (asker.isRunning()) answered(reply);
  });
}

}  // namespace detail

/// Sends a request that costs something, and shields the screen until the reply. While one of its kind is
/// pending, whichever screen sent that, it sends nothing and returns false.
///
/// Screens present the reply with `onAnswer`. `answered` is for what belongs to this one call: it hears the
/// reply to this request, and to no other, on whatever scene is running by then.
///
/// Not for the board's requests, which the input's state guards, nor for one that may get no reply.
template <class Request>
bool ask(const Request& request, ReplyHandler<Request> answered = {}) {
  return detail::send(request, true, std::move(answered));
}

/// The same for a screen, which hears the reply only if it is still there.
template <class Request>
bool ask(const Request& request, Node& asker, ReplyHandler<Request> answered) {
  return ask(request, detail::whileRunning(asker, std::move(answered)));
}

/// The same without the shield, for a screen that may be left meanwhile.
template <class Request>
bool askUnshielded(const Request& request, Node& asker, ReplyHandler<Request> answered) {
  return detail::send(request, false, detail::whileRunning(asker, std::move(answered)));
}

}  // namespace app
