#include "app/Dlgs/Tasks/TaskDlg.h"

#include "app/Common/Constants/ClaimResults.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Common/Constants/TaskTypes.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Tasks/PointsStrip.h"
#include "app/Dlgs/Tasks/TaskMainUnit.h"
#include "app/Dlgs/Tasks/TaskUnit.h"
#include "app/Dlgs/Tasks/TrialTrackTab.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/PendingRequests.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

constexpr double kClaimStepDelay = 0.1;

constexpr Grid kTaskRows{.cell = {620, 140}, .gap = {0, 4}};
constexpr Grid kTrackRows{.cell = {620, 126}, .gap = {0, 4}};

constexpr int kPointsPicture = 163;
constexpr FlightPath kPointsFlight{.grownScale = 0.8,
                                   .grow = 0,
                                   .hold = 0,
                                   .toss = {50, -50},
                                   .tossSeconds = 0.15,
                                   .pause = 0.2,
                                   .seconds = 0.2,
                                   .endScale = 1,
                                   .order = 30};

}  // namespace

void TaskDlg::show(Handle<HubHost> hub, Tab tab) {
  BaseDlg::show();
  hub_ = std::move(hub);
  addBackdrop();
  view_ = addLayout("ui/renwuUI.json");
  popIn(*view_);

  strip_ = add<PointsStrip>(*view_, [this] { SetAllLiquState(false); });
  track_ = add<TrialTrackTab>(*view_);
  tabs_.wire(*view_, {{"richang", "richangdiban"}, {"zhuxian", "richangdiban2"}, {"lilian", "richangdiban3"}},
             [this](int) { buildList(); });
  tabs_.select(int(tab));
  showBadges();

  listen<ClaimTaskResult>([this](const ClaimTaskResult& reply) { onTaskClaimed(reply); });
  listen<OpenPointsChestResult>([this](const OpenPointsChestResult& reply) { onChestOpened(reply); });
  listenToAny<ClaimTrialTrackResult>([this] { showBadges(); });
  view_->button("fanhui").onClick([this] {
    soundhelper.simplePlayEffect(SoundId::Back);
    hub_->TtyOpenStudy({});
  });
  pointAtFirstRow();
}

void TaskDlg::buildList() {
  ListView& list = view_->list("neirong");
  list.clear();
  allTaskBars_.clear();
  if (tabState() == Tab::TrialTrack) {
    track_->fill(list.setGrid(kTrackRows), [this] { tabs_.select(int(Tab::Daily)); });
  } else {
    list.setGrid(kTaskRows);
    for (const TaskInfo& task :
         claims::tasksByStanding(tabState() == Tab::Daily ? TaskType::Daily : TaskType::Main))
      allTaskBars_.push_back(addRow(list, task));
  }
  SetAllLiquState(!pendingRequests.has<ClaimTask>() && !pendingRequests.has<OpenPointsChest>());
}

TaskBar& TaskDlg::addRow(ListView& list, const TaskInfo& task) {
  const auto claimed = [this] { SetAllLiquState(false); };
  if (tabState() == Tab::Main) return list.addCell<TaskMainUnit>(task, claimed);
  return list.addCell<TaskUnit>(task, claimed, [this](int kind) { hub_->TtyOpenStudy(gotoUI(kind)); });
}

void TaskDlg::showBadges() {
  view_->widget("tishi_1").setVisible(claims::anyTaskOfType(TaskType::Daily));
  view_->widget("tishi_2").setVisible(claims::anyTaskOfType(TaskType::Main));
  view_->widget("tishi_3").setVisible(claims::anyTrialLevel());
}

void TaskDlg::SetAllLiquState(bool enabled) {
  for (const auto& row : allTaskBars_) row->finishBtn().setEnabled(enabled);
  strip_->setChestsEnabled(enabled);
}

void TaskDlg::onTaskClaimed(const ClaimTaskResult& reply) {
  SetAllLiquState(true);
  if (reply.result == kClaimLacksRoom) return hub_->TtyOpenStudy({});
  if (reply.result != 0) return;
  if (tabState() == Tab::Daily) {
    flyPoints(reply.questid);
  } else {
    if (!reply.retAwardItems.empty()) DisMijingItems(reply.retAwardItems, *this);
    buildList();
    strip_->redraw();  // a daily task may have been claimed just before the tab changed
  }
  showBadges();
}

void TaskDlg::onChestOpened(const OpenPointsChestResult& reply) {
  SetAllLiquState(true);
  if (reply.result == kClaimLacksRoom) toast.tip(TipKey::PackFull);
  if (reply.result != 0) return;
  DisMijingItems(reply.items, *this);
  strip_->redraw();
}

Task TaskDlg::flyPoints(int taskid) {
  const auto row =
      std::ranges::find(allTaskBars_, taskid, [](const auto& bar) { return bar->taskInfo().taskid; });
  if (row != allTaskBars_.end()) {
    (*row)->finishBtn().setTouchable(false);  // the row stays until its points have landed
    const Vec2 from = static_cast<TaskUnit&>(**row).getPicPos(*view_);
    co_await flyIcon(*view_, kPointsPicture, from, view_->placeOf(view_->widget("jifen")), kPointsFlight);
  }
  strip_->countUp();
  buildList();
  hub_->refresh(HubBadge::Tasks);
}

void TaskDlg::pointAtFirstRow() {
  const auto button = [this]() -> Node* {
    return allTaskBars_.empty() ? nullptr : &allTaskBars_.front()->finishBtn();
  };
  const auto claim = [this] {
    if (!allTaskBars_.empty()) allTaskBars_.front()->onFinishedBtn();
  };
  tutorial::start(*this, StepId::TaskClaim, {{button, claim}}, {.delay = kClaimStepDelay});
}

}  // namespace app
