/*
 * Rewrites the burst that answers one request into what a server with other habits would send.
 * `Server::reply` gathers the burst, runs the chosen variations over it one after the other and
 * sends what is left. They know their case by the request's id or by the messages in the burst,
 * and then move, add, drop or rewrite letters. The subject has already acted by then, so the room
 * they look at is the one after the request. The table at the end ties each function to its name.
 */
#include "practice/Variations.h"

#include <algorithm>

#include "app/Network/messages/Board.h"
#include "app/Network/messages/Cards.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/RunEvents.h"
#include "practice/Results.h"
#include "practice/Server.h"
#include "practice/run/Run.h"

namespace practice {

using namespace run;

namespace {

// Gives the first letter of this kind, or the end. Adding or moving letters outdates the result.
template <class Message>
auto find(Burst& burst) {
  return std::ranges::find(burst, Message::id, &Letter::id);
}

template <class... Messages>
bool hasAny(Burst& burst) {
  return ((find<Messages>(burst) != burst.end()) || ...);
}

template <class Message>
void add(Burst& burst, const Message& message) {
  burst.push_back({Message::id, Codec<Message>::write(message)});
}

template <class Message>
void sendFirst(Burst& burst) {
  std::ranges::stable_partition(burst, [](const Letter& letter) { return letter.id == Message::id; });
}

// The kinds named here keep the order that they had in the burst, not that of the template
// arguments.
template <class... Messages>
void sendLast(Burst& burst) {
  std::ranges::stable_partition(burst,
                                [](const Letter& letter) { return ((letter.id != Messages::id) && ...); });
}

/// The room in which the hero stands, if he is in one.
Room* roomOf(Player& player) {
  auto& room = player.account->own<Run>().room;
  return room ? &*room : nullptr;
}

/// The door whose tap this burst answers; `kNoGrid` if it answers something else.
int tappedDoor(Player& player, Burst& burst) {
  const auto reply = find<DigResult>(burst);
  const Room* room = roomOf(player);
  if (reply == burst.end() || !room) return kNoGrid;
  const int grid = Codec<DigResult>::read(reply->payload).fixGrid;
  return isDoor(room->objectAt(grid)) ? grid : kNoGrid;
}

// The turn's end also stays if the burst names acting monsters, even with none in sight.
void endTurnsInFightsAlone(Player& player, int, Burst& burst) {
  const Room* room = roomOf(player);
  if (!hasAny<DigResult>(burst) || hasAny<ActingMonsters>(burst)) return;
  if (room && room->visibleMonsters().empty())
    std::erase_if(burst, [](const Letter& letter) { return letter.id == MonsterPhaseStart::id; });
}

// The reply moves behind the whole burst, not just behind the turn's end.
void endTurnsFirst(Player&, int, Burst& burst) {
  if (hasAny<MonsterPhaseStart>(burst)) sendLast<DigResult>(burst);
}

/// The skill 226, which may ask for a follow-up attack. Nothing if the burst does not answer it.
std::optional<HeroSpellResult> followUpCast(Burst& burst) {
  const auto reply = find<HeroSpellResult>(burst);
  if (reply == burst.end()) return std::nullopt;
  const auto cast = Codec<HeroSpellResult>::read(reply->payload);
  const bool isIt = cast.result == ActionOutcome::Done && cast.spellerSkillID == SkillId::FollowUp;
  return isIt ? std::optional(cast) : std::nullopt;
}

void endTurnsOfActions(Player&, int request, Burst& burst) {
  // The turn does not end before the attack that follows.
  const bool isAction = request == HeroAction::id && !followUpCast(burst);
  // The follow-up attack brings the turn's end that its cast has left out.
  if (isAction || request == FollowUpAttack::id) add(burst, MonsterPhaseStart{});
}

// The burst then holds two lists: an empty one ahead of everything and the subject's own in its
// old place.
void correctTurns(Player&, int, Burst& burst) {
  if (hasAny<ActingMonsters>(burst))
    burst.insert(burst.begin(), {ActingMonsters::id, Codec<ActingMonsters>::write({})});
}

void answerAttacksFirst(Player& player, int, Burst& burst) {
  // Spread over many frames, the rest would miss its moments.
  if (player.server.messagesPerPoll == 0) sendFirst<HeroAttackResult>(burst);
}

// Only a tap that picks up nothing counts; any other dig keeps its place.
void answerTapsFirst(Player&, int, Burst& burst) {
  const auto reply = find<DigResult>(burst);
  if (reply != burst.end() && Codec<DigResult>::read(reply->payload).pickGood == PickGood::Nothing)
    sendFirst<DigResult>(burst);
}

void bringNewsLast(Player&, int, Burst& burst) {
  if (!hasAny<DigResult, HeroAttackResult, TriggerTrapResult, EncounterResult, FeedCreatureResult,
              PressLampResult>(burst))
    return;
  sendLast<MonstersAdded, DigDrop, MonstersAlarmed, RoomCleared, LampSequence, ActingMonsters>(burst);
  // A second call, because one alone would leave the turn's end wherever it stood among the news.
  // Now it closes the burst.
  sendLast<MonsterPhaseStart>(burst);
}

void groupPushes(Player&, int, Burst& burst) {
  // These use what has come before them.
  constexpr int kUsers[] = {DigResult::id,           HeroAttackResult::id, HeroSpellResult::id,
                            HeroAreaSkillResult::id, EncounterResult::id,  BoxOpened::id,
                            ProbeWallResult::id,     TakeCardResult::id,   EquipCardResult::id,
                            MonsterPhaseStart::id};
  // Only the letters ahead of the first user are sorted, by id, and equal ones keep their order:
  // 7, 3, 7 becomes 3, 7, 7. Without a user the burst stays as it is.
  const auto end = std::ranges::find_first_of(burst, kUsers, {}, &Letter::id);
  if (end != burst.end()) std::ranges::stable_sort(burst.begin(), end, {}, &Letter::id);
}

// Holds back the whole burst, so variations after this one find it empty. `Server::reply` sends it
// behind the next answer, or `receiveWaiting` at its end if no request follows in that poll. It
// has emptied `late` beforehand, so nothing is overwritten here.
void answerDoorsLast(Player& player, int, Burst& burst) {
  if (tappedDoor(player, burst) != kNoGrid) player.late = std::exchange(burst, {});
}

/// The door that has been refused last: one in each room.
struct RefusedDoor {
  uint32_t room = 0;
  int grid = kNoGrid;
};

// Works over two requests. The first tap on a door in a room is answered as usual, but the room
// forgets that the hero is at the door; if the request to leave then gets no answer, a refusal for
// that door is added. The next tap in this room passes, because its id is already noted. Passages
// are left out. Behind "late-doors" in the list, this would find the tap's burst empty and miss
// it.
void refuseDoors(Player& player, int request, Burst& burst) {
  Room* const room = roomOf(player);
  if (!room || room->isPassage()) return;
  RefusedDoor& refused = player.account->own<RefusedDoor>();
  const uint32_t roomOnlyID = player.account->own<Run>().roomOnlyID;
  if (const int grid = tappedDoor(player, burst); grid != kNoGrid && refused.room != roomOnlyID) {
    refused = {roomOnlyID, grid};
    room->atDoor = false;
  } else if (request == LeaveRoom::id && burst.empty()) {
    add(burst, DigResult{kRefused, refused.grid});
  }
}

void askForFollowUps(Player& player, int, Burst& burst) {
  auto cast = followUpCast(burst);
  if (!cast) return;
  const auto monsters = roomOf(player)->visibleMonsters();
  // The target is the first monster in sight, or the centre of the room if there is none.
  cast->targetPos = monsters.empty() ? kCentreGrid : monsters.front()->grid;
  // The cast is a decoded copy, so it must be written back; the letter keeps its place in the
  // burst.
  find<HeroSpellResult>(burst)->payload = Codec<HeroSpellResult>::write(*cast);
}

// A new variation needs a line here to be found. Its name must be unique, since the search stops
// at the first match.
constexpr Variation kVariations[] = {
    {"fight-turns", "a dig ends the turn only with a monster in sight", endTurnsInFightsAlone},
    {"early-turns", "a dig ends the turn ahead of its reply", endTurnsFirst},
    {"action-turns", "an attack or a card ends the turn, too", endTurnsOfActions},
    {"corrected-turns", "the monsters that act are named anew before they do", correctTurns},
    {"early-attacks", "an attack is answered ahead of all that it brings", answerAttacksFirst},
    {"early-taps", "so is a tap on an object", answerTapsFirst},
    {"late-news", "new monsters, drops, alarms, lamps and a cleared room follow the reply", bringNewsLast},
    {"grouped-pushes", "the pushes ahead of a reply come grouped by kind", groupPushes},
    {"late-doors", "the tap on a door is answered after the request to leave", answerDoorsLast},
    {"stuck-doors", "the first request to leave a room is refused like a tap", refuseDoors},
    {"follow-ups", "the skill 226 asks for a follow-up attack", askForFollowUps},
};

}  // namespace

std::span<const Variation> allVariations() {
  return kVariations;
}

// The pointer leads into a constant table and holds as long as the program runs, so a server may
// keep it in its list.
const Variation* findVariation(std::string_view name) {
  const auto* found = std::ranges::find(kVariations, name, &Variation::name);
  return found == std::end(kVariations) ? nullptr : found;
}

}  // namespace practice
