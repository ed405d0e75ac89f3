#pragma once
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace platform {

/// Finds and reads what the client ships and what an update brought. Names are relative; the first
/// folder of the search list that holds the file wins.
class Files {
 public:
  void searchFirst(std::string folder);
  void searchLast(std::string folder);
  /// Forget where files were found; call it after files were added or replaced.
  void refresh();

  /// The full path of a file, or an empty text.
  std::string find(std::string_view name) const;
  bool exists(std::string_view name) const { return !find(name).empty(); }
  /// The whole file; a missing one reads as an empty text.
  std::string read(std::string_view name) const;

  /// The folder in which the client may write, ending in "/".
  const std::string& writableFolder() const { return writable_; }
  void setWritableFolder(std::string folder);

 private:
  /// The folders of the search list that have this subfolder. Most have not, and asking the system is slow.
  const std::vector<std::string>& foldersWith(std::string_view subfolder) const;

  std::vector<std::string> folders_;
  std::string writable_;
  mutable std::unordered_map<std::string, std::string> found_;
  mutable std::unordered_map<std::string, std::vector<std::string>> bySubfolder_;
};

extern Files files;

}  // namespace platform
