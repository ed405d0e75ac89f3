/*
 * Sets the level to 8 in the player data, then opens the level-up display, which needs it
 * beforehand.
 */
#include "app/Main/FamilyLevelUp.h"
#include "app/Data/PlayerData.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

void openLevelUp() {
  playerdata.roleInfo.basicInfo.level = 8;
  DisplayLiveupUI(stage.scene());
}

const Screens kScreens{{"family-level-up", openLevelUp}};

}  // namespace

}  // namespace look
