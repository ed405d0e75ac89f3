#pragma once
#include <deque>
#include <functional>
#include <string>

#include "platform/base/Timers.h"
#include "platform/net/Connection.h"

/// A slow network that goes on: all that the practice server sends arrives so many seconds later. The server
/// itself gets each request at once.
class SlowLine {
 public:
  explicit SlowLine(double delay) {
    platform::connection.onReceived = [this, delay](const platform::WireMessage& message) {
      waiting_.push_back({message.id, std::string(message.payload),
                          platform::timers.every(delay, [this] { deliverFirst(); })});
    };
  }
  ~SlowLine() { platform::connection.onReceived = client_; }

  bool isEmpty() const { return waiting_.empty(); }

  /// Hears each message just before the client does.
  std::function<void(const platform::WireMessage&)> onArrival = [](const auto&) {};

 private:
  struct Letter {
    int id;
    std::string payload;
    platform::Subscription arrival;
  };

  void deliverFirst() {
    const Letter letter = std::move(waiting_.front());
    waiting_.pop_front();
    const platform::WireMessage message{letter.id, 0, letter.payload};
    onArrival(message);
    client_(message);
  }

  const std::function<void(const platform::WireMessage&)> client_ = platform::connection.onReceived;
  std::deque<Letter> waiting_;
};
