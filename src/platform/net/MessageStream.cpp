/*
 * Turns a TCP byte stream into whole messages and back. `send` puts a header and the payload into
 * `out_`, and `flush` passes on as much as the socket takes; `fill` collects input in `in_`, from
 * which `poll` cuts complete messages. Whatever is left in either buffer waits for a later call.
 */
#include "platform/net/MessageStream.h"

#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <cstdint>
#include <cstring>

#include "platform/base/Concat.h"
#include "platform/base/Log.h"

namespace platform {
namespace {

/// What stands before each payload.
struct Header {
  uint32_t length;  // of everything after this member
  uint16_t reserved;
  int16_t id;
  int32_t gate;
};
// The struct is copied to and from the wire as it lies in memory, so it must have no padding: 4 +
// 2 + 2 + 4 bytes.
static_assert(sizeof(Header) == 12);

constexpr size_t kAfterLength = sizeof(Header) - sizeof(Header::length);
constexpr size_t kLargestMessage = 16 << 20;
/// A peer that sends without end must not keep the frame waiting.
constexpr size_t kLargestRead = 4 << 20;

/// The keep-alive notices a dead peer after about this long.
constexpr int kSilentSeconds = 20;

void set(int socket, int level, int option, int value) {
  ::setsockopt(socket, level, option, &value, sizeof value);
}

}  // namespace

// Without delay, small messages go out at once. The keep-alive starts after 10 silent seconds and
// sends 2 probes 5 seconds apart, which makes the 20.
MessageStream::MessageStream(int socket) : socket_(socket) {
  ::fcntl(socket, F_SETFL, ::fcntl(socket, F_GETFL) | O_NONBLOCK);
  set(socket, IPPROTO_TCP, TCP_NODELAY, 1);
  set(socket, SOL_SOCKET, SO_KEEPALIVE, 1);
  set(socket, IPPROTO_TCP, TCP_KEEPIDLE, kSilentSeconds / 2);
  set(socket, IPPROTO_TCP, TCP_KEEPINTVL, kSilentSeconds / 4);
  set(socket, IPPROTO_TCP, TCP_KEEPCNT, 2);
  set(socket, IPPROTO_TCP, TCP_USER_TIMEOUT, kSilentSeconds * 1000);
}

void MessageStream::send(int id, int gate, std::string_view payload) {
  if (!isOpen()) return;
  // A payload of 5 bytes gives a length of 8 + 5 = 13 and takes 17 bytes on the wire. The id is
  // cut to 16 bits.
  const Header header{uint32_t(kAfterLength + payload.size()), 0, int16_t(id), gate};
  out_.append(reinterpret_cast<const char*>(&header), sizeof header);
  out_ += payload;
  ++sent_;
  flush();
}

/// A failure is left to `fill`, which first reads the data that is still buffered.
void MessageStream::flush() {
  size_t sent = 0;
  while (sent < out_.size()) {
    const ssize_t step = ::send(socket_, out_.data() + sent, out_.size() - sent, MSG_NOSIGNAL);
    if (step < 0 && errno == EINTR) continue;
    // A full socket buffer ends up here too; the unsent rest stays in `out_`, in order, for the
    // next flush.
    if (step <= 0) break;
    sent += size_t(step);
  }
  out_.erase(0, sent);
}

bool MessageStream::fill() {
  std::array<char, 1 << 16> part;
  for (size_t read = 0; read < kLargestRead;) {
    const ssize_t step = ::recv(socket_, part.data(), part.size(), 0);
    if (step < 0 && errno == EINTR) continue;
    // No more data for now is the normal end of reading; other errors mean that the connection is
    // gone.
    if (step < 0) return errno == EAGAIN || errno == EWOULDBLOCK;
    if (step == 0) return false;
    in_.append(part.data(), size_t(step));
    read += size_t(step);
  }
  return true;
}

bool MessageStream::poll(const std::function<void(const WireMessage&)>& received) {
  if (!isOpen()) return true;
  flush();
  bool alive = fill();
  size_t at = 0;
  Header header;
  while (in_.size() - at >= sizeof header) {
    std::memcpy(&header, in_.data() + at, sizeof header);
    // Checked before the length is used: one below 8 would not even cover the rest of the header,
    // and a huge one would let `in_` grow while waiting for its end.
    if (header.length < kAfterLength || header.length > kLargestMessage) {
      print(concat("network: a message of ", header.length, " bytes can't be right"));
      alive = false;
      break;
    }
    const size_t next = at + sizeof header.length + header.length;
    // The message is still incomplete, so its beginning stays in `in_` until more arrives.
    if (next > in_.size()) break;
    ++received_;
    received({header.id, header.gate,
              std::string_view(in_).substr(at + sizeof header, next - at - sizeof header)});
    if (!isOpen()) return true;  // closed by its own side
    at = next;
  }
  // Erased once after the loop, because the payloads handed out point into `in_` and erasing per
  // message would move the rest each time.
  in_.erase(0, at);
  return alive;
}

// Tries once more to send pending output; what the socket doesn't take now is lost. A second call
// does nothing, so the destructor may follow an explicit close.
void MessageStream::close() {
  if (!isOpen()) return;
  flush();
  ::close(socket_);
  socket_ = -1;
}

}  // namespace platform
