#include "app/Battle/BattleScene.h"

#include "app/Loading/Loading.h"
#include "app/Main/MainScene.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void BattleScene::loadUI() {
  loading_ = add<Loading>(
      SceneKind::Battle,
      [this](int fraction) {
        if (fraction != 1) return;
        loading_.remove();
        showRun();
      },
      firstEntry_);
}

/// Until the board stands, a run can be seen to wait, and the player goes on to the hub.
void BattleScene::showRun() {
  auto& view = add<Layout>("ui/maoxianUI.json");
  view.center();
  view.text("dengji").set(level_);
  view.button("fanhui").onClick([] { stage.replaceScene<MainScene>(false); });
}

}  // namespace app
