#pragma once
#include <functional>
#include <vector>

#include "app/app.h"
#include "platform/base/Subscription.h"

namespace app {

/// The twelve replies that fill the player's data after the login. They come in any order, and go into the
/// data tables in one: the order of the slots.
class FirstReplies {
 public:
  /// Hears all twelve from now on; `onReply` is told of each. Whatever else the server sends waits in the
  /// connection until `end`, so that no push meets tables that are still empty.
  explicit FirstReplies(std::function<void()> onReply);
  ~FirstReplies() { end(); }

  /// Hands what came in since the last call to the data tables. Returns how many replies that were.
  int apply();
  int count() const { return int(slots_.size()); }
  /// All twelve have been applied. Each counts once, however often it came.
  bool complete() const;
  void end();

 private:
  struct Slot {
    int id = 0;
    std::function<void()> apply;  ///< empty until the reply is here
    bool applied = false;
  };
  template <class Reply>
  void expect(std::function<void(const Reply&)> takeOver);
  bool awaits(int id) const;

  std::vector<Slot> slots_;
  std::vector<Subscription> listeners_;
  std::function<void()> onReply_;
  Subscription heldBack_;
};

}  // namespace app
