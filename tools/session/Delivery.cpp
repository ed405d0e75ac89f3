/*
 * Compares the client's stream with that of the server's current player and pumps whichever side
 * is behind until both match. A delivery works one way only, and handling a message may cause an
 * answer the other way, so deliverBothWays() repeats both until neither side is behind. Without a
 * player or a stream neither side counts as behind, and nothing is waited for.
 */
#include "tools/session/Delivery.h"

#include <chrono>
#include <stdexcept>

#include "platform/net/Connection.h"
#include "practice/Server.h"

using namespace platform;

namespace {

bool clientIsBehind(practice::Server& server) {
  const practice::Player* player = server.playing();
  return player && connection.stream() && !connection.stream()->hasAllFrom(*player->peer);
}

bool serverIsBehind(practice::Server& server) {
  const practice::Player* player = server.playing();
  return player && connection.stream() && !player->peer->hasAllFrom(*connection.stream());
}

}  // namespace

void waitUntil(const std::function<bool()>& done, const std::string& what) {
  const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (!done())
    if (std::chrono::steady_clock::now() > deadline)
      throw std::runtime_error("timed out waiting for " + what);
}

void deliverToClient(practice::Server& server) {
  const auto hasArrived = [&] {
    connection.poll();
    // The player may be one whose connection the client has just closed.
    if (clientIsBehind(server)) server.receiveWaiting();
    // Asked afresh, since the reading above may have ended the stream or changed the player, which
    // ends the wait too.
    return !clientIsBehind(server);
  };
  if (clientIsBehind(server)) waitUntil(hasArrived, "a message to the client");
}

void deliverToServer(practice::Server& server) {
  const auto hasArrived = [&] {
    server.receiveWaiting();
    return !serverIsBehind(server);
  };
  if (serverIsBehind(server)) waitUntil(hasArrived, "a message to the server");
}

void serve(practice::Server& server) {
  deliverToClient(server);
  deliverToServer(server);
  server.poll();
}

void deliverBothWays(practice::Server& server) {
  while (clientIsBehind(server) || serverIsBehind(server)) {
    deliverToClient(server);
    deliverToServer(server);
  }
}
