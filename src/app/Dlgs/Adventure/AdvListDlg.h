#pragma once
#include "app/Base/BaseLayer.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "platform/scene/Task.h"

namespace app {

class CapterUnit;
class RunStart;
struct ClaimChestResult;

/// The hub's third page: one chapter's map at a time, the stamina, the idle rewards and the button that
/// starts a run. It covers the screen below the hub's top bar and tab bar.
class AdvListDlg : public BaseLayer {
 public:
  explicit AdvListDlg(Handle<HubHost> hub);

 private:
  void wireStamina();
  void wireChapters();
  void wireIdleRewards();

  void showChapter();
  void showIdleChest(int haveTime);
  void pointAtStart();

  void startRun();
  Task onCmdGetReward(int mapID, ClaimChestResult reply);
  void onCleanup() override;

  Handle<HubHost> hub_;
  Layout& view_;
  RunStart& runStart_;
  const int curGateID_;
  const int curLayerIndex_;
  Pager chapters_;
  Handle<CapterUnit> curUnit_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
