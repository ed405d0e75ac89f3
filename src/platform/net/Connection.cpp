/*
 * Finds a server's addresses, connects to one of them within a time limit and hands the socket to
 * a `MessageStream`, which does the buffering and framing. From then on `send` writes to that
 * stream and `poll` passes what it brings to the listeners. A listener may close or replace
 * `stream_` in the middle of `poll`, so `poll` works on its own reference and compares the two
 * after each call.
 */
#include "platform/net/Connection.h"

#include <fcntl.h>
#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <future>
#include <thread>

#include "platform/base/Guard.h"

namespace platform {

Connection connection;

namespace {

using Clock = std::chrono::steady_clock;
using Addresses = std::shared_ptr<addrinfo>;

// Null when the look-up fails. `AF_UNSPEC` asks for IPv4 and IPv6 alike, so one name can give
// several addresses.
Addresses lookUp(const std::string& host, int port, int flags) {
  const addrinfo wanted{
      .ai_flags = flags | AI_NUMERICSERV, .ai_family = AF_UNSPEC, .ai_socktype = SOCK_STREAM};
  addrinfo* found = nullptr;
  if (::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return nullptr;
  // The deleter frees the whole linked list, so an address may be used only while a copy of this
  // pointer lives.
  return {found, ::freeaddrinfo};
}

/// The system's look-up of a name knows no time limit, so it runs beside and is left alone when it takes too
/// long.
Addresses resolve(const std::string& host, int port, Clock::time_point deadline) {
  // A numeric address needs no name server, so it is answered at once and costs no thread.
  if (auto numeric = lookUp(host, port, AI_NUMERICHOST)) return numeric;
  // The lambda copies host and port because its thread may outlive this call. Unlike a future from
  // `std::async`, this one doesn't wait in its destructor, so a late answer is simply dropped.
  std::packaged_task<Addresses()> task([=] { return lookUp(host, port, 0); });
  auto found = task.get_future();
  std::thread(std::move(task)).detach();
  return found.wait_until(deadline) == std::future_status::ready ? found.get() : nullptr;
}

bool becomesWritable(int socket, Clock::time_point deadline) {
  pollfd waiting{socket, POLLOUT, 0};
  for (;;) {
    // Worked out anew after each interrupting signal, so signals can't stretch the limit. Rounding
    // up turns 0.4 ms into a wait of 1 ms instead of none; past the deadline the socket is still
    // asked once, without waiting.
    const auto left = std::chrono::ceil<std::chrono::milliseconds>(deadline - Clock::now()).count();
    const int ready = ::poll(&waiting, 1, left > 0 ? int(left) : 0);
    if (ready >= 0 || errno != EINTR) return ready > 0;
  }
}

/// A connected socket, or -1.
int open(const addrinfo& address, Clock::time_point deadline) {
  const int socket =
      ::socket(address.ai_family, address.ai_socktype | SOCK_CLOEXEC | SOCK_NONBLOCK, address.ai_protocol);
  if (socket < 0) return -1;
  int error = ::connect(socket, address.ai_addr, address.ai_addrlen) == 0 ? 0 : errno;
  // Writable means that the attempt has ended, well or badly, and `SO_ERROR` tells which. When
  // time runs out `error` stays `EINPROGRESS`, so the socket is closed below.
  if (error == EINPROGRESS && becomesWritable(socket, deadline)) {
    socklen_t size = sizeof error;
    ::getsockopt(socket, SOL_SOCKET, SO_ERROR, &error, &size);
  }
  if (error == 0) return socket;
  ::close(socket);
  return -1;
}

}  // namespace

bool Connection::connect(const std::string& host, int port, double limitSeconds) {
  close();
  const auto deadline =
      Clock::now() + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(limitSeconds));
  const Addresses addresses = resolve(host, port, deadline);
  int untried = 0;
  for (auto* address = addresses.get(); address; address = address->ai_next) ++untried;
  // With 3 seconds and two addresses the first may take 1.5. If it is refused after 0.1, the
  // second gets the remaining 2.9.
  for (auto* address = addresses.get(); address; address = address->ai_next) {
    // A first address that doesn't answer must leave time for the next one.
    const auto share = (deadline - Clock::now()) / untried--;
    const int socket = open(*address, Clock::now() + share);
    if (socket < 0) continue;
    stream_ = std::make_shared<MessageStream>(socket);
    return true;
  }
  return false;
}

void Connection::send(int id, int gate, std::string_view payload) {
  // The filter is asked even while nothing is open.
  if (sendFilter && !sendFilter({id, gate, payload})) return;
  if (stream_) stream_->send(id, gate, payload);
}

void Connection::poll() {
  const auto stream = stream_;  // a listener may close the connection or open the next one
  if (!stream) return;
  const bool alive = stream->poll([&](const WireMessage& message) {
    if (stream == stream_) tell(onReceived, message);
    // Closing the old stream makes its `poll` stop and return true, so its remaining messages are
    // dropped and no loss is reported for it.
    if (stream != stream_) stream->close();
  });
  if (alive) return;
  reportLoss();
  // During the first report `isOpen` is still true. If that listener has already opened a new
  // connection, `stream_` differs and must be left alone.
  if (stream == stream_) close();
  reportLoss();
}

void Connection::reportLoss() {
  static int reports = 0;
  ++reports;
  tell(onDisconnected, reports);
}

void Connection::returnToForeground() {
  tell(onForeground);
}

}  // namespace platform
