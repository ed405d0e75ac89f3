/*
 * Runs the task screen, where three tabs share one list for daily tasks, main tasks and the trial
 * track, beside a strip of points and chests. A daily claim freezes list, rows and points as its
 * request goes out; after a granted reply an icon flies from the row to the points, and only then
 * do they count up and the list is rebuilt. A main claim skips the flight and shows its items in a
 * popup. List, strip and rows each follow the record on their own, so hold has to stop all three.
 */
#include "app/Dlgs/Tasks/TaskDlg.h"

#include "app/Base/Follow.h"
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

  // Both children must exist before a tab is selected, as buildList fills the trial track through
  // track_ and ends in allowClaims, which uses strip_.
  strip_ = add<PointsStrip>(*view_, [this] { allowClaims(); });
  track_ = add<TrialTrackTab>(*view_);
  tabs_.wire(*view_, {{"richang", "richangdiban"}, {"zhuxian", "richangdiban2"}, {"lilian", "richangdiban3"}},
             [this](int) { buildList(); });
  tabs_.select(int(tab));
  follow(*this, [this] { showBadges(); });

  onAnswer<ClaimTask>([this](const auto&, const auto& reply) { onTaskClaimed(reply); });
  onAnswer<OpenPointsChest>([this](const auto&, const auto& reply) { onChestOpened(reply); });
  view_->button("fanhui").onClick([this] {
    soundhelper.simplePlayEffect(SoundId::Back);
    hub_->TtyOpenStudy({});
  });
  pointAtFirstRow();
}

/// From the top.
void TaskDlg::buildList() {
  ListView& list = view_->list("neirong");
  // The trial track starts no follower here, so without this stop the former tab's tasks could be
  // put back into its list.
  listing_.stop();
  list.clear();
  if (tabState() == Tab::TrialTrack) {
    track_->fill(list.setGrid(kTrackRows), [this] { tabs_.select(int(Tab::Daily)); });
    return allowClaims();
  }

  list.setGrid(kTaskRows);
  const int type = tabState() == Tab::Daily ? TaskType::Daily : TaskType::Main;
  // Follows just the ordered ids, so a task's progress is left to its row. New rows know nothing
  // of a pending claim, hence allowClaims after each fill.
  listing_ = follow(
      *this, [type] { return claims::tasksByStanding(type); },
      [this, &list](const std::vector<int>& ids) {
        list.showCells(ids, [&](int taskid) -> Node& { return addRow(list, taskid); });
        allowClaims();
      });
}

TaskBar& TaskDlg::addRow(ListView& list, int taskid) {
  // A main claim only switches the buttons off. A daily one also holds the screen, so that its
  // points do not show before the icon lands.
  if (tabState() == Tab::Main) return list.addCell<TaskMainUnit>(taskid, [this] { allowClaims(); });
  const auto claimed = [this] {
    hold();
    allowClaims();
  };
  return list.addCell<TaskUnit>(taskid, claimed, [this](int kind) { hub_->TtyOpenStudy(gotoUI(kind)); });
}

// Collected anew from the list's cells on each call. The pointers last only until the cells are
// next replaced, so they must not be stored.
std::vector<TaskBar*> TaskDlg::rows() {
  std::vector<TaskBar*> rows;
  for (Node* cell : view_->list("neirong").content().children())
    if (auto* row = dynamic_cast<TaskBar*>(cell)) rows.push_back(row);
  return rows;
}

void TaskDlg::hold() {
  listing_.stop();
  strip_->hold();
  for (TaskBar* row : rows()) row->hold();
}

void TaskDlg::showBadges() {
  view_->widget("tishi_1").setVisible(claims::anyTaskOfType(TaskType::Daily));
  view_->widget("tishi_2").setVisible(claims::anyTaskOfType(TaskType::Main));
  view_->widget("tishi_3").setVisible(claims::anyTrialLevel());
}

void TaskDlg::allowClaims() {
  const bool enabled = !pendingRequests.has<ClaimTask>() && !pendingRequests.has<OpenPointsChest>();
  for (TaskBar* row : rows()) row->finishBtn().setEnabled(enabled);
  strip_->setChestsEnabled(enabled);
}

void TaskDlg::onTaskClaimed(const ClaimTaskResult& reply) {
  allowClaims();
  if (reply.result == ClaimOutcome::NoRoom) return hub_->TtyOpenStudy({});
  // Tests the tab open now, not the one the claim came from: a reply that arrives after a switch
  // takes the path without a flight.
  if (reply.result == ClaimOutcome::Claimed && tabState() == Tab::Daily) {
    flyPoints(reply.questid);
    return;
  }
  // Ends the hold that a daily claim put on the strip; on the flight's path countUp does this.
  strip_->followRecord();
  // A refused claim needs a new list too, because the rows and the listing_ stopped by hold resume
  // only through buildList.
  if (reply.result != ClaimOutcome::Claimed) return view_->list("neirong").refill([this] { buildList(); });
  if (!reply.retAwardItems.empty()) DisMijingItems(reply.retAwardItems, *this);
  buildList();
}

void TaskDlg::onChestOpened(const OpenPointsChestResult& reply) {
  allowClaims();
  if (reply.result == ClaimOutcome::NoRoom) toast.tip(TipKey::PackFull);
  if (reply.result == ClaimOutcome::Claimed) DisMijingItems(reply.items, *this);
}

// Suspends during the flight, so the points count up after the icon has landed. If the task has no
// row in the list any more, the flight is left out and the last two steps still run.
Task TaskDlg::flyPoints(int taskid) {
  const auto all = rows();
  if (const auto row = std::ranges::find(all, taskid, &TaskBar::taskid); row != all.end()) {
    // Holds once more, as a change of tab and back since the claim would have built rows that
    // follow the record again.
    hold();
    (*row)->finishBtn().setTouchable(false);
    // The cast relies on the caller's check for the daily tab, where addRow makes nothing but
    // TaskUnit rows.
    const Vec2 from = static_cast<TaskUnit&>(**row).getPicPos(*view_);
    co_await flyIcon(*view_, kPointsPicture, from, view_->placeOf(view_->widget("jifen")), kPointsFlight);
  }
  strip_->countUp();
  buildList();
}

/// Only at a row that can be claimed, and those come first.
void TaskDlg::pointAtFirstRow() {
  // Looks the row up at each use instead of keeping a pointer, since the list may be rebuilt while
  // the tutorial waits. An empty list or a hidden button gives null, and then the claim does
  // nothing.
  const auto row = [this]() -> TaskBar* {
    const auto all = rows();
    return !all.empty() && all.front()->finishBtn().visible() ? all.front() : nullptr;
  };
  const auto button = [row]() -> Node* { return row() ? &row()->finishBtn() : nullptr; };
  const auto claim = [row] {
    if (row()) row()->onFinishedBtn();
  };
  tutorial::start(*this, StepId::TaskClaim, {{button, claim}}, {.delay = kClaimStepDelay});
}

}  // namespace app
