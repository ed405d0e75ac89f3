/*
 * Shows the daily challenge with a list of its tasks that follows the player's data, and starts
 * its run through RunStart. The cells send the claims, but the replies are handled here: they
 * bring a reward popup, a call to the hub when there is no room, or a line in the log.
 */
#include "app/Dlgs/Adventure/TiaozhanDlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/TaskTypes.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Adventure/MokuTaskUint.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Network/messages/Tasks.h"
#include "platform/base/Log.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kDescriptionText = 9;

}  // namespace

void TiaozhanDlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  hub_ = std::move(hub);
  addBackdrop();
  view_ = addLayout("ui/meirinijingUI.json");
  popIn(*view_);
  view_->text("miaoshu").set(config.localize(kDescriptionText));
  const auto tasks = [] { return claims::tasksByStanding(TaskType::DailyRealm); };
  // This follow deals only in task ids, so it settles which tasks are listed and in what order.
  // The progress within a cell is followed by the cell itself.
  follow(*this, tasks, [this](const std::vector<int>& ids) {
    ListView& list = view_->list("neirong");
    list.showCells(ids, [&list](int taskid) -> Node& { return list.addCell<MokuTaskUint>(taskid); });
    // Stands in for the list when there are no tasks.
    view_->widget("kong").setVisible(ids.empty());
  });

  auto& runStart = add<RunStart>(RunMode::Daily);
  view_->button("kaishi").onClick([&runStart] { runStart.request(kDailyChallengeMapId); });
  tellStoryOn(view_->button("gushi"), Story::DailyRealm);
  backOn(view_->button("fanhui"));
  onAnswer<ClaimTask>([this](const auto&, const auto& reply) { onCmdFinishedTask(reply); });
}

void TiaozhanDlg::onCmdFinishedTask(const ClaimTaskResult& reply) {
  // Without room the hub takes over, and no reward popup opens.
  if (reply.result == ClaimOutcome::NoRoom) return hub_->TtyOpenStudy({});
  // Other refusals go to the log alone; the player gets no message from here.
  if (reply.result != ClaimOutcome::Claimed)
    return print(concat("the task was not claimed: result ", int(reply.result)));
  // A daily task that was claimed on the task screen brings only points.
  if (!reply.retAwardItems.empty()) DisMijingItems(reply.retAwardItems, *this);
}

}  // namespace app
