/*
 * Takes the hero through the doorways of a run, one server reply at a time. The reply to leaving a
 * room holds the input, closes the room's dialog, pays the reward of a tower floor and plays the
 * closing transition. openDoorway then shows the card pack if there is a reason to, and after it
 * the room card, whose callback sends the request to enter. The reply to that request closes the
 * card, or arms it again for another try. Pack and card share one slot, and the waits live in
 * members so that they can be stopped or checked.
 */
#include "app/Battle/UI/RoomPassage.h"

#include <algorithm>

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Battle/UI/RunPace.h"
#include "app/Battle/UI/RunTutorial.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Common/Constants/TextIds.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/CommonTishiDlg.h"
#include "app/Dlgs/Deck/TakeFromMainPackDlg.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "app/Dlgs/RunFrame/RoomJieshao.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "app/Toast/Toast.h"

namespace app {

namespace {

constexpr int kTransitionOrder = 1000;
constexpr int kByRoomCard = 1;  ///< `kind` of the request to enter
constexpr double kFirstStepDelay = 0.5;

bool hasCrystals() {
  return playerdata.roleInfo.basicInfo.bs > 0;
}

// A card whose skillPos is 0 lies in the deck without a place on the bar.
bool hasCardOffTheBar(const HeroData& hero) {
  return std::ranges::any_of(hero.getXuexiSkills(), [](const auto& card) { return card->skillPos == 0; });
}

/// In these modes the deck is put together once, before the first room.
bool hasFixedDeck() {
  return GetMapType() == MapKind::Challenge || GetMapType() == MapKind::Temple;
}

/// Whether the card pack opens before the run's first room.
bool IsOpenSkillDlg(const HeroData& hero) {
  const PveMapInfo& run = playerdata.pveMapInfo;
  // On layer 1 a Challenge or Temple run opens the pack without further tests. On layer 3 the same
  // run falls through, and the pack opens only for crystals, waiting skillIds or a card off the
  // bar.
  if (hasFixedDeck() && run.curLayer == 1) return true;
  if (GetMapType() == MapKind::Training) return false;
  return hasCrystals() || !run.skillIds.empty() || hasCardOffTheBar(hero);
}

/// Whether it opens between two rooms.
bool IsOpenEnterSkillDlg(const HeroData& hero) {
  if (hasFixedDeck()) return false;
  const auto gate = currentGate();
  // Cards off the bar count only on the layer that equals the gate's cengshu: with cengshu 5 they
  // open the pack on layer 5, but not on layer 4. Without a gate only crystals count.
  return hasCrystals() || (gate && gate->cengshu == playerdata.pveMapInfo.curLayer && hasCardOffTheBar(hero));
}

}  // namespace

RoomPassage::RoomPassage(RunParts& run) : RunPart(run, "passage") {
  listen<EnterRoomResult>([this](const EnterRoomResult& reply) { OnCmdEnterNewRoom(reply); });
  listenToAny<LeaveRoomResult>([this] { OnCmdExitCurRoom(); });
  listen<LeaveMazeResult>([this](const LeaveMazeResult& reply) {
    // A tap that waited for this reply enters the room now.
    if (reply.result != LeaveMazeOutcome::Left && roomCard_ && !entering_.active()) roomCard_->rearm();
  });
  // After a login between two rooms there is no board that would hear it.
  listen<LootDrop>([this](const LootDrop& drop) {
    if (!run_.room) run_.drops->dropItems(drop, 0);
  });
}

void RoomPassage::start() {
  const PveMapInfo& run = playerdata.pveMapInfo;
  // A position of 0 or more means that the record already places the hero in a room, so no doorway
  // is shown.
  if (run.curPos >= 0) {
    run_.pace->playOpeningTrack();
    run_.tutorial->startFirstSteps(0);
    return;
  }
  openDoorway(IsOpenSkillDlg(run_.ui->CurHero()), false);
}

void RoomPassage::tellRefusal(std::string_view key) {
  const bool heroIsCovered = uiCommDlg_ || run_.ui->CurHero().base->curHP <= 0;
  if (heroIsCovered)
    toast.tip(key);
  else
    run_.floaters->tip(key);
}

void RoomPassage::leaveRoom(Callback ask) {
  stay();  // he may confirm again while the first one waits
  // Keeping the task in leaving_ lets stay() drop the request before it is sent. With 0 HP nothing
  // new starts, and stay() has already ended an earlier wait.
  if (run_.ui->CurHero().base->curHP > 0) leaving_ = leaveWhenSettled(std::move(ask));
}

Task RoomPassage::leaveWhenSettled(Callback ask) {
  co_await run_.input->free();
  // The hold is a local of the coroutine, so it lasts until ask() has returned.
  const Subscription hold = run_.input->hold(Input::Wait);
  // Both conditions are tested again after each wait, because one may arise while the other is
  // being settled. Only a pass that finds neither goes on to ask().
  while (run_.input->isExpecting() || run_.drops->isQuestionOpen()) {
    co_await run_.input->settled();
    co_await run_.drops->answered();
  }
  ask();
}

Task RoomPassage::PlayEnterNewRoomAction(Transition transition) {
  const std::string_view clip = transition == Transition::Opening ? "kaichang" : "jiwshu";
  return playEffect(*run_.ui, EffectId::Transition, {.clip = clip, .order = kTransitionOrder});
}

void RoomPassage::OnCmdEnterNewRoom(const EnterRoomResult& reply) {
  if (reply.result == EnterRoomOutcome::Entered) {
    // Nothing waits for this transition, so the slot closes at once while the effect is still
    // playing.
    PlayEnterNewRoomAction(Transition::Opening);
    uiCommDlg_.close();
    return;
  }
  // Only Refused gets a message. Other failures just arm the card again and end the wait for the
  // next room.
  if (reply.result == EnterRoomOutcome::Refused) tellRefusal(RunTip::RoomRefused);
  if (roomCard_) roomCard_->rearm();
  run_.input->answered(Awaited::NextRoom).end();
}

void RoomPassage::PickMubei() {
  const PveMapInfo& run = playerdata.pveMapInfo;
  // The recorded layer is one behind curLayer: a deadedMapLayer of 2 matches when the hero is on
  // layer 3.
  if (playerdata.deadedMapID == run.mapID && playerdata.deadedMapLayer + 1 == run.curLayer &&
      GetMapType() == MapKind::Chapter)
    openDlg<CommonDlg>(Shade::None, TextId::PickUpTombstone, Callback{}, Callback{}, Buttons::PickUpCancel);
}

Task RoomPassage::OnCmdExitCurRoom() {
  // The new hold must come before the wait for the exit is ended, or the input would be free for a
  // moment between the two.
  passing_ = run_.input->hold(Input::Wait);
  run_.input->answered(Awaited::Exit).end();
  soundhelper.simplePlayEffect(SoundId::LeaveRoom);
  run_.pace->ResetTimeScale(false);
  run_.signals->CloseUiRoom();
  // A new record in the tower is rewarded first.
  if (const auto floor = config.find<LayerRow>(playerdata.pveMapInfo.passedFloor)) {
    co_await run_.awards->CreateBoxResult(*floor);
    if (floor->jilu == 1) co_return askAtCheckpoint();
  }
  leadToNextRoom();
}

void RoomPassage::askAtCheckpoint() {
  // If the server refuses to end the run, the callback opens this same question again, so the
  // player isn't left without a way on.
  const auto stop = [this] { run_.runEnd->leaveSideMode(LeaveKind::Stop, [this] { askAtCheckpoint(); }); };
  openDlg<CommonTishiDlg>(Shade::None, whileAlive([this] { leadToNextRoom(); }), whileAlive(stop));
}

Task RoomPassage::leadToNextRoom() {
  co_await PlayEnterNewRoomAction(Transition::Closing);
  openDoorway(IsOpenEnterSkillDlg(run_.ui->CurHero()), true);
}

void RoomPassage::openDoorway(bool withCardPack, bool afterRoom) {
  // Moving the hold into a local releases it when this function returns, which is after the pack
  // or the card has been opened. At the start of a run it is empty.
  const Subscription passed = std::move(passing_);
  soundhelper.simplePlaySound(SoundId::RoomMusic, true);
  if (!withCardPack) return createRoomJS();
  uiCommDlg_.open<TakeFromMainPackDlg>(Shade::None, *run_.ui, afterRoom).onClosed([this] { createRoomJS(); });
}

void RoomPassage::createRoomJS() {
  roomCard_ = uiCommDlg_.open<RoomJieshao>(Shade::None, [this] { entering_ = enterNextRoom(); });
}

/// Whoever has left the run enters no other room: the card stays until the settlement covers it.
Task RoomPassage::enterNextRoom() {
  // A request that is still unanswered goes first, so a tap on the card may wait here with
  // entering_ active.
  co_await run_.input->free();
  run_.tutorial->startFirstSteps(kFirstStepDelay);
  client.sendMsg(EnterRoom{kByRoomCard});
}

}  // namespace app
