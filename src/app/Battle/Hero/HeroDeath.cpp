#include "app/Battle/Hero/HeroDeath.h"

#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomPassage.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "app/Dlgs/RunFrame/fuhuoDlg.h"
#include "app/Network/messages/Hero.h"

namespace app {

namespace {

constexpr int kNoMoreRevivesText = 8;

}  // namespace

HeroDeath::HeroDeath(RunParts& run) : RunPart(run, "heroDeath") {
  listen<HeroDied>([this](const HeroDied& push) { heroDeadId_ = push.deadHeroId; });
}

bool HeroDeath::createFuhuoDlg() {
  if (run_.ui->CurHero().base->curHP > 0) return false;
  if (!dying_) die();
  return true;
}

Task HeroDeath::die() {
  dying_ = true;
  // Until a revive, or the end of the run.
  hold_ = run_.input->hold(Input::Wait);
  run_.targeting->cancel();
  run_.passage->stay();
  if (run_.room) run_.room->heroDied();
  co_await run_.heroActor->playDeath();
  // What he is offered then may end the run, and the loot that he is asked about would be lost.
  co_await run_.drops->answered();
  if (run_.runEnd->isOver()) co_return;  // the player left while he sank down
  if (playerdata.getCountInfo(RunCounterId::Revives) == 1) {
    const auto accept = [this] {
      run_.runEnd->leave(LeaveKind::Leave, [this] { createFuhuoDlg(); });
      dying_ = false;
    };
    offer_.open<CommonDlg>(Shade::None, kNoMoreRevivesText, accept, Callback{}, Buttons::Confirm);
  } else if (isTrainingRun()) {
    run_.runEnd->CreateTrainResult(false);
  } else {
    run_.dialogs->tDlg.close();
    offer_.open<fuhuoDlg>(Shade::Dark).onClosed([this] { revive(); });
  }
}

void HeroDeath::revive() {
  // First: the turn that he gets back may kill him again.
  dying_ = false;
  const Subscription hold = std::move(hold_);
  run_.heroActor->playRelive();
  run_.topBar->updateMoney();
  if (run_.room)
    run_.room->heroRevived();
  else
    run_.heroTurn->heroStepAction();
}

}  // namespace app
