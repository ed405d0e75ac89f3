/*
 * Runs a server on the loopback interface without blocking: each `poll` takes in waiting
 * connections, lets every peer deliver its messages and then removes the closed ones. Handlers may
 * close a peer or the whole listener, so the loops run over copies of the shared pointers.
 */
#include "platform/net/Listener.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>

#include "platform/base/Guard.h"

namespace platform {

bool Listener::open(int port) {
  close();
  socket_ = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
  if (socket_ < 0) return false;
  const int yes = 1;
  ::setsockopt(socket_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  sockaddr_in address{};
  socklen_t size = sizeof address;
  address.sin_family = AF_INET;
  address.sin_port = htons(uint16_t(port));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  auto* where = reinterpret_cast<sockaddr*>(&address);
  // With port 0 the system picks the port while binding, so `getsockname` is needed to learn which
  // one it was.
  if (::bind(socket_, where, size) != 0 || ::listen(socket_, SOMAXCONN) != 0 ||
      ::getsockname(socket_, where, &size) != 0) {
    close();
    return false;
  }
  port_ = ntohs(address.sin_port);
  return true;
}

void Listener::close() {
  peers_.clear();
  if (socket_ >= 0) ::close(socket_);
  socket_ = -1;
  port_ = 0;
}

void Listener::accept() {
  // Asking costs far less than an `accept` that finds nobody.
  for (pollfd door{socket_, POLLIN, 0}; ::poll(&door, 1, 0) > 0;) {
    // If a handler closed the listener, `socket_` is -1 here, the call fails and the loop ends.
    const int socket = ::accept(socket_, nullptr, nullptr);
    if (socket < 0) return;
    peers_.push_back(std::make_shared<MessageStream>(socket));
    tell(onJoined, Peer(peers_.back()));
  }
}

void Listener::poll() {
  if (socket_ < 0) return;
  accept();
  const auto peers = peers_;  // a handler may close the listener
  for (const Peer& peer : peers) {
    const bool alive = peer->poll([&](const WireMessage& message) { tell(onReceived, peer, message); });
    if (!alive) peer->close();
  }
  // Removed before `onLeft` is raised, so a handler finds the list already tidy; the copy keeps
  // the peers alive until it returns.
  std::erase_if(peers_, [](const Peer& peer) { return !peer->isOpen(); });
  for (const Peer& peer : peers)
    if (!peer->isOpen()) tell(onLeft, peer);
}

}  // namespace platform
