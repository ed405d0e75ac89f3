/*
 * Serves published texts over HTTP from one thread, which takes one connection at a time and
 * closes it after the answer. The test's threads and the serving thread share the files and the
 * list of requests under `mutex_`, while the byte limit is atomic and needs no lock. The
 * constructor starts the thread once the socket listens, and the destructor has to wake it before
 * joining.
 */
#include "tools/session/WebServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <string_view>
#include <system_error>

WebServer::WebServer() : socket_(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  auto* const generic = reinterpret_cast<sockaddr*>(&address);
  socklen_t size = sizeof address;
  // The port is still 0 here, which lets the system choose a free one; getsockname then writes it
  // into `address`.
  if (bind(socket_, generic, size) != 0 || listen(socket_, SOMAXCONN) != 0 ||
      getsockname(socket_, generic, &size) != 0) {
    // Saved first, because close may change errno. The destructor doesn't run after a throw here,
    // so the socket is closed by hand.
    const int error = errno;
    close(socket_);
    throw std::system_error(error, std::generic_category(), "the web server can't listen");
  }
  port_ = ntohs(address.sin_port);
  thread_ = std::thread([this] { serve(); });
}

WebServer::~WebServer() {
  // Makes the blocked accept fail, which ends the loop in serve(). The descriptor is closed only
  // after the join, so its number can't be reused while the thread still works with it.
  shutdown(socket_, SHUT_RDWR);
  thread_.join();
  close(socket_);
}

std::string WebServer::url() const {
  return "http://127.0.0.1:" + std::to_string(port_) + "/";
}

void WebServer::publish(const std::string& path, const std::string& content) {
  const std::lock_guard lock(mutex_);
  files_["/" + path] = content;
}

std::vector<std::string> WebServer::requests() {
  const std::lock_guard lock(mutex_);
  return requests_;
}

void WebServer::serve() {
  for (int client; (client = accept(socket_, nullptr, nullptr)) >= 0; close(client)) answer(client);
}

/// "%20" and its like stand for single bytes.
static std::string unescape(const std::string& path) {
  std::string plain;
  for (size_t i = 0; i < path.size(); ++i) {
    const bool escaped = path[i] == '%';
    // For "a%20b" the digits "20" are read as hexadecimal, 32, which is a space, and then skipped.
    plain += escaped ? char(std::stoi(path.substr(i + 1, 2), nullptr, 16)) : path[i];
    if (escaped) i += 2;
  }
  return plain;
}

void WebServer::answer(int client) {
  std::string request;
  char part[4096];
  // A request may come in pieces; its head ends at the first empty line. A client that hangs up
  // earlier gets no answer and isn't recorded.
  while (request.find("\r\n\r\n") == std::string::npos) {
    const ssize_t size = recv(client, part, sizeof part, 0);
    if (size <= 0) return;
    request.append(part, size);
  }
  constexpr std::string_view kMethod = "GET ", kRange = "Range: bytes=";
  const size_t pathEnd = request.find(' ', kMethod.size());
  const std::string path = unescape(request.substr(kMethod.size(), pathEnd - kMethod.size()));
  const size_t range = request.find(kRange);
  // stoul stops at the first character that is no digit, so "bytes=200-" gives 200; an end of the
  // range is ignored.
  const size_t from = range == std::string::npos ? 0 : std::stoul(request.substr(range + kRange.size()));

  const std::lock_guard lock(mutex_);
  requests_.push_back(path.substr(1) + (from ? " from " + std::to_string(from) : ""));
  const auto file = files_.find(path);
  std::string reply = "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n";
  if (file != files_.end()) {
    const std::string& content = file->second;
    const std::string size = std::to_string(content.size());
    reply = from ? "HTTP/1.1 206 Partial Content\r\nContent-Range: bytes " + std::to_string(from) + "-" +
                       std::to_string(content.size() - 1) + "/" + size + "\r\n"
                 : "HTTP/1.1 200 OK\r\n";
    // The length announces the whole rest even when `most_` cuts it, so the client can tell that
    // it was broken off. For 1000 bytes from 200 with a limit of 300, it says 800 and sends 300.
    reply += "Connection: close\r\nContent-Length: " + std::to_string(content.size() - from) + "\r\n\r\n" +
             content.substr(from).substr(0, most_);
  }
  // If the client has already gone, this makes send return an error instead of raising SIGPIPE,
  // which would end the process.
  send(client, reply.data(), reply.size(), MSG_NOSIGNAL);
}
