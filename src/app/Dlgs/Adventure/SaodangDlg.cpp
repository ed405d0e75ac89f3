/*
 * Shows a gate's name and two of its figures, sends a sweep for one or five rounds, and shows what
 * the reply brings. It keeps a handle to the hub, because a successful sweep ends with a call to
 * it.
 */
#include "app/Dlgs/Adventure/SaodangDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Network/messages/Idle.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr struct {
  std::string_view name;
  int count;
} kSweepButtons[] = {{"likai", 1}, {"lingqu", 5}};

}  // namespace

void SaodangDlg::show(int mapID, Handle<HubHost> hub) {
  BaseDlg::show();
  hub_ = std::move(hub);
  addBackdrop();
  view_ = addLayout("ui/saodangUI.json");
  popIn(*view_);
  if (const auto gate = config.find<MapRow>(mapID)) {
    view_->text("neirouTxt_0_0").set(gate->name);
    view_->text("shu1").set(gate->jinbi.text());
    view_->text("shu2").set(gate->exp1.text());
  }

  // Each button holds its own copy of the request, as the loop's values are gone by the time of a
  // tap: for map 12, "lingqu" sends {12, 5}.
  for (const auto& [name, count] : kSweepButtons)
    view_->button(name).onClick([request = SweepGate{mapID, count}] { ask(request); });
  onAnswer<SweepGate>([this](const auto&, const auto& reply) { onCmdSweep(reply); });
  backOn(view_->button("guanbi"));
}

void SaodangDlg::onCmdSweep(const SweepGateResult& reply) {
  // Only a lack of stamina gets a tip here. Any other refusal ends at the next line without a
  // popup.
  if (reply.result == SweepOutcome::LacksStamina) toast.tip(TipKey::LacksStamina);
  if (reply.result != SweepOutcome::Done) return;
  DisMijingItems(reply.retAwardItems, *this);
  hub_->TryLiveup(*this);
}

}  // namespace app
