#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>

#include "platform/net/MessageStream.h"
#include "practice/run/Dice.h"
#include "tools/monkey/Monkey.h"

namespace player {
class Hand;
}

namespace monkey {

/// Stands between the connection and the client, and spoils what the server sends. Messages keep their order.
class Line {
 public:
  Line(Mode mode, uint32_t seed, player::Hand& hand, Tally& tally);
  ~Line();

  /// Once a frame: hands over what is due.
  void poll();
  /// Sends a forged message that nobody has asked for, but somebody listens to.
  void sendStray();
  /// Makes it likely that the next such message is spoilt.
  void aimAt(int id) { aims_[id] = true; }

  bool isEmpty() const { return waiting_.empty(); }
  /// Whether a message of this connection was lost or forged, so that the client may wait for ever.
  bool hasMisled() const { return hasMisled_; }

  /// Nothing is spoilt meanwhile; a slow line stays slow.
  bool isCalm = false;
  /// Hears each message just before the client does.
  std::function<void(const platform::WireMessage&)> onDelivery;
  /// Hears that the client has opened a connection.
  std::function<void()> onConnected;

 private:
  struct Letter {
    int id;
    std::string payload;
    double due;
  };

  struct Inlet {
    Line* line;
    void operator()(const platform::WireMessage& message) const { line->receive(message); }
  };

  void deliver();
  void receive(const platform::WireMessage& message);
  void delay(Letter letter);
  void mishandle(Letter letter);
  void sendForged(Letter letter);
  void note(std::string_view what, int id, std::string_view details = {});

  const Mode mode_;
  practice::run::Dice dice_;
  const int rate_;    ///< how many of a thousand messages are spoilt
  const bool loses_;  ///< a lost message excuses so much that half of the seeds lose none
  player::Hand& hand_;
  Tally& tally_;
  std::function<void(const platform::WireMessage&)> client_;
  std::deque<Letter> waiting_;
  std::map<int, std::string> lastSeen_;
  std::map<int, int> timesHeard_;  ///< by message
  std::map<int, bool> aims_;
  double lastArrival_ = -1;
  double lag_ = 0;  ///< seconds, of what arrived then
  bool hasMisled_ = false;
};

}  // namespace monkey
