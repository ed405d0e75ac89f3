#pragma once
#include <mutex>
#include <utility>
#include <vector>

namespace platform {

/// A thread-safe queue from other threads to the client's, which reads it between two frames.
template <class Item>
class Mailbox {
 public:
  void put(Item item) {
    const std::lock_guard lock(mutex_);
    items_.push_back(std::move(item));
  }
  /// Everything posted since the last call, oldest first.
  std::vector<Item> takeAll() {
    const std::lock_guard lock(mutex_);
    return std::exchange(items_, {});
  }

 private:
  std::mutex mutex_;
  std::vector<Item> items_;
};

}  // namespace platform
