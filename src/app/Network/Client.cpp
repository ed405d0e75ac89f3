#include "app/Network/Client.h"

#include <algorithm>

#include "MessageIds.h"
#include "app/Network/PendingRequests.h"
#include "app/Network/messages/Connection.h"
#include "app/ext/Command.h"
#include "platform/base/Log.h"
#include "platform/net/Connection.h"

namespace app {

Client client;

namespace {

/// Every request is addressed to this gate.
constexpr int kGate = 110;

/// A loss is reported twice; by the second time the connection can be opened again.
void disconnected(int count) {
  if (count % 2 != 0) return;
  pendingRequests.clear();
  command.response(ConnectionLost{});
  print("client: the connection is lost");
}

}  // namespace

void Client::init() {
  connection.onReceived = [this](const WireMessage& message) { receive(message.id, message.payload); };
  connection.onDisconnected = disconnected;
  connection.onForeground = [] { printDetail("client: back in the foreground"); };
}

bool Client::connect(const std::string& ip, std::optional<int> port, std::optional<std::string> username) {
  if (!ip.empty()) ip_ = ip;
  if (port) port_ = port;
  if (username) this->username = *username;
  if (ip_.empty() || !port_) {
    print("client: there is no address to connect to");
    return false;
  }
  if (connection.connect(ip_, *port_)) return true;
  command.response(ServerUnreachable{});
  return false;
}

void Client::close() {
  connection.close();
  kept_.clear();
  pendingRequests.clear();
}

Subscription Client::holdBack(std::function<bool(int id)> waits) {
  const auto hold = std::make_shared<std::function<bool(int id)>>(std::move(waits));
  holds_.push_back(hold);
  return Subscription([this, hold] {
    std::erase(holds_, hold);
    deliverKept();
  });
}

bool Client::isHeldBack(int id) const {
  return std::ranges::any_of(holds_, [id](const Hold& waits) { return (*waits)(id); });
}

/// One by one: whoever hears a message may close the connection, or keep the others back again.
void Client::deliverKept() {
  for (size_t next = 0; next < kept_.size();) {
    if (isHeldBack(kept_[next].first)) {
      ++next;
      continue;
    }
    const auto [id, payload] = std::move(kept_[next]);
    kept_.erase(kept_.begin() + next);
    receive(id, payload);
  }
}

void Client::receive(int id, std::string_view payload) {
  if (isHeldBack(id)) {
    kept_.emplace_back(id, payload);
    return;
  }
  if (id > 0 && command.receive(id, payload)) return;
  const bool known = std::ranges::count(kMessageIds, id) > 0;  // to the game, if not to any screen so far
  if (!known) print("deseri: it is not valid msgid=" + std::to_string(id));
}

void Client::send(int id, std::string_view payload) {
  connection.send(id, kGate, payload);
}

}  // namespace app
