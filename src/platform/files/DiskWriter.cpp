/*
 * Writes files in the background, one after another. `add` leaves contents in a map by path and
 * starts a thread if none is at work; that thread takes them out until the map is empty.
 */
#include "platform/files/DiskWriter.h"

#include <future>
#include <map>
#include <mutex>
#include <utility>

#include "platform/base/Concat.h"
#include "platform/base/Log.h"
#include "platform/files/Disk.h"

namespace platform {

namespace {

/// Has a thread only while there is something to write.
class DiskWriter {
 public:
  ~DiskWriter() { finish(); }

  void add(std::string path, std::string content) {
    const std::lock_guard lock(mutex_);
    waiting_[std::move(path)] = std::move(content);
    if (!std::exchange(isWriting_, true)) thread_ = std::async(std::launch::async, [this] { writeAll(); });
  }

  void finish() {
    if (thread_.valid()) thread_.get();
  }

 private:
  using Contents = std::map<std::string, std::string>;  ///< by path

  void writeAll() {
    while (const auto file = takeNext())
      if (!writeFile(file.key(), file.mapped())) print(concat("can't write ", file.key()));
  }

  Contents::node_type takeNext() {
    const std::lock_guard lock(mutex_);
    // Cleared under the same lock that finds the map empty: a later `add` starts a new thread, and
    // an earlier one is still seen by this thread.
    isWriting_ = !waiting_.empty();
    // The entry leaves the map, so the slow writing needs no lock.
    return isWriting_ ? waiting_.extract(waiting_.begin()) : Contents::node_type();
  }

  std::mutex mutex_;
  Contents waiting_;
  bool isWriting_ = false;
  std::future<void> thread_;
};

DiskWriter writer;

}  // namespace

void writeFileLater(std::string path, std::string content) {
  writer.add(std::move(path), std::move(content));
}

void finishWrites() {
  writer.finish();
}

}  // namespace platform
