#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace platform {

/// Fetches files from a server, several at once. The calls wait until all is done, so they belong on a
/// thread of their own; only `stop` may come from another.
class Transfers {
 public:
  Transfers();
  ~Transfers();
  Transfers(const Transfers&) = delete;

  /// A small file; nothing when it can't be had, has more than 8 MB or takes more than 20 s.
  std::optional<std::string> fetch(const std::string& url);

  struct Download {
    std::string url;
    std::string path;  ///< an existing file is resumed
  };
  enum class Result {
    Arrived,
    Refused,  ///< the server does not have it, or can't resume it
    Broken,   ///< the connection failed; what came is kept
    Unsaved,  ///< this device can't write the file
  };
  /// Reports each finished download by its index; a callback that returns false cancels the others. Returns
  /// whether all have finished.
  bool fetch(const std::vector<Download>& downloads, const std::function<bool(size_t place, Result)>& ended);

  /// Cancels the running transfers and all later ones.
  void stop();

  /// Percent-encodes a path for a URL.
  static std::string escape(const std::string& path);

 private:
  struct Transfer;
  bool run(const std::function<std::unique_ptr<Transfer>()>& next,
           const std::function<bool(Transfer&, Result)>& ended);

  void* curl_;
  std::atomic<bool> stopped_ = false;
};

}  // namespace platform
