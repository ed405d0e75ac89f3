#include "app/Main/MainScene.h"

#include "app/Loading/Loading.h"
#include "app/Main/MainLayer.h"
#include "platform/base/Concat.h"
#include "platform/render/Texture.h"
#include "platform/time/Task.h"

namespace app {

/// Swaps the last scene's pictures for the hub's while the loading bar moves, one layout at a time.
static Task preloadPictures(Node&) {
  co_await nextFrame();  // by then the last scene has let go of its pictures
  textures.purge();
  for (const char* name : {"mainUI1", "mainUI2", "main_1UI", "main_2UI", "main_3UI"}) {
    co_await seconds(0.1);
    preloadLayout(concat("ui/", name, ".json"));
  }
}

void MainScene::loadUI() {
  preloadPictures(*this);
  loading_ = add<Loading>(
      SceneKind::Main,
      [this](int fraction) {
        if (fraction != 1) return;
        loading_.remove();
        MainLayer::playMusic();
        add<MainLayer>();
      },
      firstEntry_);
}

}  // namespace app
