/*
 * Puts a set of downloaded files into one folder by renaming them and can undo that until the last
 * is in place. `open` makes the staging folder inside the target and takes the lock, and new files
 * then wait under the names from `waiting`. `install` runs `place` on each, which parks the
 * replaced file under its `backup` name, and calls `takeBack` in reverse order when one fails. The
 * backups stay in staging until `discard` removes it.
 */
#include "platform/update/UpdateFolder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <utility>

#include "platform/base/Concat.h"
#include "platform/files/Disk.h"
#include "platform/files/Json.h"
#include "platform/storage/Digest.h"
#include "platform/update/Manifest.h"

namespace platform {

namespace fs = std::filesystem;

UpdateFolder::UpdateFolder(std::string path) : path_(std::move(path)), staging_(concat(path_, kStaging)) {}

UpdateFolder::~UpdateFolder() {
  if (lock_ >= 0) close(lock_);
}

bool UpdateFolder::lock() {
  // Repeated calls reuse the descriptor, and `flock` succeeds on one that already holds the lock.
  if (lock_ < 0) lock_ = ::open(path_.c_str(), O_DIRECTORY | O_CLOEXEC);
  // A file system that knows no locks must not prevent updates.
  return lock_ >= 0 && (flock(lock_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK);
}

bool UpdateFolder::open() {
  std::error_code failed;
  // `create_directories` would accept a link to a folder, and staging would then lie elsewhere.
  // `remove` deletes the link, not its target.
  if (fs::is_symlink(staging_, failed)) fs::remove(staging_, failed);
  fs::create_directories(staging_, failed);
  return access(staging_.c_str(), W_OK) == 0 && lock();
}

std::string UpdateFolder::waiting(const File& file) const {
  // Hashing the path turns a nested one into a single file name, so staging needs no subfolders.
  return concat(staging_, "/", md5(file.path), "-", file.digest);
}

std::string UpdateFolder::backup(const File& file) const {
  return concat(staging_, "/", md5(file.path), ".old");
}

std::string UpdateFolder::digestOf(const std::string& file) const {
  return sha256OfFile(path_ + file);
}

/// Opens a folder below `base`, making what is missing. Each step refuses links: one could lead anywhere.
static int openBelow(int base, const fs::path& folder) {
  constexpr int kFolderItself = O_DIRECTORY | O_NOFOLLOW | O_CLOEXEC;
  for (const fs::path& part : folder) {
    // The result is ignored because the folder usually exists; `openat` decides whether the step
    // worked.
    mkdirat(base, part.c_str(), 0755);
    const int next = openat(base, part.c_str(), kFolderItself);
    // `base` belongs to this function, so the caller closes only what is returned.
    close(base);
    if (next < 0) return next;
    base = next;
  }
  return base;
}

bool UpdateFolder::place(const File& file) const {
  const fs::path path = file.path, name = path.filename();
  const int folder = openBelow(::open(path_.c_str(), O_DIRECTORY | O_CLOEXEC), path.parent_path());
  if (folder < 0) return false;
  const std::string kept = backup(file);
  // A backup from an earlier attempt would otherwise be put in place by `takeBack` for a file that
  // replaced nothing.
  unlink(kept.c_str());
  struct stat old{};
  const bool exists = fstatat(folder, name.c_str(), &old, AT_SYMLINK_NOFOLLOW) == 0;
  const bool isFree =
      !exists || (!S_ISDIR(old.st_mode) && renameat(folder, name.c_str(), AT_FDCWD, kept.c_str()) == 0);
  const bool placed = isFree && renameat(AT_FDCWD, waiting(file).c_str(), folder, name.c_str()) == 0;
  // `install` takes back only the files before this one, so a failed `place` must restore its own.
  if (exists && isFree && !placed) renameat(AT_FDCWD, kept.c_str(), folder, name.c_str());
  close(folder);
  return placed;
}

void UpdateFolder::takeBack(const File& file) const {
  const std::string target = path_ + file.path;
  // The new file leaves first. If it replaced nothing, the second rename fails and the target
  // stays absent, as before.
  rename(target.c_str(), waiting(file).c_str());
  rename(backup(file).c_str(), target.c_str());
}

bool UpdateFolder::install(std::vector<File> files, std::string_view project,
                           std::string_view version) const {
  const File versionFile{"version.manifest", "new"}, projectFile{"project.manifest", "new"};
  if (!writeFile(waiting(versionFile), version) || !writeFile(waiting(projectFile), project)) return false;
  files.insert(files.end(), {versionFile, projectFile});

  // The manifest says which files are there, so all of them must be on the disk before it is.
  const auto sync = [this] {
    const int folder = ::open(path_.c_str(), O_DIRECTORY | O_CLOEXEC);
    const bool onDisk = syncfs(folder) == 0;
    close(folder);
    return onDisk;
  };
  // With three files there are five entries: four are placed, then comes the sync, then
  // `project.manifest`. If the sync fails, entries 3 to 0 are taken back.
  for (size_t placed = 0; placed < files.size(); ++placed) {
    const bool isLast = placed + 1 == files.size();
    if ((!isLast || sync()) && place(files[placed])) continue;
    while (placed > 0) takeBack(files[--placed]);
    return false;
  }
  return true;
}

void UpdateFolder::discard() const {
  std::error_code leftOver;
  fs::remove_all(staging_, leftOver);
}

void UpdateFolder::clearUnlessNewer(std::string_view packagedVersion) {
  if (packagedVersion.empty() || !lock()) return;
  const std::string installed =
      Json::parse(readFile(path_ + "version.manifest").value_or(""))["version"].text();
  if (isNewer(installed, packagedVersion)) return;
  std::error_code failed;
  // `path_` ends in "/", so the entry for staging compares equal to `staging_` and is kept.
  for (const fs::directory_entry& entry : fs::directory_iterator(path_, failed))
    if (entry.path() != staging_) fs::remove_all(entry.path(), failed);
}

}  // namespace platform
