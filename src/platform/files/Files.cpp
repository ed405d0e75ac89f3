#include "platform/files/Files.h"

#include <filesystem>

#include "platform/storage/Storage.h"

namespace platform {

Files files;

void Files::searchFirst(std::string folder) {
  folders_.insert(folders_.begin(), std::move(folder));
  refresh();
}

void Files::searchLast(std::string folder) {
  folders_.push_back(std::move(folder));
  refresh();
}

void Files::refresh() {
  found_.clear();
}

void Files::setWritableFolder(std::string folder) {
  if (!folder.empty() && folder.back() != '/') folder += '/';
  writable_ = std::move(folder);
}

std::string Files::find(std::string_view name) const {
  if (name.empty()) return {};
  auto [entry, isNew] = found_.try_emplace(std::string(name));
  if (!isNew) return entry->second;
  for (const std::string& folder : folders_) {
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
