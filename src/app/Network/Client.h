#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "app/app.h"
#include "platform/base/Subscription.h"
#include "platform/net/Codec.h"

namespace app {

/// The connection to the game server. Requests go out here, whatever comes back goes to `command`.
class Client {
 public:
  /// Makes this the client that the connection reports to.
  void init();

  /// Omitted arguments keep their values from the last call. False without an address; if the server does not
  /// answer, it also raises `ServerUnreachable`.
  bool connect(const std::string& ip = {}, std::optional<int> port = {},
               std::optional<std::string> username = {});
  void close();

  /// Sends a request: `client.sendMsg(DigCell{grid})`. The reply goes to its listeners later.
  template <class Request>
  void sendMsg(const Request& request) {
    send(Request::id, Codec<Request>::write(request));
  }

  /// Queues the messages that `waits` selects until the subscription ends, then delivers in their order those
  /// that nobody else holds back. Closing the connection drops them.
  Subscription holdBack(std::function<bool(int id)> waits);

  std::string username;
  uint32_t roleId = 0;
  /// Whether the player has come past the login and the first loading.
  bool isEnterGameScence = false;

 private:
  using Hold = std::shared_ptr<std::function<bool(int id)>>;

  bool isHeldBack(int id) const;
  void deliverKept();
  void receive(int id, std::string_view payload);
  void send(int id, std::string_view payload);

  std::string ip_;
  std::optional<int> port_;
  std::vector<Hold> holds_;
  std::vector<std::pair<int, std::string>> kept_;
};

extern Client client;

}  // namespace app
