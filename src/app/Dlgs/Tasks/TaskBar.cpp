#include "app/Dlgs/Tasks/TaskBar.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Tasks/Progress.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

TaskBar::TaskBar(std::string_view layout, std::string_view base, const TaskInfo& task,
                 std::function<void()> claimed)
    : taskInfo_(task), claimed_(std::move(claimed)), view_(addLayout(layout, base)) {
  const auto row = config.find<TaskRow>(task.taskid);
  const int target = row->shuliang;
  const bool claimable = claims::task(task);
  const bool done = claims::standingOf(task) == claims::Standing::Claimed;

  view_.text("miaoshu").set(row->introduce);
  view_.bar("tiao").setPercent(percentOf(task.targeteCurNum, target));
  view_.widget("tiao1").setVisible(!done);
  view_.text("wancheng2")
      .set(claimable ? "完成" : concat(std::min(task.targeteCurNum, target), "/", target))
      .setVisible(!done);
  view_.widget("lingqu2").setVisible(done);
  finishBtn().setVisible(claimable).onClick([this] { onFinishedBtn(); });
}

Button& TaskBar::finishBtn() {
  return view_.button("lingqu");
}

void TaskBar::onFinishedBtn() {
  if (ask(ClaimTask{taskInfo_.taskid})) claimed_();
}

}  // namespace app
