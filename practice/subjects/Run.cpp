/*
 * Takes a run from its paid start through its rooms to its settlement, and restores the client's
 * view of it at login. The state lives in the account's Run, so the handlers check that state
 * before they build a Play and act on it. Entering and leaving rooms share one check of the door,
 * and a room that can't be left for a further one ends the run as won. All ends of a run handled
 * here go through one settlement.
 */
#include "app/Network/messages/Board.h"
#include "practice/Gear.h"
#include "practice/Server.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Journey.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Modes.h"
#include "practice/run/wire/Records.h"

// The course of a run: its start, its rooms and its end, and how a login finds it again.
namespace practice::run {

namespace {

constexpr size_t kTempleCards = 9;

void complete(Account& account, const Config& sheets) {
  CurrentMap& map = account.map;
  map.width = kRoomWidth;
  map.height = kRoomHeight;
  map.mapGrids.resize(kGridCount);
  listOpenLessons(map, sheets);
  // Each missing place gets a card object of its own; resizing alone would leave null pointers.
  auto& temple = map.shendianGateInfo.shendianSkill;
  while (temple.size() < kTempleCards) temple.push_back(std::make_shared<SkillCardInfo>());
  if (map.pataGateInfo.curGate == 0) map.pataGateInfo.curGate = kFirstTowerGate;
  adoptRun(account, sheets);
}

/// A login has closed the dialogs of the run. What has opened them is sent once more. What was paid for and
/// can't go on comes back.
void askAgain(Player& player) {
  if (!isOnRun(*player.account)) return;
  Play play(player);
  // Done before the check for a room, so waiting loot is dropped even if the hero stands in none.
  dropWaitingLoot(play);
  if (!play.run.room) return;
  Room& room = play.room();
  const Offers& offers = play.run.offers;
  // Covers free cards that don't come from the room itself; a room that offers cards is left out
  // here.
  if (offers.areFree && !offers.skills.empty() && !room.offersCards)
    player.tell(DigResult{0, kHeroGrid, PickGood::CardReward});
  if (room.reopen) room.reopen(player);
  returnLampGo(play);
  // The exchange clears the sum as it is read, so the next login can't pay the same offering back
  // again.
  grant(player, {gold(std::exchange(room.offeringPaid, 0))});
}

void enter(Player& player) {
  // Must come first: it may drop loot, take back the lamp riddle and return gold, and the records
  // below should show the account after that.
  askAgain(player);
  Account& account = *player.account;
  player.tell(mapRecord(account, player.sheets()));
  player.tell(barsRecord(account));
  player.tell(EndlessMode{});
  if (account.own<Grave>().mapID != 0) ProgressReport(player).grave();
  const Run& run = account.own<Run>();
  if (run.isOn()) player.tell(account.runPack);
  if (run.room && !run.room->goods.empty()) EventReport(player).goods();
}

bool waitsAtItsStart(const Run& run) {
  // A run is at its start while no room is entered and the next layer is the one it began with:
  // with beginLayer 1, that is layer 0.
  return run.isOn() && !run.room && run.statistics.beginLayer == run.layer + 1;
}

void onEnterMap(Player& player, const EnterMap& request) {
  using enum EnterNewMapResult;
  // A client whose start screen was closed before the reply is still in the hub: it gets the run it paid for.
  if (waitsAtItsStart(player.account->own<Run>())) return player.tell(startRecord(*player.account));
  if (!player.account->hero() || isOnRun(*player.account)) return player.tell(EnterMapReply{Refused});
  Play play(player);
  // Without a departure nothing is paid, and any result but Success returns before the run begins.
  const auto departure = findDeparture(play, request.mapID, request.mode);
  if (const auto result = departure ? payEntry(play, *departure) : Refused; result != Success)
    return play.reply(EnterMapReply{result});
  // The start record is built last, from the run as it stands once the first cards are offered.
  beginRun(play, *departure);
  offerFirstCards(play);
  play.reply(startRecord(play.account));
}

void settle(Play& play, bool won) {
  // Read before endRun(), while the run and its hero are still in place.
  const bool died = play.heroIsDead();
  play.reply(LeaveMazeResult{LeaveMazeOutcome::Left, endRun(play, won), died});
}

bool mayPassDoor(Account& account) {
  // Has to be asked first, since the next line dereferences the room; it is relied on to be false
  // where there is none.
  if (!heroCanAct(account)) return false;
  const Room& room = *account.own<Run>().room;
  return room.atDoor && !isDoorLocked(room);
}

/// The second request of a double tap, here and at the door, gets no answer.
void onEnterRoom(Player& player, const EnterRoom&) {
  if (!isOnRun(*player.account)) return player.tell(EnterRoomResult{EnterRoomOutcome::Refused});
  Play play(player);
  if (play.run.room) {
    // Inside a room this request counts only in a passage and at its door; there it leaves the old
    // room and enters the next in one step.
    if (!play.room().isPassage() || !play.room().atDoor) return;
    if (!mayPassDoor(play.account)) return play.reply(EnterRoomResult{EnterRoomOutcome::Refused});
    if (!leaveRoom(play)) return settle(play, true);
  }
  enterRoom(play);
  play.reply(roomRecord(play.run, play.sheets));
}

void onLeaveRoom(Player& player, const LeaveRoom&) {
  if (!mayPassDoor(*player.account)) return;
  Play play(player);
  if (!leaveRoom(play)) return settle(play, true);
  play.reply(LeaveRoomResult{.curLayerIndex = play.run.layer});
}

void onLeaveMaze(Player& player, const LeaveMaze&) {
  if (!isOnRun(*player.account)) return player.tell(LeaveMazeResult{LeaveMazeOutcome::Refused});
  Play play(player);
  if (!mayFlee(play)) return play.reply(LeaveMazeResult{LeaveMazeOutcome::MonstersPresent});
  const Run& run = play.run;
  // Leaving counts as a win only in training, with the room cleared and the hero alive. Any other
  // run left this way is settled as not won.
  settle(play, run.mode == RunMode::Training && run.room && run.room->cleared && !play.heroIsDead());
}

void onRevive(Player& player, const ReviveHero& request) {
  if (!isOnRun(*player.account)) return player.tell(ReviveHeroResult{ReviveOutcome::RevivedBefore});
  Play play(player);
  // Every kind other than ForFree is treated as a paid revival.
  play.reply(ReviveHeroResult{revive(play, request.kind != ReviveKind::ForFree)});
}

const Registration subject({
    .name = "run",
    .rank = 40,
    .complete = complete,
    .enter = enter,
    .answers = {answer(onEnterMap), answer(onEnterRoom), answer(onLeaveRoom), answer(onLeaveMaze),
                answer(onRevive)},
});

}  // namespace

}  // namespace practice::run
