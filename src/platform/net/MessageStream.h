#pragma once
#include <functional>
#include <string>
#include <string_view>

namespace platform {

/// One message on the wire. The payload stays valid during the call that brings it.
struct WireMessage {
  int id = 0;
  int gate = 0;
  std::string_view payload;
};

/// One end of a connection that carries whole messages. Never blocks; docs/protocol.md describes the bytes.
class MessageStream {
 public:
  /// Takes over a connected socket.
  explicit MessageStream(int socket);
  ~MessageStream() { close(); }
  MessageStream(const MessageStream&) = delete;
  MessageStream& operator=(const MessageStream&) = delete;

  void send(int id, int gate, std::string_view payload);

  /// Sends pending output, reads the available input and delivers each complete message.
  /// False once the peer is gone; its earlier messages have been delivered by then.
  bool poll(const std::function<void(const WireMessage&)>& received);

  void close();
  bool isOpen() const { return socket_ >= 0; }
  /// Whether every message that the other end has sent has been delivered here.
  bool hasAllFrom(const MessageStream& other) const { return received_ == other.sent_; }

 private:
  void flush();
  bool fill();

  int socket_;
  std::string in_;
  std::string out_;
  size_t sent_ = 0;  ///< messages
  size_t received_ = 0;
};

}  // namespace platform
