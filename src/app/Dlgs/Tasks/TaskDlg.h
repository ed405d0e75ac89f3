#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "platform/scene/Task.h"

namespace app {

class PointsStrip;
class TaskBar;
class TrialTrackTab;
struct ClaimTaskResult;
struct OpenPointsChestResult;

/// Daily and main tasks, their chests and the trial track. It leaves through `TtyOpenStudy` of the hub.
class TaskDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  enum class Tab { Daily = 1, Main = 2, TrialTrack = 3 };

  void show(Handle<HubHost> hub, Tab tab);

 private:
  Tab tabState() const { return Tab(tabs_.current()); }
  void buildList();
  TaskBar& addRow(ListView& list, int taskid);
  /// None on the trial track.
  std::vector<TaskBar*> rows();
  /// Keeps rows and points as they are until a claim's points have landed: its pushes may come ahead of the
  /// reply.
  void hold();
  void showBadges();
  /// Switches the buttons off from a claim until its answer, also in a list or a screen that is built
  /// meanwhile.
  void allowClaims();

  void onTaskClaimed(const ClaimTaskResult& reply);
  void onChestOpened(const OpenPointsChestResult& reply);
  Task flyPoints(int taskid);
  void pointAtFirstRow();

  Handle<HubHost> hub_;
  Handle<Layout> view_;
  Handle<PointsStrip> strip_;
  Handle<TrialTrackTab> track_;
  Tabs tabs_;
  Running listing_;
};

}  // namespace app
