#include "platform/audio/Audio.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <thread>

#include "platform/audio/Mixer.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/files/Files.h"

namespace platform {

Audio audio;

/// The thread on which everything about sound happens, in the order in which it was asked for.
struct Audio::Worker {
  ~Worker() {
    {
      const std::lock_guard lock(mutex);
      closing = true;
    }
    wake.notify_one();
    thread.join();
  }

  void run() {
    Mixer mixer;
    deaf = !mixer.open();
    while (!deaf) {
      std::unique_lock lock(mutex);
      wake.wait(lock, [this] { return closing || !orders.empty(); });
      if (closing) return;
      const auto order = std::move(orders.front());
      orders.pop_front();
      lock.unlock();
      order(mixer);
    }
  }

  std::mutex mutex;
  std::condition_variable wake;
  std::deque<std::function<void(Mixer&)>> orders;
  bool closing = false;
  std::atomic<bool> deaf = false;
  std::thread thread{[this] { run(); }};  // last: it starts when all the others are there
};

Audio::Audio() = default;
Audio::~Audio() = default;

void Audio::turnOff() {
  worker_.reset();
  off_ = true;
}

bool Audio::order(std::function<void(Mixer&)> order) {
  if (off_) return false;
  if (!worker_) worker_ = std::make_unique<Worker>();
  if (worker_->deaf) return false;
  {
    const std::lock_guard lock(worker_->mutex);
    worker_->orders.push_back(std::move(order));
  }
  worker_->wake.notify_one();
  return true;
}

/// The path of a file that is about to be played.
std::string Audio::announce(std::string_view file) {
  std::string path = files.find(file);
  if (path.empty()) reportFault(concat("There is no sound \"", file, "\""));
  if (onPlay) onPlay(file);
  return path;
}

void Audio::playMusic(std::string_view file, bool loop) {
  order([path = announce(file), loop](Mixer& mixer) { mixer.playMusic(path, loop); });
}

void Audio::preloadMusic(std::string_view file) {
  if (auto path = files.find(file); !path.empty()) order([path](Mixer& mixer) { mixer.preloadMusic(path); });
}

void Audio::stopMusic() {
  if (worker_) order([](Mixer& mixer) { mixer.stopMusic(); });
}

bool Audio::playEffect(std::string_view file) {
  const std::string path = announce(file);
  return !path.empty() && order([path](Mixer& mixer) { mixer.playEffect(path); });
}

}  // namespace platform
