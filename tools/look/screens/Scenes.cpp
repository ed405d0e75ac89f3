#include "app/Battle/BattleScene.h"
#include "app/Data/PlayerData.h"
#include "install/InstallScene.h"
#include "install/StartUp.h"
#include "platform/scene/Stage.h"
#include "tools/gallery/Gallery.h"
#include "tools/look/Screens.h"

using namespace app;

namespace {

/// The whole game from its first frame, with nothing loaded.
void openGame() {
  restartModules();
  dbEDate = EffectCache();
  stage.replaceScene<InstallScene>(true);
}

void openRun() {
  stage.replaceScene<BattleScene>(Battle::Type::PVE, playerdata.pveMapInfo.mapID, false);
}

const look::Screens kScreens{
    {.name = "game", .open = openGame, .account = ""},
    {.name = "consent", .open = openGame, .account = "", .steps = {"waitfor tongyi"}},
    {.name = "update-check",
     .open = openGame,
     .account = "",
     .steps = {"waitfor tongyi", "wait 0.3", "tap tongyi", "waitfor gengxinUI"}},
    {.name = "run",
     .open = openRun,
     .account = "yunqi",
     .scene = SceneKind::Battle,
     .steps = {"waitfor adventureScreen"}},
    {"gallery", [] { stage.replaceScene<Gallery>(); }},
    {"empty", [] { stage.replaceScene<Scene>(); }},
};

}  // namespace
