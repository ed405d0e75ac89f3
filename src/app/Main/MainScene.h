#pragma once
#include "app/Base/BaseScene.h"

namespace app {

class Loading;

/// The scene of the hub: gets ready behind the loading screen, then shows the hub layer.
class MainScene : public BaseScene {
 public:
  /// `firstEntry`: the player has just logged in, so his data are fetched first.
  explicit MainScene(bool firstEntry) : firstEntry_(firstEntry) {}

 private:
  void loadUI() override;

  bool firstEntry_;
  Handle<Loading> loading_;
};

}  // namespace app
