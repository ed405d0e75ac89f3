/*
 * Ends a run, from the request to leave up to the return to the hub. Both flee and leaveSideMode
 * end in leave, which marks RunEnd as awaited and sends the request. onCmdTp takes the reply: a
 * refusal puts the prompt up again through askAgain_, while success sets over_ and opens the
 * settlement. Once over_ is set, further replies are ignored and the input stays held.
 */
#include "app/Battle/UI/RunEnd.h"

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomPassage.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Dlgs/RunFrame/JieSuanDeadedDlg.h"
#include "app/Dlgs/RunFrame/JieSuanDlg.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kDied = 1;  ///< `isNormalBack`, in spite of its name
constexpr int kTrainResultEffect = dbEID::ID_114;
constexpr int kTrainResultOrder = 300;

}  // namespace

RunEnd::RunEnd(RunParts& run) : RunPart(run, "runEnd") {
  listen<LeaveMazeResult>([this](const LeaveMazeResult& reply) { onCmdTp(reply); });
}

void RunEnd::CreateTrainResult(bool success) {
  // The first result stands: while its backdrop exists, a later call with another outcome changes
  // nothing.
  if (trainResult_ || (success && run_.ui->CurHero().base->curHP <= 0)) return;
  Layout& backdrop = addOverlay(*run_.ui, kTrainResultOrder);
  backdrop.setName("trainResult");
  trainResult_ = backdrop;
  const auto leaveTraining = [this, success] {
    // A success leaves with Leave, a failure with Stop.
    leaveSideMode(success ? LeaveKind::Leave : LeaveKind::Stop,
                  [this, success] { CreateTrainResult(success); });
  };
  const std::string_view result = success ? "chenggong" : "shibai";
  addEffect(backdrop, kTrainResultEffect)
      .playThen(concat(result, 1), concat(result, 2),
                [&backdrop, leaveTraining] { tapToContinue(backdrop, leaveTraining); });
}

void RunEnd::flee() {
  // After the player agrees, the passage still waits for open answers before it calls leave. The
  // empty callback means that a refusal doesn't ask him again.
  askWhetherToLeave(whileAlive([this] { run_.passage->leaveRoom([this] { leave(LeaveKind::Leave, {}); }); }));
}

void RunEnd::leave(LeaveKind kind, Callback askAgain) {
  // The callback and the awaited mark are set before the request goes out, so the reply finds both
  // in place.
  askAgain_ = std::move(askAgain);
  run_.input->await(Awaited::RunEnd);
  leaveRun(kind);
}

void RunEnd::leaveSideMode(LeaveKind kind, Callback askAgain) {
  // This stays null unless a training hero is in front, and then no hero is removed or returned.
  const auto lent = herodatamgr.isTrainHeroInFront() ? herodatamgr.currentHero() : nullptr;
  leave(kind, [lent, askAgain = std::move(askAgain)] {
    // The lent hero was removed right after the request, so after a refusal he must be back before
    // the prompt appears again.
    if (lent) herodatamgr.returnTrainHero(lent);
    askAgain();
  });
  playerdata.skipSpouseChoice();
  if (lent) herodatamgr.removeTrainHero();
}

bool RunEnd::isNear() const {
  return over_ || run_.input->isAwaited(Awaited::RunEnd) || run_.input->isAwaited(Awaited::Exit) ||
         run_.input->isAwaited(Awaited::NextRoom);
}

void RunEnd::onCmdTp(const LeaveMazeResult& reply) {
  if (over_) return;
  run_.input->answered(Awaited::RunEnd).end();
  run_.input->answered(Awaited::Exit).end();  // a door may lead out of the maze, too
  if (reply.result == LeaveMazeOutcome::Left) return openJiesuanDlg(reply);
  if (reply.result == LeaveMazeOutcome::MonstersPresent) run_.passage->tellRefusal(RunTip::MonstersPresent);
  // The member is emptied before the call, because the prompt may lead to a new leave that stores
  // its own callback.
  if (const Callback askAgain = std::exchange(askAgain_, {})) askAgain();
}

void RunEnd::openJiesuanDlg(const LeaveMazeResult& reply) {
  over_ = true;
  // Kept in a member, the hold outlasts this function and covers the transition and the
  // settlement.
  inputAfterwards_ = run_.input->hold(Input::Wait);
  run_.pace->ResetTimeScale(false);
  // A training has no settlement to fill. Otherwise the settlement gets its own copy of the hero.
  if (!isTrainingRun())
    playerdata.setCountInfo(reply.CountInfo, std::make_shared<HeroData>(run_.ui->CurHero()),
                            reply.isNormalBack, int(GetMapType()));
  // RunDialogs reads both flags when it is built, so clearing them keeps badges of this run out of
  // the next one.
  userdefault.saveBagNewFlag(0);
  userdefault.saveSpouseNewFlag(0);
  exeJiesuanDlg();
}

Task RunEnd::exeJiesuanDlg() {
  co_await run_.passage->PlayEnterNewRoomAction(Transition::Closing);
  // A training goes to the hub right after the transition, while other runs go there when the
  // settlement dialog closes.
  if (run_.roomKind() == RoomDetailType::Room_Training) co_return enterHub();
  const Callback updateMoney = [this] { run_.topBar->updateMoney(); };
  if (playerdata.isNormalBackCity == kDied)
    curDlg_.open<JieSuanDeadedDlg>(Shade::Dark, playerdata.countInfo, updateMoney).onClosed(enterHub);
  else
    curDlg_.open<JieSuanDlg>(Shade::Dark, playerdata.countInfo, updateMoney).onClosed(enterHub);
}

}  // namespace app
