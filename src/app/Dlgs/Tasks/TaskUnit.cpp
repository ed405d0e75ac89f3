#include "app/Dlgs/Tasks/TaskUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Claims.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

TaskUnit::TaskUnit(const TaskInfo& task, std::function<void()> claimed, std::function<void(int)> goTo)
    : TaskBar("ui/renwuUI_2.json", "Panel_10", task, std::move(claimed)) {
  const auto row = config.find<TaskRow>(task.taskid);
  const claims::Standing standing = claims::standingOf(task);
  view().text("shuliang").set(int(row->jifen));
  view().text("shuliang1").set(int(row->exp));
  view().widget("zhezhao").setVisible(standing == claims::Standing::Claimed);
  view()
      .button("qianwang")
      .setVisible(standing == claims::Standing::InProgress)
      .onClick([goTo = std::move(goTo), kind = int(row->type1)] { goTo(kind); });
}

Vec2 TaskUnit::getPicPos(const Node& in) {
  return in.placeOf(view().widget("jifen"));
}

}  // namespace app
