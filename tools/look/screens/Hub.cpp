/*
 * Opens the hub for different accounts and stages of progress, with its menus folded out or a
 * tutorial step running. Plain screens load the hub, wait for it and tap. The tutorial screens
 * first mark steps as pending and then open it.
 */
#include "app/Main/HubTutorial.h"
#include "app/Main/MainLayer.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

void openWithTaskStep() {
  constexpr int kTaskButtonStep = 12;
  // The step must be pending before the hub loads, so that the hub finds it waiting.
  leavePending({kTaskButtonStep});
  loadHub();
}

/// As after the choice of an heir: each open feature is presented in turn.
void openWithUnlockSteps() {
  constexpr int kUnlockSteps[] = {26, 34, 37, 41, 43, 44, 45, 46, 47, 49, 57};
  for (const int step : kUnlockSteps) leavePending({step});
  // Here the steps are started by hand on the opened hub, while the opener above leaves that to
  // loading.
  openHub().steps().presentUnlocks();
}

/// The hub of an account, after some commands.
Screen hub(std::string_view name, std::string account, const Lines& steps = {}, Lines orders = {}) {
  // The wait comes first, so no tap is sent before the hub is there.
  return {.name = name,
          .open = loadHub,
          .account = std::move(account),
          .orders = std::move(orders),
          .steps = joined({"waitfor hubUI"}, steps)};
}

const Screens kScreens{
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

}  // namespace look
