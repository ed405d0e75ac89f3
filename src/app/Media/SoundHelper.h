#pragma once
#include <string_view>

#include "app/Common/Constants/SoundIds.h"
#include "app/app.h"

namespace app {

/// Plays all music and effects. It checks the two mute switches at every call, and keeps sounds by id
/// silent until the player is inside the game: the login screen plays by path.
class SoundHelper {
 public:
  enum Type { music = 1, effect = 2 };

  void simplePlayEffect(int id);
  void simplePlaySound(int id, bool loop = false);
  void simplePlayEffectPath(std::string_view path);
  void simplePlaySoundPath(std::string_view path, bool loop = false);
  /// Music only.
  void preload(std::string_view path);
  /// Stops the music; effects play to their end.
  void stopAll();
};

extern SoundHelper soundhelper;

}  // namespace app
