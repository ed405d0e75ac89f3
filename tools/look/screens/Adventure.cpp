#include <algorithm>

#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Main/MainScene.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

/// Neither a step of the tutorial nor a succession gets in the way.
void openFreeHub() {
  playerdata.isMatinged = 0;
  herodatamgr.unSelectHeros.clear();
  passTutorial();
  stage.replaceScene<MainScene>(false);
}

void openWithoutTasks() {
  playerdata.taskInfos = {};
  openFreeHub();
}

/// What the player sees after these taps, from the hub.
look::Screen reached(std::string_view name, const std::vector<std::string>& taps,
                     std::vector<std::string> orders = {}, std::string account = "linhai") {
  std::vector<std::string> steps{"waitfor hubUI"};
  for (const std::string& widget : taps) steps.insert(steps.end(), {"tap " + widget, "wait 0.5"});
  return {.name = name,
          .open = openFreeHub,
          .account = std::move(account),
          .orders = std::move(orders),
          .steps = std::move(steps)};
}

const look::Screens kScreens{
    reached("chapter", {"maoxian"}),
    reached("chapter-new", {"maoxian"}, {"progress 1"}),
    reached("chapter-2", {"maoxian"}, {"progress 16", "chest 14"}),
    reached("chapter-3", {"maoxian"}, {"progress 24"}),
    reached("chapter-story", {"maoxian", "guanqiaUI/gushi"}),
    reached("gate-locked", {"maoxian", "biaoji10"}),
    reached("stamina", {"maoxian", "jia_1"}, {"stamina -1000"}),
    reached("sweep", {"maoxian", "saodang3"}),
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
