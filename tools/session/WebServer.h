#pragma once
#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

/// A web server on the loopback address, just able to hand out the files that a test gives it.
class WebServer {
 public:
  WebServer();
  ~WebServer();

  std::string url() const;
  void publish(const std::string& path, const std::string& content);
  /// From now on answers with so many bytes of each file only and hangs up.
  void breakOffAfter(size_t bytes) { most_ = bytes; }
  /// The requests so far, as "path" or "path from 123".
  std::vector<std::string> requests();

 private:
  void serve();
  void answer(int client);

  int socket_;
  int port_ = 0;
  std::atomic<size_t> most_ = SIZE_MAX;
  std::mutex mutex_;
  std::map<std::string, std::string> files_;
  std::vector<std::string> requests_;
  std::thread thread_;
};
