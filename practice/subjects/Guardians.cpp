/*
 * Keeps the guardian slots of an account: star stones yield pieces, pieces and gold raise a slot's
 * level, and heroes from the hall are set to guard. All handlers work on `familyGuards`, which
 * `complete` first brings to the full set of slots. After a change the whole guardian record is
 * sent before the result.
 */
#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "practice/Elders.h"
#include "practice/Goods.h"
#include "practice/Results.h"
#include "practice/Server.h"
#include "practice/run/Dice.h"

// The family's guardian slots: their pieces, their levels and who guards them. A hero guards one slot at
// most.
namespace practice {

namespace {

constexpr int kPiecesOfAStone = 3;

// The account's own dice for star stones, separate from those of the treasure draws.
struct StarStones {
  run::Dice dice;
};

void complete(Account& account, const Config&) {
  // Rebuilt instead of patched: the new map holds just the slots from 1 to `kGuardianSlots`, so an
  // entry under another number falls away. Levels below 1 are raised to 1.
  OrderedMap<int, FamilyGuard> guards;
  for (int slot = 1; slot <= kGuardianSlots; ++slot) {
    guards[slot] = account.guardians.familyGuards.get(slot);
    guards[slot].lev = std::max(guards[slot].lev, 1);
  }
  account.guardians.familyGuards = std::move(guards);
}

void onDraw(Player& player, const DrawStarStone&) {
  if (!pay(player, {item(ItemId::StarStone)})) return player.tell(DrawStarStoneResult{.result = kRefused});
  Account& account = *player.account;
  DrawStarStoneResult reply{.result = 0};
  for (int piece = 0; piece < kPiecesOfAStone; ++piece) {
    // Each piece rolls for itself, so a slot can come up more than once: rolls of 1, 2 and 2 give
    // slot 1 one piece and slot 2 two. `changeNums` tells the client this draw's gain, `pieceNum`
    // holds the total.
    const int slot = account.own<StarStones>().dice.roll(1, kGuardianSlots);
    ++reply.changeNums[slot];
    ++account.guardians.familyGuards[slot].pieceNum;
  }
  player.tell(account.guardians);
  player.tell(reply);
}

void onLevelUp(Player& player, const LevelUpGuardianSlot& request) {
  FamilyGuard* guard = player.account->guardians.familyGuards.find(request.slot);
  const bool canRise = guard && guard->lev < getShouhuMaxLev(player.sheets());
  // The row of the present level holds the price of leaving it: going from 3 to 4 costs what row 3
  // says. At the highest level there is no cost, which leads to the refusal below.
  const auto cost = canRise ? player.sheets().find<ShouhuRow>(guard->lev) : nullptr;
  // `pay` stands last because it takes the gold; a lack of pieces must be found before that.
  if (!cost || guard->pieceNum < cost->suipian || !pay(player, {gold(cost->jinbi)}))
    return player.tell(LevelUpGuardianSlotResult{kRefused});
  guard->pieceNum -= cost->suipian;
  ++guard->lev;
  player.tell(player.account->guardians);
  player.tell(LevelUpGuardianSlotResult{0});
}

void onSetGuardian(Player& player, const SetGuardian& request) {
  Account& account = *player.account;
  auto& guards = account.guardians.familyGuards;
  // Id 0 means nobody and empties the slot; other ids must belong to a hero in the hall.
  if (!guards.contains(request.slot) || (request.vahallaID != 0 && !findHallHero(account, request.vahallaID)))
    return player.tell(SetGuardianResult{kRefused});
  // Frees the hero's former slot first. Done after the assignment, this would clear the new place
  // too.
  for (auto& [slot, guard] : guards)
    if (guard.vahallaID == request.vahallaID) guard.vahallaID = 0;
  guards[request.slot].vahallaID = request.vahallaID;
  player.tell(account.guardians);
  player.tell(SetGuardianResult{0});
}

/// Each slot in turn takes the best of those who are left.
void onGuardAll(Player& player, const GuardAllSlots&) {
  Account& account = *player.account;
  // A copy, because heroes are struck from it as they are placed; the hall itself keeps them.
  auto left = account.hall.valhallaHeroInfo;
  for (int slot = 1; slot <= kGuardianSlots; ++slot) {
    const auto best =
        std::ranges::max_element(left, {}, [=](const auto& hero) { return worthAsGuardian(*hero, slot); });
    // The id must be read before `erase`, which invalidates the iterator. When the heroes run out,
    // the remaining slots are set to 0, whoever guarded them before.
    account.guardians.familyGuards[slot].vahallaID = best == left.end() ? 0 : (*best)->onlyID;
    if (best != left.end()) left.erase(best);
  }
  player.tell(account.guardians);
  player.tell(GuardAllSlotsResult{});
}

std::string setSlot(Player& player, Words& words) {
  FamilyGuard* guard = player.account->guardians.familyGuards.find(number(words, 1));
  if (!guard) return "there is no such slot";
  // The words are read in order: slot, level, pieces. The level is held between 1 and the table's
  // highest, and pieces can't go below 0.
  guard->lev = std::clamp(number(words, guard->lev), 1, getShouhuMaxLev(player.sheets()));
  guard->pieceNum = std::max(number(words, guard->pieceNum), 0);
  player.tell(player.account->guardians);
  return "the slot has that level and those pieces";
}

const Registration subject({
    .name = "guardians",
    .complete = complete,
    .answers = {answer(onDraw), answer(onLevelUp), answer(onSetGuardian), answer(onGuardAll)},
    .orders = {{"guardian 2 5 30", "a guardian slot gets this level and so many pieces", toPlayer(setSlot)}},
});

}  // namespace

}  // namespace practice
