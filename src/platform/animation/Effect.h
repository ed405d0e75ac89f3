#pragma once
#include "platform/animation/Skeletal.h"

namespace platform {

/// An effect built from the name of a loaded armature. An unknown name gives an empty effect, which
/// still reports the end of what it is told to play.
class Effect : public Skeletal {
 public:
  explicit Effect(std::string_view armature);

  /// Plays one pass, removes itself, then calls `done`. Playing anything else meanwhile cancels that.
  void playOnce(std::string_view animation, std::function<void()> done = {});
};

}  // namespace platform
