#include "app/Data/PlayerData.h"
#include "app/Main/HubTutorial.h"
#include "app/Main/MainLayer.h"
#include "app/Main/MainScene.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

void openHub() {
  stage.replaceScene<MainScene>(false);
}

void openWithTaskStep() {
  playerdata.setYindaoFlag(12, 0);
  openHub();
}

/// As after the choice of an heir: each open feature is presented in turn.
void openWithUnlockSteps() {
  leavePending({26, 34, 37, 41, 43, 44, 45, 46, 47, 49, 57});
  MainLayer& hub = stage.scene().add<MainLayer>();
  look::afterLoading();
  hub.steps().presentUnlocks();
}

/// The hub of an account, after some commands.
look::Screen hub(std::string_view name, std::string account, std::vector<std::string> steps = {},
                 std::vector<std::string> orders = {}) {
  steps.insert(steps.begin(), "waitfor hubUI");
  return {.name = name,
          .open = openHub,
          .account = std::move(account),
          .orders = std::move(orders),
          .steps = std::move(steps)};
}

const look::Screens kScreens{
    hub("hub", "linhai"),
    hub("hub-unfolded", "linhai", {"tap xia", "tap xia2", "waitfor gonglue"}),
    hub("hub-hero", "linhai", {"tap chuancheng"}),
    hub("hub-challenges", "linhai", {"tap nijing"}),
    hub("hub-locked", "linhai", {}, {"progress 1"}),
    {.name = "hub-tutorial",
     .open = openWithTaskStep,
     .orders = {"progress 2"},
     .steps = {"waitfor yindaoduihua"}},
    {.name = "hub-unlocks", .open = openWithUnlockSteps, .orders = {"progress 12"}},
    hub("strategy-guide", "linhai", {"tap xia2", "waitfor gonglue", "tap gonglue"}),
};

}  // namespace
