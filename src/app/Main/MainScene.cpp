#include "app/Main/MainScene.h"

#include "app/Loading/Loading.h"
#include "app/Main/MainLayer.h"
#include "platform/render/Texture.h"

namespace app {

void MainScene::loadUI() {
  // By then the scene before this one has let go of its pictures.
  after(0, [] { textures.purge(); });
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
