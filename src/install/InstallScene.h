#pragma once
#include "app/Base/BaseScene.h"
#include "app/Login/DevLoginLayer.h"

namespace app {

/// The scene of the login screen: the first of the process, and where every way back leads.
class InstallScene : public BaseScene {
 public:
  /// `isFirstLogin`: the process has just started, so updates are looked for.
  explicit InstallScene(bool isFirstLogin);

  /// An update has been applied: starts the game's modules anew, and a fresh login screen on top of them.
  void ReloadScript();

 private:
  Handle<DevLoginLayer> loginLayer_;
};

/// The gateway let the player in: shows the unfinished run's map, or the hub when there is none.
void onFinishLoading(int mapid);

}  // namespace app
