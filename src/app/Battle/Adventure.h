#pragma once
#include "app/Battle/Shared/RunParts.h"
#include "platform/scene/Node.h"

namespace app {

/// A run from its first room to its end: builds the map, the screen and the hero's side, and introduces them
/// to one another.
class Adventure : public Node {
 public:
  explicit Adventure(int mapID);

  RunParts& parts() { return run_; }

 private:
  void onEnter() override;
  void addScreen();
  void addHero();

  RunParts run_;
};

}  // namespace app
