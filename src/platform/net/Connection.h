#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "platform/net/MessageStream.h"

namespace platform {

/// The client's one connection to a server. All its events are raised from `poll`, never from inside
/// another call.
class Connection {
 public:
  /// Blocks until the server answers, `limitSeconds` at most. Closes an older connection first.
  bool connect(const std::string& host, int port, double limitSeconds = 3);
  /// Harmless when nothing is open.
  void close() { stream_.reset(); }
  bool isOpen() const { return stream_ != nullptr; }

  /// For a peer in the same process; null while nothing is open.
  const MessageStream* stream() const { return stream_.get(); }

  void send(int id, int gate, std::string_view payload);

  /// Once a frame: delivers the messages that have come, then a loss.
  void poll();

  /// The program calls it when the player comes back to the client.
  void returnToForeground();

  std::function<void(const WireMessage&)> onReceived;
  /// Called twice for each connection that the other side or the network ended: when it is lost, and when it
  /// is cleaned up. The count runs on through the whole process, so the second call always has an even one.
  std::function<void(int count)> onDisconnected;
  std::function<void()> onForeground;
  /// Sees every message before it is sent; false drops it. For tests.
  std::function<bool(const WireMessage&)> sendFilter;

 private:
  void reportLoss();

  std::shared_ptr<MessageStream> stream_;
};

extern Connection connection;

}  // namespace platform
