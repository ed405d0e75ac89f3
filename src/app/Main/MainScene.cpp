#include "app/Main/MainScene.h"

#include "app/Loading/Loading.h"
#include "app/Main/MainLayer.h"

namespace app {

void MainScene::loadUI() {
  loading_ = add<Loading>(
      SceneKind::Main,
      [this](int fraction) {
        if (fraction != 1) return;
        loading_.remove();
        add<MainLayer>().ResumeMusic();
      },
      firstEntry_);
}

}  // namespace app
