#pragma once
#include "app/Battle/Adventure.h"
#include "app/Data/PlayerData.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"

/// Opens the account's run at once, without the loading screen.
inline app::RunParts& openRun() {
  using namespace app;
  RunParts& run = stage.replaceScene<Scene>().add<Adventure>(playerdata.pveMapInfo.mapID).parts();
  look::afterLoading();
  return run;
}
