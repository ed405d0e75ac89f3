#include "app/Battle/BattleScene.h"

#include "app/Battle/Adventure.h"
#include "app/Battle/Arena/PvpAdventureUI.h"
#include "app/Loading/Loading.h"

namespace app {

void BattleScene::loadUI() {
  loading_ = add<Loading>(
      SceneKind::Battle,
      [this](int fraction) {
        if (fraction == 1 && loading_) build();
      },
      firstEntry_);
}

void BattleScene::build() {
  loading_.remove();
  if (type_ == Battle::Type::PVE)
    add<Adventure>(level_);
  else
    add<PvpAdventureUI>();
}

}  // namespace app
