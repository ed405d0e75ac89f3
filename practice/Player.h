#pragma once
#include <memory>

#include "platform/net/Listener.h"
#include "practice/Account.h"

namespace practice {

class Server;

/// One client at the other end of a connection.
struct Player {
  Server& server;
  Listener::Peer peer;
  /// What he plays; nothing before the gateway has let him in.
  std::shared_ptr<Account> account = nullptr;

  template <class Message>
  void tell(const Message& message) {
    send(Message::id, Codec<Message>::write(message));
  }
  void leave() { peer->close(); }

 private:
  void send(int id, std::string_view payload);
};

}  // namespace practice
