#include "platform/update/Manifest.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <vector>

#include "platform/base/Split.h"
#include "platform/files/Json.h"
#include "platform/storage/Digest.h"
#include "platform/update/UpdateFolder.h"

namespace platform {

/// A path that stays below the folder in which it starts, and out of the updater's own. An absolute one has
/// an empty first part.
static bool staysInside(std::string_view path) {
  return std::ranges::none_of(split(path, '/'), [](std::string_view part) {
    return part.empty() || part == "." || part == ".." || part == UpdateFolder::kStaging ||
           part.find('\0') != part.npos;
  });
}

static bool isDigest(const std::string& text) {
  constexpr size_t kSha256 = 32;
  return fromHex(text).size() == kSha256;
}

std::optional<Manifest> Manifest::parse(std::string_view text) {
  const Json json = Json::parse(text);
  Manifest manifest{json["version"].text(), json["url"].text(), {}};
  if (manifest.version.empty() || !manifest.url.ends_with('/') || !json["files"].isObject()) return {};
  for (const auto& [path, digest] : json["files"]) {
    const bool isManifest = path == "project.manifest" || path == "version.manifest";
    if (!staysInside(path) || isManifest || !isDigest(digest.text())) return {};
    manifest.files.emplace(path, toHex(fromHex(digest.text())));  // compared in lower case
  }
  return manifest;
}

bool isNewer(std::string_view version, std::string_view than) {
  const auto numbers = [](std::string_view text) {
    std::vector<uint64_t> numbers;
    for (const std::string_view part : split(text, '.')) {
      uint64_t number = 0;  // may be a date with a time
      std::from_chars(part.data(), part.data() + part.size(), number);
      numbers.push_back(number);
    }
    return numbers;
  };
  return numbers(version) > numbers(than);
}

}  // namespace platform
