#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace platform {

class Mixer;

/// One background music and many effects. A file that is missing or unplayable is skipped; a missing one
/// is reported as a fault.
///
/// No call waits: the first sound opens the device on a thread of its own, which also reads the files.
/// Where there is no device, that thread ends, and every further call does nothing.
class Audio {
 public:
  Audio();
  ~Audio();

  void playMusic(std::string_view file, bool loop = false);  ///< replaces the music that plays
  void stopMusic();                                          ///< and releases its data
  void preloadMusic(std::string_view file);
  bool playEffect(std::string_view file);  ///< false: there is no such file, or no device

  /// Closes the device, or gives it up if it does not answer within a second. Later calls do nothing, as in a
  /// headless client.
  void turnOff();

  /// Told of every music and effect that is started, also without a device. For tests.
  std::function<void(std::string_view file)> onPlay;

 private:
  struct Worker;
  std::string prepare(std::string_view file);
  bool post(std::function<void(Mixer&)> job);

  std::shared_ptr<Worker> worker_;
  bool off_ = false;
};

extern Audio audio;

}  // namespace platform
