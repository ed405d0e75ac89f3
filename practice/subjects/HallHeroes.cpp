/*
 * Moves equipment between a hall hero and the player's warehouse, one slot at a time or all
 * together, and removes heroes from the hall. The handlers refuse bad requests before they change
 * anything, then work through takeOff and putOn, which keep the hero's pieces, his reckoned values
 * and the warehouse in step. Changed data goes to the client ahead of the result code. A dismissal
 * also clears the hero's posts and publishes HeroDismissed, which the legends subject holds until
 * it is settled.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Network/messages/Board.h"
#include "practice/Elders.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Server.h"

// What is done to a hero of the hall: he is equipped, or dismissed. He may wear anything.
namespace practice {

namespace {

// Asks about all pieces in one go, since pieces that fit one by one may not fit together.
bool hasRoomFor(const Player& player, const std::vector<std::shared_ptr<WornEquip>>& pieces) {
  Goods goods;
  for (const auto& piece : pieces) goods.push_back(item(piece->equipID));
  return fits(player, goods);
}

// The piece is passed by value on purpose: takeOffAll hands in an element of hero.equips, and a
// reference to it would not survive the erase. Nothing here looks at the result of grant, so
// handlers that only take off call hasRoomFor first.
void takeOff(Player& player, HallHero& hero, const std::shared_ptr<WornEquip> piece) {
  std::erase(hero.equips, piece);
  reckonPiece(hero, *piece, -1, player.sheets());
  grant(player, {item(asStack(*piece))});
}

void takeOffAll(Player& player, HallHero& hero) {
  while (!hero.equips.empty()) takeOff(player, hero, hero.equips.front());
}

void putOn(Player& player, HallHero& hero, const std::shared_ptr<ItemInfo> stack, int slot) {
  // The new piece leaves the warehouse before the old one returns, so the old one can use the
  // space it gives up.
  takeStacks(player, {stack->onlyID});
  if (const auto old = wornIn(slot, hero.equips, player.sheets())) takeOff(player, hero, old);
  hero.equips.push_back(asWorn(*stack));
  reckonPiece(hero, *hero.equips.back(), 1, player.sheets());
}

void putOnBest(Player& player, HallHero& hero) {
  const Config& sheets = player.sheets();
  // A copy, because putOn takes stacks out of the warehouse and may put old pieces in while this
  // loop runs.
  const auto stacks = player.account->warehouse.itemProps;
  for (const auto& [place, stack] : stacks) {
    const auto row = sheets.find<EquipmentRow>(stack->itemID);
    if (!row) continue;
    // Looked up again for each stack, so a piece put on earlier in the loop is the one to beat.
    // With powers 50, 70 and 60 for one slot, 50 goes on, 70 replaces it and 60 stays behind.
    const auto worn = wornIn(row->position, hero.equips, sheets);
    // An empty slot counts as -1, so even a piece of power 0 fills it. Equal power changes
    // nothing.
    const int power = worn ? getEquipZhanli(sheets, worn->equipID, worn->level) : -1;
    if (getEquipZhanli(sheets, *stack) > power) putOn(player, hero, stack, row->position);
  }
}

void onEquipSlot(Player& player, const EquipHallHeroSlot& request) {
  const auto hero = findHallHero(*player.account, request.vahallaID);
  if (!hero) return player.tell(EquipHallHeroSlotResult{EquipHallSlotOutcome::Refused});
  if (request.flag == EquipChange::TakeOff) {
    const auto worn = wornIn(request.position, hero->equips, player.sheets());
    if (!worn) return player.tell(EquipHallHeroSlotResult{EquipHallSlotOutcome::Refused});
    if (!hasRoomFor(player, {worn}))
      return player.tell(EquipHallHeroSlotResult{EquipHallSlotOutcome::NoRoom});
    takeOff(player, *hero, worn);
  } else {
    const auto stack = findStack(*player.account, request.onlyID);
    const auto row = stack ? player.sheets().find<EquipmentRow>(stack->itemID) : nullptr;
    // The row is also null when the player has no such stack. The slot in the request has to be
    // the one the piece belongs to.
    if (!row || row->position != request.position)
      return player.tell(EquipHallHeroSlotResult{EquipHallSlotOutcome::Refused});
    putOn(player, *hero, stack, request.position);
  }
  player.tell(HallHeroChanged{hero});
  player.tell(EquipHallHeroSlotResult{EquipHallSlotOutcome::Done});
}

void onEquipAll(Player& player, const EquipHallHeroAll& request) {
  const auto hero = findHallHero(*player.account, request.onlyID);
  if (!hero) return player.tell(EquipHallHeroAllResult{EquipHallHeroOutcome::Refused});
  if (request.flag == EquipChange::TakeOff) {
    if (!hasRoomFor(player, hero->equips))
      return player.tell(EquipHallHeroAllResult{EquipHallHeroOutcome::NoRoom});
    takeOffAll(player, *hero);
  } else {
    putOnBest(player, *hero);
  }
  player.tell(HallHeroChanged{hero});
  player.tell(EquipHallHeroAllResult{EquipHallHeroOutcome::Done});
}

// Zero marks a free place. An id left behind would keep its line-up slot occupied, since a new
// hero only goes into a slot that holds 0.
void relieveOfDuties(Account& account, uint32_t onlyID) {
  for (auto* lineup : {&account.hall.valhallaGroup, &account.hall.valhallaOwnGroup})
    for (auto& [place, hero] : *lineup)
      if (hero == onlyID) hero = 0;
  for (auto& [slot, guard] : account.guardians.familyGuards)
    if (guard.vahallaID == onlyID) guard.vahallaID = 0;
}

/// He leaves his equipment in the warehouse.
void onDismiss(Player& player, const DismissHallHero& request) {
  Account& account = *player.account;
  auto& heroes = account.hall.valhallaHeroInfo;
  const auto hero = findHallHero(account, request.onlyID);
  // The hall may not shrink below kFewestHeroes, so a hall of exactly that size refuses as well.
  if (!hero || heroes.size() <= kFewestHeroes)
    return player.tell(DismissalOrTombstone{.result = DismissalOutcome::Refused});
  if (!hasRoomFor(player, hero->equips))
    return player.tell(DismissalOrTombstone{.result = DismissalOutcome::NoRoom});
  takeOffAll(player, *hero);
  // The local pointer keeps the hero alive after this, for the lines below that still read him.
  std::erase(heroes, hero);
  relieveOfDuties(account, hero->onlyID);
  player.tell(account.hall);
  player.tell(account.guardians);
  player.publish(HeroDismissed{hero->pinzhi, hero->heroArm, hero->zhanli});
  player.tell(DismissalOrTombstone{.result = DismissalOutcome::Done});
}

const Registration subject({
    .name = "hall heroes",
    .answers = {answer(onEquipSlot), answer(onEquipAll), answer(onDismiss)},
});

}  // namespace

}  // namespace practice
