/*
 * Shows the login layer and leads on from it: the layer is given onFinishLoading, which picks the
 * next scene by the map number.
 */
#include "install/InstallScene.h"

#include "app/Battle/BattleScene.h"
#include "app/Data/AccountData.h"
#include "app/Data/PlayerData.h"
#include "app/Main/MainScene.h"
#include "install/StartUp.h"
#include "platform/base/Log.h"
#include "platform/scene/Stage.h"

namespace app {

InstallScene::InstallScene(bool isFirstLogin)
    : loginLayer_(add<DevLoginLayer>(onFinishLoading, isFirstLogin)) {}

void InstallScene::ReloadScript() {
  // The layer goes first, since restartModules() replaces the global client.
  loginLayer_.remove();
  restartModules();
  loginLayer_ = add<DevLoginLayer>(onFinishLoading, false);
}

void onFinishLoading(int mapid) {
  clearAccountData();
  printDetail("install: entering with map " + std::to_string(mapid));
  if (mapid <= 0) {
    stage.replaceScene<MainScene>(true);
    return;
  }
  // Map 12, say, is noted here and opened as a battle.
  playerdata.mapMode = int(AdventureMode::WORLD_MAP_MODE);
  playerdata.selMapId = mapid;
  stage.replaceScene<BattleScene>(Battle::Type::PVE, mapid, true);
}

}  // namespace app
