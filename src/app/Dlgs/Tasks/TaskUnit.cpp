/*
 * Fills a task row's numbers once from its config row, then lets a follow callback switch its
 * cover and its go button with the task's standing in the player data. The claim callback is
 * passed on to the base class.
 */
#include "app/Dlgs/Tasks/TaskUnit.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

TaskUnit::TaskUnit(int taskid, std::function<void()> claimed, std::function<void(int)> goTo)
    : TaskBar("ui/renwuUI_2.json", "Panel_10", taskid, std::move(claimed)) {
  const auto row = config.find<TaskRow>(taskid);
  view().text("shuliang").set(int(row->jifen));
  view().text("shuliang1").set(int(row->exp));
  view().button("qianwang").onClick([goTo = std::move(goTo), kind = int(row->type1)] { goTo(kind); });
  // The two widgets exclude each other: Claimed shows the cover, InProgress the button, and
  // another standing shows neither.
  follow(*this, [this, taskid] {
    const claims::Standing standing = claims::standingOf(playerdata.taskInfos.get(taskid));
    view().widget("zhezhao").setVisible(standing == claims::Standing::Claimed);
    view().widget("qianwang").setVisible(standing == claims::Standing::InProgress);
  });
}

Vec2 TaskUnit::getPicPos(const Node& in) {
  return in.placeOf(view().widget("jifen"));
}

}  // namespace app
