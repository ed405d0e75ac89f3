/// The practice server as a program: `practice-server COMMAND ...` plays host as long as the command runs,
/// and without one until it is stopped. Orders are typed into its standard input.
#include <poll.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <cstring>
#include <iostream>
#include <string>

#include "install/StartUp.h"
#include "practice/Server.h"

extern char** environ;

namespace {

volatile sig_atomic_t stopped = 0;

/// The orders that have been typed since the last call. Waits a moment for them, which paces the server.
class Typed {
 public:
  template <class Obey>
  void read(Obey obey) {
    constexpr int kPause = 5;  // milliseconds
    pollfd input{open_ ? STDIN_FILENO : -1, POLLIN, 0};
    if (::poll(&input, 1, kPause) <= 0) return;
    char part[512];
    const ssize_t size = ::read(STDIN_FILENO, part, sizeof part);
    open_ = size > 0;
    if (size > 0) text_.append(part, size_t(size));
    for (size_t end; (end = text_.find('\n')) != std::string::npos; text_.erase(0, end + 1))
      obey(text_.substr(0, end));
  }

 private:
  std::string text_;
  bool open_ = true;
};

int serve(char** command) {
  app::setSearchPaths();
  practice::Server server;
  const int wanted = app::buildSettings().devServer.port;
  if (!server.open(wanted)) {
    std::cerr << "Port " << wanted << " is taken, most likely by another practice server. End it first.\n";
    return 1;
  }
  // Asked for port 0, the server takes a free one, which the command must know.
  const std::string port = std::to_string(server.endpoint().port);
  ::setenv(app::kDevPortVariable, port.c_str(), true);
  pid_t player = 0;
  if (*command && ::posix_spawnp(&player, *command, nullptr, nullptr, command, environ) != 0) {
    std::cerr << "practice: " << *command << " can't be started\n";
    return 1;
  }
  std::cout
      << "The practice server listens on port " << port << " and saves nothing: quitting loses the family.\n"
      << "Type cut to go back to the login and play another account, or help to see what else it can do."
      << std::endl;
  int status = 0;
  Typed typed;
  while (!stopped && (!player || ::waitpid(player, &status, WNOHANG) == 0)) {
    server.poll();
    typed.read([&](const std::string& order) {
      if (const std::string answer = server.obey(order); !answer.empty()) std::cout << answer << std::endl;
    });
  }
  if (stopped && player) ::kill(player, SIGTERM);
  if (WIFSIGNALED(status)) std::cerr << *command << ": " << ::strsignal(WTERMSIG(status)) << '\n';
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

}  // namespace

int main(int, char** argv) {
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) ::signal(signal, [](int) { stopped = 1; });
  // Started in the background, it goes on without orders.
  ::signal(SIGTTIN, SIG_IGN);
  return serve(argv + 1);
}
