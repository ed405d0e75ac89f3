#include "tools/session/Twin.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <map>
#include <stdexcept>

#include "platform/base/Concat.h"
#include "platform/render/ReadAhead.h"
#include "tools/OwnFolder.h"

using namespace platform;

namespace {

constexpr int kMostSockets = 1024;
constexpr int kPatience = 120;  ///< real seconds

/// Both ends of a connection over the loopback address, by their ports.
using Ports = std::pair<int, int>;

int portOf(int socket, decltype(::getsockname) ask) {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  const bool isKnown = ask(socket, reinterpret_cast<sockaddr*>(&address), &size) == 0;
  return isKnown && address.sin_family == AF_INET ? address.sin_port : 0;
}

/// The sockets are shared with the first process, which must not notice what is said here.
void separateConnections() {
  std::map<Ports, int> sockets;
  for (int socket = 0; socket < kMostSockets; ++socket) {
    const int own = portOf(socket, ::getsockname), other = portOf(socket, ::getpeername);
    if (own == 0 || other == 0) continue;
    sockets[{own, other}] = socket;
    const auto end = sockets.find({other, own});
    int pair[2];
    if (end == sockets.end() || ::socketpair(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0, pair) != 0) continue;
    ::dup2(pair[0], socket);
    ::dup2(pair[1], end->second);
    ::close(pair[0]);
    ::close(pair[1]);
  }
}

void write(int pipe, std::string_view text) {
  while (!text.empty()) {
    const ssize_t size = ::write(pipe, text.data(), text.size());
    if (size < 0) return;
    text.remove_prefix(size_t(size));
  }
}

/// An exception that left it would go on as the first process.
[[noreturn]] void answer(const std::function<std::string()>& question, int pipe) noexcept {
  ::alarm(kPatience);
  separateConnections();
  readPicturesAhead(false);  // no thread of the first process is here
  {
    const OwnFolder device;
    write(pipe, question());
  }
  std::fflush(nullptr);
  ::_exit(0);  // without the destructors, some of which would wait for their threads
}

}  // namespace

std::string askTwin(const std::function<std::string()>& question) {
  finishWrites();
  std::fflush(nullptr);
  int ends[2];
  if (::pipe(ends) != 0) throw std::runtime_error("there is no pipe left");
  const pid_t twin = ::fork();
  if (twin < 0) throw std::runtime_error("this process can't be copied");
  if (twin == 0) answer(question, ends[1]);
  ::close(ends[1]);
  std::string text;
  char part[4096];
  for (ssize_t size; (size = ::read(ends[0], part, sizeof part)) > 0;) text.append(part, size_t(size));
  ::close(ends[0]);
  int status = 0;
  ::waitpid(twin, &status, 0);
  if (status != 0)
    throw std::runtime_error(concat("the copy of the process failed: ",
                                    WIFSIGNALED(status) ? strsignal(WTERMSIG(status)) : "exit"));
  return text;
}
