/*
 * Sets the player's attack line-up against the stored opponent's defence and settles the fight by
 * request. The opponent's side is filled once, in `show`, while `showStrength` redraws what
 * depends on the player's own formation and power. The reply to a start is written into the same
 * shared opponent record that the screen was filled from, and only then is the fight entered.
 */
#include "app/Dlgs/Arena/VahallaArrayDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

ArenaOpponent& opponent() {
  // The record must be stored before this dialog opens, as `VahallaMatchDlg` does. It is handed
  // out by reference, so that the outcome written later lands in the shared data.
  return herodatamgr.EmenyInfo.value();
}

// Works in one direction only, so callers ask twice with the ids swapped. A formation without a
// row counters nothing.
bool counters(int zhenXingID, int otherID) {
  const auto row = config.find<ZhenXingRow>(zhenXingID);
  return row && row->kezhi == otherID;
}

}  // namespace

void VahallaArrayDlg::show() {
  Layout& view = showLineup(LineupKind::Attack);
  const Lineup defence(opponent());
  defenders_ = {view, LineupFigures::Side::Opponent, defence};
  view.text("s2_0").set(defence.power());
  addFamilyBadge(view.panel("jiazuhuizhang2_0"), opponent().vahallaInfo.huizhangID);
  showFormationIcon(view, opponent().vahallaInfo.zhenxing, "_0");

  view.button("kaishi").onClick([this] { startFight(); });
}

void VahallaArrayDlg::showStrength(Layout& view, int zhenXingID, int64_t power) {
  LineupDlg::showStrength(view, zhenXingID, power);
  // A line-up without any power cannot start a fight.
  view.button("kaishi").setUsable(power != 0);
  if (!config.find<ZhenXingRow>(zhenXingID)) return;
  const int otherID = opponent().vahallaInfo.zhenxing;
  view.widget("kezhi").setVisible(counters(zhenXingID, otherID));
  view.widget("beikezhi").setVisible(counters(otherID, zhenXingID));
}

// Each request costs a try or a ticket, so no second one goes out. "Back" stays live meanwhile.
void VahallaArrayDlg::startFight() {
  if (!pendingRequests.has<ChooseFormation>())
    askUnshielded(StartArenaFight{zhenXingID()}, *this, [this](const auto& reply) { onFightDecided(reply); });
}

void VahallaArrayDlg::onFightDecided(const StartArenaFightResult& reply) {
  // Without a fight the record stays as it was and the dialog stays open.
  if (reply.result == ArenaOutcome::NoFight) return;
  opponent().result = reply.result;
  opponent().rankID = reply.rankID;
  opponent().rank = reply.rank;
  playerdata.BattlePVP = 1;
  enterArenaFight();
}

}  // namespace app
