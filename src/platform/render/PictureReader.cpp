/*
 * Decodes picture files on one background thread and hands the premultiplied pixels over through a
 * future. Each reader owns its job and the queue holds weak pointers, so destroying a reader
 * cancels a job that hasn't begun. `hurry` moves a job ahead of the others.
 */
#include "platform/render/PictureReader.h"

#include <SDL.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <utility>

#include "platform/render/ReadAhead.h"

namespace platform {

// Read when a reader is constructed, so a change affects later readers only.
static bool readsAhead = true;

void readPicturesAhead(bool ahead) {
  readsAhead = ahead;
}

struct PictureReader::Job {
  std::string path;
  std::promise<Pixels> pixels;
};

class PictureReader::Queue {
 public:
  /// Starts with the first picture, so that a program may fork before it.
  static Queue& shared() {
    static Queue queue;
    return queue;
  }

  ~Queue() {
    {
      const std::lock_guard lock(mutex_);
      closing_ = true;
    }
    // Notified after the lock is released, so the thread doesn't wake just to wait for it.
    wake_.notify_one();
    thread_.join();
  }

  void add(std::weak_ptr<Job> job) {
    {
      const std::lock_guard lock(mutex_);
      jobs_.push_back(std::move(job));
    }
    wake_.notify_one();
  }

  void moveToHead(const std::shared_ptr<Job>& job) {
    const std::lock_guard lock(mutex_);
    const auto place = std::ranges::find(jobs_, job, &std::weak_ptr<Job>::lock);
    // Puts the job first and keeps the order of the others: a, b, c, d becomes c, a, b, d for c. A
    // job that the thread has already taken isn't found, and nothing happens.
    if (place != jobs_.end()) std::rotate(jobs_.begin(), place, place + 1);
  }

 private:
  void run() {
    for (;;) {
      std::unique_lock lock(mutex_);
      wake_.wait(lock, [this] { return closing_ || !jobs_.empty(); });
      // Checked before the jobs, so closing waits at most for the picture in hand and leaves the
      // rest undecoded.
      if (closing_) return SDL_TLSCleanup();  // frees the error text that a broken file left on this thread
      const auto job = jobs_.front().lock();
      jobs_.pop_front();
      // Decoding is slow, so it runs without the lock, and `add` and `moveToHead` don't wait for
      // it.
      lock.unlock();
      if (job) job->pixels.set_value(premultiplied(readPixels(job->path)));
    }
  }

  std::mutex mutex_;
  std::condition_variable wake_;
  std::deque<std::weak_ptr<Job>> jobs_;
  bool closing_ = false;
  std::thread thread_{[this] { run(); }};  // last: it starts when all the others are there
};

// The future is taken from `job_`, so `job_` must be declared before `pixels_`.
PictureReader::PictureReader(std::string path)
    : job_(std::make_shared<Job>(Job{std::move(path), {}})),
      pixels_(job_->pixels.get_future()),
      isQueued_(readsAhead) {
  if (isQueued_) Queue::shared().add(job_);
}

void PictureReader::hurry() {
  if (std::exchange(isHurried_, true)) return;
  // Without reading ahead the job enters the queue here, when the picture is first needed.
  if (!isQueued_) Queue::shared().add(job_);
  Queue::shared().moveToHead(job_);
}

bool PictureReader::waitFor(std::chrono::nanoseconds timeout) const {
  return pixels_.wait_for(timeout) == std::future_status::ready;
}

}  // namespace platform
