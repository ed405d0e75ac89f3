#include "app/Main/FamilyLevelUp.h"
#include "app/Data/PlayerData.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"

using namespace app;

namespace {

void openLevelUp() {
  playerdata.roleInfo.basicInfo.level = 8;
  DisplayLiveupUI(stage.scene());
}

const look::Screens kScreens{{"family-level-up", openLevelUp}};

}  // namespace
