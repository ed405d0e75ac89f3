/*
 * Lists the trial levels as award rows and runs the button that claims all of them with one
 * request. The button starts disabled, is set by fill from the player's claims, goes off once ask
 * returns true, and is off after a successful claim, whose items are then shown in a pop-up.
 */
#include "app/Dlgs/Tasks/TrialTrackTab.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Tasks/TaskAwardBar.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

// Rows count levels from 1, so 0 in a request can't be mistaken for a single level.
constexpr int kAllLevels = 0;

}  // namespace

TrialTrackTab::TrialTrackTab(Widget& view) : view_(view) {
  follow(*this,
         [&view] { view.widget("jihuo2").setVisible(playerdata.IsHasTheTequan(PrivilegeId::TrialTrack)); });
  setOneKeyGet(false);
  view.button("yijian").onClick([this] { onOneKeyGet(); });
  onAnswer<ClaimTrialTrack>([this](const auto&, const auto& reply) { onClaimed(reply); });
}

void TrialTrackTab::fill(ListView& list, const std::function<void()>& goOn) {
  for (int level = 1; level <= getTheGradeCount(config); ++level) list.addCell<TaskAwardBar>(level, goOn);
  setOneKeyGet(claims::anyTrialLevel());
}

void TrialTrackTab::setOneKeyGet(bool usable) {
  view_.button("yijian").setEnabled(usable).setHighlighted(usable);
}

void TrialTrackTab::onOneKeyGet() {
  if (ask(ClaimTrialTrack{kAllLevels})) setOneKeyGet(false);
}

void TrialTrackTab::onClaimed(const ClaimTrialTrackResult& reply) {
  // NoRoom gives its tip and then leaves with the other failures, before anything is shown.
  if (reply.result == ClaimOutcome::NoRoom) toast.tip(TipKey::PackFull);
  if (reply.result != ClaimOutcome::Claimed) return;
  setOneKeyGet(false);
  DisMijingItems(reply.items, *parent());
}

}  // namespace app
