#pragma once
#include <string>
#include <string_view>

namespace platform {

/// The folder that updates land in. New files wait in a corner of it until all are there and checked.
class UpdateFolder {
 public:
  /// `path` ends in "/".
  explicit UpdateFolder(std::string path);
  bool open();

  /// Where a new file waits. It bears the digest, so what an interrupted update left is used only for the
  /// very same file.
  std::string waiting(const std::string& file, const std::string& digest) const;
  /// Whether the file stands in its place with this content.
  bool holds(const std::string& file, const std::string& digest) const;

  /// Moves a waiting file to its place. False when the way there leads through a link.
  bool place(const std::string& file, const std::string& digest) const;
  /// Puts the manifests of the new version in place, last of all, and clears the corner.
  bool finish(std::string_view project, std::string_view version) const;

 private:
  std::string path_;
  std::string corner_;
};

}  // namespace platform
