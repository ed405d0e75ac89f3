#pragma once
#include <any>
#include <functional>
#include <map>
#include <utility>

#include "app/app.h"
#include "app/ext/Command.h"
#include "platform/base/Subscription.h"

namespace app {

/// What hears the reply to a request, and that request.
template <class Request>
using AnswerHandler = std::function<void(const Request&, const typename Request::Reply&)>;

/// The requests that went out through `ask` (app/Base/Ask.h) and still await their reply. They belong to the
/// connection, not to a screen: only the reply or the end of the connection ends the wait.
///
/// A request names its `Reply`, and at most one is pending for each kind of reply, so a reply answers exactly
/// that one. Where a message of that kind may also mean something else, an inline
/// `bool isAnsweredBy(const Request&, const Reply&)` tells them apart. It stands in the request's header, so
/// that `add` means the same in every file.
class PendingRequests {
 public:
  template <class Request>
  bool has() const {
    return pending_.contains(Request::Reply::id);
  }
  /// Whether the reply that is being heard answers such a request.
  template <class Request>
  bool isAnswered() const {
    return answered<Request>() != nullptr;
  }

  /// Hears each reply to such a request, whoever has asked, but none that nobody asked for. It ends with what
  /// this returns. Screens have `onAnswer` of their own.
  template <class Request>
  Subscription onAnswer(AnswerHandler<Request> handle, ListenOrder order = ListenOrder::Screens) {
    using Reply = typename Request::Reply;
    return command.add<Reply>(
        [this, handle = std::move(handle)](const Reply& reply) {
          // A copy, as the handler may end the connection.
          if (const auto* request = answered<Request>()) handle(Request(*request), reply);
        },
        order);
  }

  /// Notes a request that is not pending yet. `wait` ends before anybody hears the reply, so a listener may
  /// ask again.
  template <class Request, class Reply = typename Request::Reply>
  void add(const Request& request, Subscription wait, std::function<void(const Reply&)> heard) {
    const auto begin = [=, this](const Reply& reply) {
      if constexpr (requires { isAnsweredBy(request, reply); })
        if (!isAnsweredBy(request, reply)) return;
      settle(Reply::id);
    };
    const auto tell = [this, heard = std::move(heard)](const Reply& reply) {
      if (heard && answered<Request>()) heard(reply);
    };
    const auto end = [this](const Reply&) { answered_.erase(Reply::id); };
    pending_[Reply::id] = {request,
                           std::move(wait),
                           {command.add<Reply>(begin, ListenOrder::Requests), command.add<Reply>(tell),
                            command.add<Reply>(end, ListenOrder::End)}};
  }

  /// The connection has ended, and no reply will come.
  void clear();

 private:
  struct Entry {
    std::any request;
    Subscription wait;
    Subscription listeners[3];
  };

  template <class Request>
  const Request* answered() const {
    const auto entry = answered_.find(Request::Reply::id);
    return entry == answered_.end() ? nullptr : std::any_cast<Request>(&entry->second.request);
  }
  void settle(int replyId);

  std::map<int, Entry> pending_;   ///< by the id of the reply
  std::map<int, Entry> answered_;  ///< the same, while the listeners hear that reply
};

extern PendingRequests pendingRequests;

}  // namespace app
