#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "platform/net/MessageStream.h"

namespace platform {

/// The server side: accepts connections on the loopback interface and exchanges whole messages with each.
class Listener {
 public:
  using Peer = std::shared_ptr<MessageStream>;

  Listener() = default;
  ~Listener() { close(); }
  Listener(const Listener&) = delete;
  Listener& operator=(const Listener&) = delete;

  /// Port 0 takes any free one. False when the port is taken.
  bool open(int port = 0);
  /// Stops accepting and closes all peers.
  void close();
  int port() const { return port_; }

  /// Accepts new peers, delivers what they sent, and drops those that are gone.
  void poll();

  std::function<void(const Peer&)> onJoined;
  std::function<void(const Peer&, const WireMessage&)> onReceived;
  /// The peer disconnected, or `MessageStream::close` was called.
  std::function<void(const Peer&)> onLeft;

 private:
  void accept();

  int socket_ = -1;
  int port_ = 0;
  std::vector<Peer> peers_;
};

}  // namespace platform
