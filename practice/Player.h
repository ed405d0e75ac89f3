#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <typeindex>

#include "app/Common/Config/Config.h"
#include "platform/net/Listener.h"
#include "practice/Account.h"
#include "practice/Variations.h"

namespace practice {

class Server;

/// One client at the other end of a connection.
struct Player {
  Server& server;
  Listener::Peer peer;  ///< null for a player of `Server::admit`
  /// What he plays; nothing before the gateway has let him in.
  std::shared_ptr<Account> account = nullptr;
  /// Takes the messages of a player who has no connection.
  std::function<void(int id, std::string_view payload)> inbox = nullptr;
  // For the receipt of the request that is being answered.
  int lastToldId = 0;
  bool hasPaid = false;
  /// While a variation may still change it.
  std::optional<Burst> burst = std::nullopt;
  /// Goes out after the next answer, or at the end of the poll.
  Burst late = {};

  template <class Message>
  void tell(const Message& message) {
    send(Message::id, Codec<Message>::write(message));
  }
  /// Lets every subject hear what has happened: see Events.h.
  template <class Event>
  void publish(const Event& event) {
    publish(typeid(Event), &event);
  }
  bool isConnected() const { return !peer || peer->isOpen(); }
  void leave() {
    if (peer) peer->close();
  }
  /// The game's data.
  const Config& sheets() const;

 private:
  void publish(std::type_index type, const void* event);
  void send(int id, std::string_view payload);
};

}  // namespace practice
