#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <string>

struct Mix_Chunk;
struct _Mix_Music;

namespace platform {

/// The sound device and its loaded sounds. Its calls may block, so it lives on the sound thread.
class Mixer {
 public:
  ~Mixer();
  bool open();

  void playMusic(const std::string& path, bool loop);
  void preloadMusic(const std::string& path);
  void stopMusic();
  void playEffect(const std::string& path);

 private:
  struct Free {
    void operator()(Mix_Chunk* effect) const;
    void operator()(_Mix_Music* music) const;
  };
  using Music = std::unique_ptr<_Mix_Music, Free>;
  struct Effect {
    std::unique_ptr<Mix_Chunk, Free> sound;  ///< none for a file that can't be played
    int lastPlay = 0;                        ///< in the count of `plays_`
    uint64_t mutedUntil = 0;                 ///< milliseconds on the clock of the library
  };

  Effect& effect(const std::string& path);
  void forgetOldEffects();

  bool open_ = false;
  Music music_;
  std::map<std::string, Music> preloaded_;
  std::map<std::string, Effect> effects_;
  int plays_ = 0;  ///< effects started so far
};

}  // namespace platform
