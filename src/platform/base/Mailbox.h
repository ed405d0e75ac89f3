#pragma once
#include <mutex>
#include <utility>
#include <vector>

namespace platform {

/// A thread-safe queue from other threads to the client's, which reads it between two frames.
template <class Letter>
class Mailbox {
 public:
  void put(Letter letter) {
    const std::lock_guard lock(mutex_);
    letters_.push_back(std::move(letter));
  }
  /// All that has come since the last time, in its order.
  std::vector<Letter> takeAll() {
    const std::lock_guard lock(mutex_);
    return std::exchange(letters_, {});
  }

 private:
  std::mutex mutex_;
  std::vector<Letter> letters_;
};

}  // namespace platform
