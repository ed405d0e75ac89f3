#include "platform/audio/Audio.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <string>
#include <thread>
#include <utility>

#include "platform/audio/Mixer.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/files/Files.h"

namespace platform {

Audio audio;

/// The thread on which everything about sound happens, in the order in which it was asked for. It shares this
/// with the client's thread: a sound server that does not answer may keep it for ever.
struct Audio::Worker {
  static std::shared_ptr<Worker> start() {
    const auto worker = std::make_shared<Worker>();
    worker->thread = std::thread([worker] {
      worker->run();
      worker->ended.set_value();
    });
    return worker;
  }

  /// Waits for the thread, but not for a server.
  void end() {
    constexpr std::chrono::seconds kPatience(1);
    {
      const std::lock_guard lock(mutex);
      closing = true;
    }
    wake.notify_one();
    if (ended.get_future().wait_for(kPatience) == std::future_status::ready)
      thread.join();
    else
      thread.detach();
  }

  void run() {
    Mixer mixer;
    noDevice = !mixer.open();
    while (!noDevice) {
      std::unique_lock lock(mutex);
      wake.wait(lock, [this] { return closing || !jobs.empty(); });
      if (closing) return;
      const auto job = std::move(jobs.front());
      jobs.pop_front();
      lock.unlock();
      job(mixer);
    }
  }

  std::mutex mutex;
  std::condition_variable wake;
  std::deque<std::function<void(Mixer&)>> jobs;
  bool closing = false;
  std::atomic<bool> noDevice = false;
  std::promise<void> ended;
  std::thread thread;  ///< touched by the client's thread only
};

Audio::Audio() = default;
Audio::~Audio() {
  turnOff();
}

void Audio::turnOff() {
  if (const auto worker = std::exchange(worker_, nullptr)) worker->end();
  off_ = true;
}

bool Audio::post(std::function<void(Mixer&)> job) {
  if (off_) return false;
  if (!worker_) worker_ = Worker::start();
  if (worker_->noDevice) return false;
  {
    const std::lock_guard lock(worker_->mutex);
    worker_->jobs.push_back(std::move(job));
  }
  worker_->wake.notify_one();
  return true;
}

/// The path of a file that is about to be played.
std::string Audio::prepare(std::string_view file) {
  std::string path = files.find(file);
  if (path.empty()) reportFault(concat("There is no sound \"", file, "\""));
  if (onPlay) onPlay(file);
  return path;
}

void Audio::playMusic(std::string_view file, bool loop) {
  post([path = prepare(file), loop](Mixer& mixer) { mixer.playMusic(path, loop); });
}

void Audio::preloadMusic(std::string_view file) {
  if (auto path = files.find(file); !path.empty()) post([path](Mixer& mixer) { mixer.preloadMusic(path); });
}

void Audio::stopMusic() {
  if (worker_) post([](Mixer& mixer) { mixer.stopMusic(); });
}

bool Audio::playEffect(std::string_view file) {
  const std::string path = prepare(file);
  return !path.empty() && post([path](Mixer& mixer) { mixer.playEffect(path); });
}

}  // namespace platform
