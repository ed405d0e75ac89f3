#pragma once
#include <memory>
#include <string_view>

namespace platform {

/// One background music and many effects. A file that is missing or can't be played is silence.
class Audio {
 public:
  Audio();
  ~Audio();

  void playMusic(std::string_view file, bool loop = false);  ///< replaces the music that plays
  void stopMusic();                                          ///< and releases its data
  void preloadMusic(std::string_view file);
  int playEffect(std::string_view file);  ///< answers its number for `stopEffect`, 0 for silence
  void stopEffect(int number);
  void stopEffects();

 private:
  struct Inner;
  std::unique_ptr<Inner> inner_;
};

extern Audio audio;

}  // namespace platform
