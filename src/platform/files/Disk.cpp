#include "platform/files/Disk.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdlib>
#include <filesystem>

#include "platform/base/Concat.h"

namespace platform {

namespace fs = std::filesystem;

std::optional<std::string> readFile(const std::string& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return std::nullopt;
  struct stat about{};
  fstat(file, &about);
  std::string content;
  constexpr size_t kReadAhead = 64;  // room behind the content, where a quick parser may look
  content.reserve(about.st_size + kReadAhead);
  content.resize(about.st_size);
  size_t done = 0;
  ssize_t got = 0;
  while (done < content.size() && (got = read(file, content.data() + done, content.size() - done)) > 0) {
    done += got;
  }
  close(file);
  if (!S_ISREG(about.st_mode) || got < 0) return std::nullopt;
  content.resize(done);
  return content;
}

static bool writeAll(int file, std::string_view content) {
  while (!content.empty()) {
    const ssize_t done = write(file, content.data(), content.size());
    if (done < 0 && errno == EINTR) continue;
    if (done <= 0) return false;
    content.remove_prefix(done);
  }
  return fsync(file) == 0;
}

/// A renamed file is safe from a power cut only once its folder is on the disk, too.
static void syncFolder(const fs::path& folder) {
  const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (handle < 0) return;
  fsync(handle);
  close(handle);
}

/// Removes the drafts of a file that killed processes left behind: "NAME.PID.tmp".
static void removeStaleDrafts(const fs::path& folder, const std::string& name) {
  std::error_code ignored;
  for (fs::directory_iterator it(folder, ignored); it != fs::directory_iterator(); it.increment(ignored)) {
    const fs::path writerAndName = it->path().stem();
    if (it->path().extension() != ".tmp" || writerAndName.stem() != name || !writerAndName.has_extension())
      continue;
    const pid_t writer = std::atoi(writerAndName.extension().c_str() + 1);
    if (writer > 0 && kill(writer, 0) != 0 && errno == ESRCH) unlink(it->path().c_str());
  }
}

bool writeFile(const std::string& path, std::string_view content, Readers readers) {
  // A bare name is one for which no writable folder was set: it must not land wherever the program started.
  if (path.find('/') == path.npos) return false;
  const fs::path folder = fs::absolute(path).parent_path();
  std::error_code ignored;  // a folder that can't be made shows when the file is opened
  fs::create_directories(folder, ignored);

  removeStaleDrafts(folder, fs::path(path).filename());
  const std::string draft = concat(path, ".", getpid(), ".tmp");
  unlink(draft.c_str());
  const mode_t rights = readers == Readers::Everyone ? 0644 : 0600;
  const int file = open(draft.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, rights);
  if (file < 0) return false;
  const bool written = writeAll(file, content);
  close(file);
  if (!written || rename(draft.c_str(), path.c_str()) != 0) {
    unlink(draft.c_str());
    return false;
  }
  syncFolder(folder);
  return true;
}

}  // namespace platform
