/*
 * Registers screens that are reached from the hub by tapping, as a player would. The practice
 * server takes a screen's orders first, then `open` edits the client's records and loads the hub,
 * and the steps wait for `hubUI` before they tap their way on. Which state a screen shows thus
 * depends on its account and orders, and the way there on its taps.
 */
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

/// Neither a step of the tutorial nor a succession gets in the way.
void openFreeHub() {
  // These edits come before `loadHub`, so that the hub is built from the changed records.
  playerdata.isMatinged = 0;
  herodatamgr.unSelectHeros.clear();
  passTutorial();
  loadHub();
}

void openWithoutTasks() {
  // Empties the client's own record, not the server's, so it has to happen in `open`, after the
  // session has started.
  playerdata.taskInfos = {};
  openFreeHub();
}

/// What the player sees after these taps, from the hub.
Screen reached(std::string_view name, const Lines& taps, Lines orders = {}, std::string account = "linhai") {
  // "sweep" becomes "waitfor hubUI", "tap maoxian", "wait 0.500000", "tap saodang3", "wait
  // 0.500000". The opener is fixed here, which is why "daily-challenge-empty" is written out in
  // full.
  return {.name = name,
          .open = openFreeHub,
          .account = std::move(account),
          .orders = std::move(orders),
          .steps = joined({"waitfor hubUI"}, tapping(taps, 0.5))};
}

const Screens kScreens{
    reached("chapter", {"maoxian"}, {"progress 9"}),
    reached("chapter-new", {"maoxian"}, {"progress 1"}),
    reached("chapter-2", {"maoxian"}, {"progress 16", "chest 14"}),
    reached("chapter-3", {"maoxian"}, {"progress 24"}),
    reached("chapter-story", {"maoxian", "guanqiaUI/gushi"}, {"progress 9"}),
    reached("gate-locked", {"maoxian", "biaoji10"}, {"progress 9"}),
    reached("stamina", {"maoxian", "jia_1"}, {"stamina -1000"}),
    reached("sweep", {"maoxian", "saodang3"}, {"progress 9"}),
    reached("idle", {"maoxian", "jiangli"}, {"progress 24", "idle 500"}),
    reached("idle-empty", {"maoxian", "jiangli"}, {"idle 0"}),
    reached("idle-quick", {"maoxian", "kuaisu"}),
    reached("tower", {"nijing", "weizhi3"}, {"tower 2"}),
    reached("tower-checkpoints", {"nijing", "weizhi3", "qidian"}, {"tower 27"}),
    reached("tower-checkpoints-empty", {"nijing", "weizhi3", "qidian"}, {"tower 0"}),
    reached("trial-temple", {"nijing", "weizhi1"}),
    reached("trial-temple-spent", {"nijing", "weizhi1"}, {"temple 0"}, "baihe"),
    reached("daily-challenge", {"nijing", "moku"}),
    {.name = "daily-challenge-empty",
     .open = openWithoutTasks,
     .steps = {"waitfor hubUI", "tap nijing", "tap moku", "wait 0.5"}},
    reached("training-camp", {"dazao"}),
    reached("training-camp-locked", {"dazao"}, {"progress 2"}),
};

}  // namespace

}  // namespace look
