#include "platform/update/UpdateFolder.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>
#include <utility>

#include "platform/files/Disk.h"
#include "platform/storage/Digest.h"

namespace platform {

namespace fs = std::filesystem;

UpdateFolder::UpdateFolder(std::string path) : path_(std::move(path)), corner_(path_ + ".update/") {}

bool UpdateFolder::open() {
  std::error_code failed;
  const fs::path corner = path_ + ".update";
  if (fs::is_symlink(corner)) fs::remove(corner, failed);
  fs::create_directories(corner, failed);
  return access(corner.c_str(), W_OK) == 0;
}

std::string UpdateFolder::waiting(const std::string& file, const std::string& digest) const {
  return corner_ + md5(file) + "-" + digest;
}

bool UpdateFolder::holds(const std::string& file, const std::string& digest) const {
  return sha256OfFile(path_ + file) == digest;
}

/// Opens a folder below `base`, making what is missing. Each step refuses links: one could lead anywhere.
static int openBelow(int base, const fs::path& folder) {
  constexpr int kFolderItself = O_DIRECTORY | O_NOFOLLOW | O_CLOEXEC;
  for (const fs::path& part : folder) {
    mkdirat(base, part.c_str(), 0755);
    const int next = openat(base, part.c_str(), kFolderItself);
    close(base);
    if (next < 0) return next;
    base = next;
  }
  return base;
}

bool UpdateFolder::place(const std::string& file, const std::string& digest) const {
  const fs::path path = file;
  const int folder = openBelow(::open(path_.c_str(), O_DIRECTORY | O_CLOEXEC), path.parent_path());
  if (folder < 0) return false;
  const bool moved = renameat(AT_FDCWD, waiting(file, digest).c_str(), folder, path.filename().c_str()) == 0;
  close(folder);
  return moved;
}

bool UpdateFolder::finish(std::string_view project, std::string_view version) const {
  // The manifest says which files are there, so all of them must be on the disk before it is.
  const int folder = ::open(path_.c_str(), O_DIRECTORY | O_CLOEXEC);
  const bool onDisk = syncfs(folder) == 0;
  close(folder);
  if (!onDisk || !writeFile(path_ + "version.manifest", version)) return false;
  if (!writeFile(path_ + "project.manifest", project)) return false;
  std::error_code leftOver;
  fs::remove_all(corner_, leftOver);
  return true;
}

}  // namespace platform
