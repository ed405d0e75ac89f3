#pragma once
#include <functional>
#include <string>
#include <vector>

#include "app/Base/BaseLayer.h"
#include "platform/scene/Task.h"

namespace app {

/// Plays effects one after the other in the middle of the screen, under a panel that skips the rest. It keeps
/// all touches from what lies below. At the end, or on a skip, it removes itself and calls, once.
class SkippableEffects : public BaseLayer {
 public:
  struct Clip {
    int effect = 0;
    std::string name = {};
  };
  using Done = std::function<void(bool skipped)>;

  /// Over a parent that covers the screen.
  static void play(Node& parent, std::vector<Clip> clips, Done done);

  explicit SkippableEffects(Done done);

 private:
  Task playAll(std::vector<Clip> clips);
  void end(bool skipped);

  Done done_;
};

}  // namespace app
