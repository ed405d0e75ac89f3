#include "app/Battle/BattleScene.h"

#include "app/Battle/Adventure.h"
#include "app/Battle/Arena/PvpAdventureUI.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Loading/Loading.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Network/Client.h"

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
  if (type_ == Battle::Type::PVE && !herodatamgr.currentHero()) {
    client.close();
    return showSetback(Setback::BrokenData);
  }
  loading_.remove();
  if (type_ == Battle::Type::PVE)
    add<Adventure>(level_);
  else
    add<PvpAdventureUI>();
}

}  // namespace app
