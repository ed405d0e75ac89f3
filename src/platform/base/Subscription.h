#pragma once
#include <functional>
#include <utility>

namespace platform {

/// Owns a listener, a timer or another registration, and ends it when destroyed.
/// Ending twice is harmless, and so is ending from inside its own call.
class [[nodiscard]] Subscription {
 public:
  Subscription() = default;
  explicit Subscription(std::function<void()> atEnd) : atEnd_(std::move(atEnd)) {}
  Subscription(Subscription&& other) noexcept : atEnd_(std::exchange(other.atEnd_, nullptr)) {}
  Subscription& operator=(Subscription&& other) noexcept {
    if (this != &other) {
      end();
      atEnd_ = std::exchange(other.atEnd_, nullptr);
    }
    return *this;
  }
  ~Subscription() { end(); }

  void end() {
    if (auto atEnd = std::exchange(atEnd_, nullptr)) atEnd();
  }
  explicit operator bool() const { return bool(atEnd_); }

 private:
  std::function<void()> atEnd_;
};

}  // namespace platform
