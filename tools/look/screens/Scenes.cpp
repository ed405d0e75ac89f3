#include "app/Battle/BattleScene.h"
#include "app/Data/PlayerData.h"
#include "platform/scene/Stage.h"
#include "tools/gallery/Gallery.h"
#include "tools/look/Screens.h"

using namespace app;

namespace {

void openRun() {
  stage.replaceScene<BattleScene>(Battle::Type::PVE, playerdata.pveMapInfo.mapID, false);
}

const look::Screens kScreens{
    {.name = "game", .open = showFirstFrame, .account = ""},
    {.name = "consent", .open = showFirstFrame, .account = "", .steps = {"waitfor tongyi"}},
    {.name = "update-check",
     .open = showFirstFrame,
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
