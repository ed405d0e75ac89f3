/*
 * Plays the lamp game in stages. The server announces a sequence and confirms the start,
 * `FlashAllLampBulb` shows it and opens the presses, and each verdict either goes on, ends the
 * stage or fails it. `pressesLeft_` is the gate: it is above 0 only while the player may press.
 * `GuardedLampRiddle` changes what follows a wrong press, a timeout and a win.
 */
#include "app/Battle/map/Rooms/LampRiddle.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Elements/TerrainLampBulb.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Battle/map/EventResults.h"
#include "app/Common/Constants/ElementIds.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Network/messages/Run.h"
#include "app/Toast/Toast.h"

namespace app {
namespace {

constexpr double kPause = 0.5;

}  // namespace

LampRiddle::LampRiddle(RunParts& run, const RoomKind& kind) : RoomRules(run, kind) {
  listen<LampSequence>([this](const LampSequence& push) { announced_ = push.pressGrids; });
  listen<StartLampRiddleResult>(
      [this](const StartLampRiddleResult& reply) { OnCmdLampLockItems(reply.result); });
  listen<PressLampResult>([this](const PressLampResult& reply) { OnCmdPressLampBulb(reply); });
}

void LampRiddle::onCleanup() {
  // The countdown stands on the screen, which outlives the room.
  if (run_.signals) run_.signals->RemoveTishiTxt();
}

void LampRiddle::enter() {
  invite(puzzleState().isOpened == 0);
}

bool LampRiddle::PressLampBulb() {
  if (!takesPresses()) return false;
  // The last press closes the gate before its verdict is known. For a sequence of four, the fourth
  // press brings the count to 0.
  if (--pressesLeft_ == 0) verdict_ = run_.sweep->expect();
  return true;
}

void LampRiddle::OnCmdLampLockItems(StartLampsOutcome outcome) {
  if (outcome == StartLampsOutcome::LacksGold) run_.floaters->tip(TipKey::LacksFunds);
  // Lack of gold ends here too, after its tip.
  if (outcome != StartLampsOutcome::Started) return abandonGo();
  run_.topBar->updateMoney();
  // Counts the games started. The first one, from 0 to 1, is what stops `GuardedLampRiddle` from
  // barring the doors.
  AddElementsByGridNO(kPuzzleKey, 1);
  run_.signals->AddTishiTxt();
  startStage();
}

void LampRiddle::OnCmdPressLampBulb(const PressLampResult& reply) {
  using enum PressOutcome;
  // A verdict other than `Right` takes the expectation over and drops it when this method returns.
  // By then `endStage` has taken its own, so there is no gap between the two.
  const Subscription verdict = reply.result == Right ? Subscription() : std::move(verdict_);
  switch (reply.result) {
    case Right:
    case NextStage:
    case Solved:
    case GoOver:
      if (auto* bulb = run_.terrain->top<TerrainLampBulb>(reply.gridNO)) bulb->pressLampBulbOK();
      if (reply.result != Right) endStage(reply.result);
      break;
    case Wrong:
      failPress(reply.gridNO);
      break;
    case MonstersCome:
      run_.events->releaseMonsters();
      break;
    default:
      abandonGo();
  }
}

Task LampRiddle::endStage(PressOutcome verdict) {
  const Subscription sweep = run_.sweep->expect();
  co_await seconds(kPause);
  for (const int grid : pressGrids_)
    if (auto* bulb = run_.terrain->top<TerrainLampBulb>(grid)) bulb->pressLampBulbOK();
  run_.signals->RemoveTishiTxt();
  // The game starts over from the lock, with no new stage.
  if (verdict == PressOutcome::GoOver) co_return ResetLockStatus();

  if (verdict == PressOutcome::NextStage) {
    run_.signals->AddTishiTxt();
    co_await seconds(kPause);
    // This flashes whatever `announced_` holds by now, so the next sequence must have arrived
    // before the pauses end.
    co_return startStage();
  }

  run_.signals->RemovenTishiTxtNum();
  co_await seconds(kPause);
  co_await RemoveAllLampBulb();
  run_.signals->AddTipEffect(RoomHint::Leave);
  solved();
  run_.sweep->checkPefectPassgate();
}

void LampRiddle::failPress(int grid) {
  // Closes the gate first, so that no further press counts after the mistake.
  ResetLampStatus();
  run_.signals->RemoveTishiTxt();
  if (auto* bulb = run_.terrain->top<TerrainLampBulb>(grid)) bulb->pressLampBulbErr();
  pressedWrong();
}

void LampRiddle::pressedWrong() {
  after(kPause, [this] { ResetLockStatus(); });
}

Task LampRiddle::LightAllLampBulbErr() {
  // All lamps were pressed in time, and the last verdict is on its way or still plays.
  if (!takesPresses()) co_return;
  // Must come before the pause, or lamps could still be pressed after the time has run out.
  ResetLampStatus();
  for (const int grid : gridsHolding({ElementId::Lamp}))
    if (auto* bulb = run_.terrain->top<TerrainLampBulb>(grid)) bulb->pressLampBulbErr();
  co_await seconds(kPause);
  timeRanOut();
}

void LampRiddle::startStage() {
  if (announced_.empty()) return abandonGo();
  // A flash that still runs would mix its lamps with the new sequence.
  flashing_.stop();
  flashing_ = FlashAllLampBulb();
}

Task LampRiddle::FlashAllLampBulb() {
  // A copy, because a new announcement may replace `announced_` while this sequence is still
  // flashing.
  pressGrids_ = announced_;
  co_await run_.signals->AddDaoJiShiEffect();
  for (const int grid : pressGrids_)
    if (auto* bulb = run_.terrain->top<TerrainLampBulb>(grid)) co_await bulb->flashOfLight();
  run_.signals->AddTishiEffect(whileAlive([this] { LightAllLampBulbErr(); }));
  // Presses count only from here, after the whole sequence was shown. A lamp that flashes twice
  // needs two presses: 7, 9, 7 makes three.
  pressesLeft_ = pressGrids_.size();
}

Task LampRiddle::RemoveAllLampBulb() {
  co_await run_.events->RemoveTheGrids(gridsHolding({ElementId::Lamp, ElementId::LampLock}));
  ResetLampStatus();
}

void LampRiddle::abandonGo() {
  ResetLampStatus();
  ResetLockStatus();
  run_.signals->RemoveTishiTxt();
}

void LampRiddle::ResetLampStatus() {
  // Without this, a running flash would reach its end and open the presses again.
  flashing_.stop();
  announced_.clear();
  pressesLeft_ = 0;
}

}  // namespace app
