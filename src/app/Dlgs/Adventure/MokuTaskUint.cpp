/*
 * Fills a task cell once with the texts of its config row, then keeps the progress, the reward
 * mark and the claim button in step with the player's data. The button only sends the claim; the
 * dialog that lists the cells handles the reply.
 */
#include "app/Dlgs/Adventure/MokuTaskUint.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

MokuTaskUint::MokuTaskUint(int taskid) {
  Layout& view = addLayout("ui/meirimijing2UI.json", "Panel_12");
  const auto row = config.find<TaskRow>(taskid);
  view.text("miaoshu").set(row->introduce);
  view.text("miaoshu1").set(row->wenben);
  view.button("lingqu").onClick([taskid] { ask(ClaimTask{taskid}); });
  follow(*this, [&view, row, taskid] {
    const TaskInfo task = playerdata.taskInfos.get(taskid);
    const int goal = row->shuliang;
    // Progress past the goal is cut to it: 7 with a goal of 5 reads 5/5.
    view.text("miaoshu2").set(std::min(task.targeteCurNum, goal), "/", goal);
    view.widget("Image_29").setVisible(task.isGotAward == 1);
    view.button("lingqu").setVisible(claims::task(task));
  });
}

}  // namespace app
