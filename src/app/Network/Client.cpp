#include "app/Network/Client.h"

#include "app/Network/messages/Connection.h"
#include "app/ext/Command.h"
#include "platform/base/Log.h"
#include "platform/net/Connection.h"

namespace app {

Client client;

namespace {

/// Every request is addressed to this gate.
constexpr int kGate = 110;

void received(const WireMessage& message) {
  const bool known = message.id > 0 && command.receive(message.id, message.payload);
  if (!known) print("deseri: it is not valid msgid=" + std::to_string(message.id));
}

/// A loss is reported twice; by the second time the connection can be opened again.
void disconnected(int count) {
  if (count % 2 != 0) return;
  command.response(ConnectionLost{});
  print("client: the connection is lost");
}

}  // namespace

void Client::init() {
  connection.onReceived = received;
  connection.onDisconnected = disconnected;
  connection.onForeground = [] { print("client: back in the foreground"); };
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
}

void Client::send(int id, std::string_view payload) {
  connection.send(id, kGate, payload);
}

}  // namespace app
