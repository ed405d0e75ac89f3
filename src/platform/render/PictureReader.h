#pragma once
#include <future>
#include <memory>
#include <string>

#include "platform/render/Pixels.h"

namespace platform {

/// A picture file that is being decoded. All files share one thread, which takes them in turn and skips those
/// that nobody wants any more.
class PictureReader {
 public:
  explicit PictureReader(std::string path);

  bool isDone() const { return waitFor({}); }
  /// Moves the file to the head of the queue, the first time it is called.
  void hurry();
  /// False if `timeout` runs out.
  bool waitFor(std::chrono::nanoseconds timeout) const;
  /// Once, when it is done: premultiplied pixels, or none for a broken file.
  Pixels take() { return pixels_.get(); }

 private:
  struct Job;
  class Queue;

  std::shared_ptr<Job> job_;
  std::future<Pixels> pixels_;
  bool isQueued_;
  bool isHurried_ = false;
};

}  // namespace platform
