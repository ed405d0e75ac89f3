#pragma once
#include "app/Base/BaseScene.h"
#include "platform/render/Texture.h"
#include "platform/scene/Task.h"

namespace app {

class Loading;

/// The scene of the hub: gets ready behind the loading screen, then shows the hub layer.
class MainScene : public BaseScene {
 public:
  /// `firstEntry`: the player has just logged in, so his data are fetched first.
  explicit MainScene(bool firstEntry) : firstEntry_(firstEntry) {}

 private:
  void loadUI() override;
  Task preloadPictures();
  void keepPicturesOf(std::string_view layout);

  bool firstEntry_;
  Handle<Loading> loading_;
  std::vector<std::shared_ptr<Texture>>
      pictures_;  ///< of all pages, so that a change of tab shows them at once
};

}  // namespace app
