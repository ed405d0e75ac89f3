/*
 * Moves items between the warehouse and the hero, and discards them. A piece exists either as a
 * warehouse stack or as worn equipment; `putOn` and `takeOff` convert between the two and leave
 * the checks to their callers. The handlers validate, change the account, and then send the
 * equipment or the result.
 */
#include "app/Common/Config/ItemTables.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Hero.h"
#include "practice/Results.h"
#include "practice/Server.h"

// What the hero sheet does: put equipment on, take it off, throw things away.
namespace practice {

namespace {

// The pointer is taken by value on purpose: callers may pass the very element of `hero.equips`
// that is erased here, and the copy keeps the piece alive until it has been granted.
void takeOff(Player& player, HeroInfo& hero, const std::shared_ptr<WornEquip> piece) {
  std::erase(hero.equips, piece);
  grant(player, {item(asStack(*piece))});
}

// The caller must have made sure that the item has an `EquipmentRow` and that the hero may wear
// it. The stack leaves the warehouse before the old piece returns, which frees its place first.
// The pointer held by value keeps the stack readable after its removal.
void putOn(Player& player, HeroInfo& hero, const std::shared_ptr<ItemInfo> stack) {
  takeStacks(player, {stack->onlyID});
  const int slot = player.sheets().find<EquipmentRow>(stack->itemID)->position;
  if (const auto old = wornIn(slot, hero.equips, player.sheets())) takeOff(player, hero, old);
  hero.equips.push_back(asWorn(*stack));
}

void onEquip(Player& player, const EquipItem& request) {
  HeroInfo* hero = player.account->hero();
  const auto stack = findStack(*player.account, request.onlyID);
  // An unknown id and an item that isn't equipment both end with an empty row, and so with the
  // same refusal.
  const auto row = stack ? player.sheets().find<EquipmentRow>(stack->itemID) : nullptr;
  if (!hero || !row) return player.tell(EquipItemResult{EquipOutcome::Refused});
  if (!mayWear(*hero, *row, player.sheets()))
    return player.tell(EquipItemResult{EquipOutcome::WrongProfession});
  putOn(player, *hero, stack);
  tellEquipment(player, *hero);
  player.publish(WarehouseTidied{});
  player.tell(EquipItemResult{EquipOutcome::Done});
}

void onUnequip(Player& player, const UnequipItem& request) {
  HeroInfo* hero = player.account->hero();
  if (!hero) return player.tell(UnequipItemResult{UnequipOutcome::Refused});
  const auto piece = std::ranges::find(hero->equips, request.onlyID, &WornEquip::onlyID);
  if (piece == hero->equips.end()) return player.tell(UnequipItemResult{UnequipOutcome::Refused});
  // `takeOff` grants without asking for room, so the room must be checked here while the piece is
  // still worn.
  if (!fits(player, {item((*piece)->equipID)}))
    return player.tell(UnequipItemResult{UnequipOutcome::WarehouseFull});
  takeOff(player, *hero, *piece);
  tellEquipment(player, *hero);
  player.tell(UnequipItemResult{UnequipOutcome::Done});
}

void onEquipBest(Player& player, const EquipBest&) {
  HeroInfo* hero = player.account->hero();
  if (!hero) return player.tell(EquipBestResult{kRefused});
  const Config& sheets = player.sheets();
  // A copy, because `putOn` removes stacks from the warehouse and returns old pieces to it during
  // the loop. Pieces that come back are not visited again.
  const auto stacks = player.account->warehouse.itemProps;
  for (const auto& [place, stack] : stacks) {
    const auto row = sheets.find<EquipmentRow>(stack->itemID);
    if (!row || !mayWear(*hero, *row, sheets)) continue;
    // Looked up anew for each stack, since an earlier pass may have changed the slot. With
    // strengths 10, 30 and 20 for an empty slot, the 10 goes on, the 30 replaces it and the 20
    // stays. A tie keeps the worn piece.
    const auto worn = wornIn(row->position, hero->equips, sheets);
    if (!worn || getEquipZhanli(sheets, *stack) > getEquipZhanli(sheets, worn->equipID, worn->level))
      putOn(player, *hero, stack);
  }
  tellEquipment(player, *hero);
  player.publish(WarehouseTidied{});
  player.tell(EquipBestResult{0});
}

void onDiscard(Player& player, const DiscardItems& request) {
  std::vector<uint32_t> ids = request.onlyIDs;
  // Drops the ids of items whose `dianjin` is 0, so these stay in the warehouse. The client gets
  // the same result however many were dropped.
  std::erase_if(ids, [&](uint32_t id) {
    const auto stack = findStack(*player.account, id);
    const auto row = stack ? player.sheets().find<ItemRow>(stack->itemID) : nullptr;
    return row && row->dianjin == 0;
  });
  takeStacks(player, ids);
  player.publish(WarehouseTidied{});
  player.tell(DiscardItemsResult{});
}

void onAskWarehouse(Player& player, const AskWarehouse&) {
  tellWarehouse(player);
}

const Registration subject({
    .name = "equipment",
    .answers = {answer(onEquip), answer(onUnequip), answer(onEquipBest), answer(onDiscard),
                answer(onAskWarehouse)},
});

}  // namespace

}  // namespace practice
