/*
 * The direct openers build their layer first and call `afterLoading` last, so a hook set there
 * runs once the layer stands, while the loading ones just replace the scene and hand back nothing
 * to work on.
 */
#include "tools/look/Openers.h"

#include "app/Battle/Adventure.h"
#include "app/Battle/BattleScene.h"
#include "app/Data/PlayerData.h"
#include "app/Main/MainLayer.h"
#include "app/Main/MainScene.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

MainLayer& openHub() {
  MainLayer& hub = stage.scene().add<MainLayer>();
  afterLoading();
  return hub;
}

RunParts& openRun() {
  RunParts& run = stage.replaceScene<Scene>().add<Adventure>(playerdata.pveMapInfo.mapID).parts();
  afterLoading();
  return run;
}

void loadHub() {
  stage.replaceScene<MainScene>(false);
}

void loadRun() {
  stage.replaceScene<BattleScene>(Battle::Type::PVE, playerdata.pveMapInfo.mapID, false);
}

}  // namespace look
