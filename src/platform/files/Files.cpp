/*
 * Finds files by name in an ordered list of folders, where the first folder that has the file
 * wins. `find` asks `foldersWith` which folders have the subfolder at all, and both remember their
 * answers until `refresh`, which a change of the search folders calls itself.
 */
#include "platform/files/Files.h"

#include <filesystem>

#include "platform/files/Disk.h"

namespace platform {

Files files;

static std::string asFolder(std::string path) {
  if (!path.empty() && path.back() != '/') path += '/';
  return path;
}

void Files::searchFirst(std::string folder) {
  folders_.insert(folders_.begin(), asFolder(std::move(folder)));
  refresh();
}

void Files::searchLast(std::string folder) {
  folders_.push_back(asFolder(std::move(folder)));
  refresh();
}

void Files::refresh() {
  found_.clear();
  bySubfolder_.clear();
}

void Files::setWritableFolder(std::string folder) {
  writable_ = asFolder(std::move(folder));
}

const std::vector<std::string>& Files::foldersWith(std::string_view subfolder) const {
  const auto [entry, isNew] = bySubfolder_.try_emplace(std::string(subfolder));
  if (!isNew) return entry->second;
  // The dot keeps the path from being empty when folder and subfolder both are.
  for (const std::string& folder : folders_)
    if (std::error_code unreadable; std::filesystem::is_directory(folder + entry->first + ".", unreadable))
      entry->second.push_back(folder);
  return entry->second;
}

std::string Files::find(std::string_view name) const {
  if (name.empty()) return {};
  // Stored empty before the search, so a miss is remembered too: a file that appears later is
  // found only after `refresh`.
  auto [entry, isNew] = found_.try_emplace(std::string(name));
  if (!isNew) return entry->second;
  // "a/b.png" asks for "a/"; a name without a slash asks for "", as npos + 1 is 0.
  for (const std::string& folder : foldersWith(name.substr(0, name.rfind('/') + 1))) {
    std::string path = folder + entry->first;
    if (std::error_code unreadable; !std::filesystem::is_regular_file(path, unreadable)) continue;
    entry->second = std::move(path);
    break;
  }
  return entry->second;
}

std::string Files::read(std::string_view name) const {
  const std::string path = find(name);
  return path.empty() ? "" : readFile(path).value_or("");
}

}  // namespace platform
