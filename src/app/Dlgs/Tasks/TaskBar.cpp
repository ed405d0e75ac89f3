/*
 * Drives one task row: the constructor wires the claim button and starts a follower that redraws
 * progress and state from the task's record. TaskMainUnit builds on it by choosing a layout and
 * adding rewards through view().
 */
#include "app/Dlgs/Tasks/TaskBar.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Tasks/Progress.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

TaskBar::TaskBar(std::string_view layout, std::string_view base, int taskid, std::function<void()> claimed)
    : taskid_(taskid), claimed_(std::move(claimed)), view_(addLayout(layout, base)) {
  const auto row = config.find<TaskRow>(taskid);
  view_.text("miaoshu").set(row->introduce);
  finishBtn().onClick([this] { onFinishedBtn(); });
  following_ = follow(*this, [this, row] {
    const TaskInfo task = playerdata.taskInfos.get(taskid_);
    const int target = row->shuliang;
    const bool claimable = claims::task(task);
    const bool done = claims::standingOf(task) == claims::Standing::Claimed;
    view_.bar("tiao").setPercent(percentOf(task.targeteCurNum, target));
    view_.widget("tiao1").setVisible(!done);
    // The count is capped at the target, so 7 of 5 reads 5/5, and a claimable task shows the word
    // for done instead.
    view_.text("wancheng2")
        .set(claimable ? "完成" : concat(std::min(task.targeteCurNum, target), "/", target))
        .setVisible(!done);
    view_.widget("lingqu2").setVisible(done);
    finishBtn().setVisible(claimable);
  });
}

Button& TaskBar::finishBtn() {
  return view_.button("lingqu");
}

// claimed_ runs when the request has gone out, not when the claim is granted, so the owner can act
// before the answer.
void TaskBar::onFinishedBtn() {
  if (ask(ClaimTask{taskid_})) claimed_();
}

}  // namespace app
