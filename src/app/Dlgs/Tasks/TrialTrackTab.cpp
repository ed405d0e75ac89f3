#include "app/Dlgs/Tasks/TrialTrackTab.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Tasks/TaskAwardBar.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

constexpr int kAllLevels = 0;

}  // namespace

TrialTrackTab::TrialTrackTab(Widget& view) : view_(view) {
  follow(*this,
         [&view] { view.widget("jihuo2").setVisible(playerdata.IsHasTheTequan(PrivilegeId::TrialTrack)); });
  setOneKeyGet(false);
  view.button("yijian").onClick([this] { onOneKeyGet(); });
  listen<ClaimTrialTrackResult>([this](const ClaimTrialTrackResult& reply) { onClaimed(reply); });
}

void TrialTrackTab::fill(ListView& list, const std::function<void()>& goOn) {
  rows_.clear();
  for (int level = 1; level <= getTheGradeCount(config); ++level)
    rows_.push_back(list.addCell<TaskAwardBar>(level, goOn));
  setOneKeyGet(claims::anyTrialLevel());
}

void TrialTrackTab::setOneKeyGet(bool usable) {
  view_.button("yijian").setEnabled(usable).setHighlighted(usable);
}

void TrialTrackTab::onOneKeyGet() {
  if (std::exchange(bGet_, true)) return;
  setOneKeyGet(false);
  client.sendMsg(ClaimTrialTrack{kAllLevels});
}

void TrialTrackTab::onClaimed(const ClaimTrialTrackResult& reply) {
  bGet_ = false;
  for (const auto& row : rows_)
    if (row) row->allowClaim();
  if (reply.result == ClaimOutcome::NoRoom) toast.tip(TipKey::PackFull);
  if (reply.result != ClaimOutcome::Claimed) return;
  setOneKeyGet(false);
  DisMijingItems(reply.items, *parent());
}

}  // namespace app
