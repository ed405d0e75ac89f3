#pragma once
#include <deque>
#include <functional>

#include "app/Base/Screen.h"
#include "platform/scene/Node.h"

namespace app {

/// Pairs requests with a reply that does not say which of them it answers: the server answers in order. A
/// reply that nobody expects is ignored.
template <class Reply>
class ReplyQueue : public Screen<Node> {
 public:
  using Answered = std::function<void(const Reply&)>;

  ReplyQueue() {
    listen<Reply>([this](const Reply& reply) {
      if (waiting_.empty()) return;
      const Answered answered = std::move(waiting_.front());
      waiting_.pop_front();
      answered(reply);
    });
  }

  /// To be called once for each request that is sent.
  void expect(Answered answered) { waiting_.push_back(std::move(answered)); }

 private:
  std::deque<Answered> waiting_;
};

}  // namespace app
