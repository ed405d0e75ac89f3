#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace platform {

/// The list of a version's files.
struct Manifest {
  std::string version;
  std::string url;                           ///< the folder on the server, ending in "/"
  std::map<std::string, std::string> files;  ///< path below the storage folder, SHA-256 digest

  /// Nothing for a text that is no manifest, or that names a file outside the storage folder.
  static std::optional<Manifest> parse(std::string_view text);
};

/// Compares number by number: "1.10.0" is newer than "1.9.3".
bool isNewer(std::string_view version, std::string_view than);

}  // namespace platform
