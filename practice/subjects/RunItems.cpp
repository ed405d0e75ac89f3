/*
 * Lets the hero use up consumables from the run pack and keeps the shortcut bar in step with it.
 * The pack is the source of truth: after a use, a new shortcut or a fresh supply, the bar is
 * rebuilt from counts taken in the pack and sent whole. The order fills pack and bar together.
 */
#include "app/Common/Config/ItemTables.h"
#include "practice/Gear.h"
#include "practice/Server.h"
#include "practice/run/wire/Requests.h"

// The consumables of the run pack and their shortcuts. No screen shows them in play; only the order
// `supplies` brings them. A potion of life heals; the others are only used up.
namespace practice::run {

namespace {

constexpr int kLifePotion = 9;
constexpr int kShortcuts = 4;
constexpr int kSupplies[] = {1201, 1251, 1252, 1241, 1211, 1221};
constexpr int kOfEach = 3;

// Adds up all stacks of the item, so stacks of 3 and 2 count as 5.
int countInPack(const Account& account, int itemID) {
  int count = 0;
  for (const auto& [place, stack] : account.runPack.props)
    if (stack->itemID == itemID) count += stack->itemNum;
  return count;
}

/// Counts anew; the shortcuts of what is used up go, and the others move up.
void tellShortcuts(Player& player) {
  Account& account = *player.account;
  // Slots are numbered anew from 1: if the item in slot 2 of 1, 2 and 3 is used up, the one in
  // slot 3 moves to slot 2.
  OrderedMap<int, ItemShortBar> kept;
  for (const auto& [slot, entry] : account.run.itemShortBars)
    if (const int count = countInPack(account, entry.itemID); count > 0)
      kept.set(int(kept.size()) + 1, {entry.itemID, count});
  account.run.itemShortBars = kept;
  player.tell(ItemShortcutsChanged{kept});
}

void onUse(Play& play, const UseRunItem& request) {
  auto& pack = play.account.runPack;
  const auto stack = pack.props.get(request.gridNO);
  const auto row = stack ? play.sheets.find<ItemRow>(stack->itemID) : nullptr;
  if (!row) return play.reply(UseRunItemResult{UseItemOutcome::Refused});
  if (row->type == kLifePotion) {
    // At full health the potion is refused before the stack is touched, so it isn't wasted.
    if (play.hero().curHP >= play.stats().maxHp)
      return play.reply(UseRunItemResult{UseItemOutcome::NoEffect, stack->itemID});
    // For a potion, dropID holds the health it restores. With 90 of 100 and a dropID of 30, the
    // hero ends at 100.
    play.hero().curHP = std::min(play.hero().curHP + row->dropID, play.stats().maxHp);
    play.report.hero.vitals();
  }
  // An emptied stack leaves the pack at once. The shortcuts are counted after that, so they must
  // be told later than this.
  if (--stack->itemNum == 0) pack.props.erase(request.gridNO);
  play.player.tell(pack);
  tellShortcuts(play.player);
  play.reply(UseRunItemResult{UseItemOutcome::Used, stack->itemID});
}

void onSetShortcut(Player& player, const SetItemShortcut& request) {
  if (request.slot < 1 || request.slot > kShortcuts || countInPack(*player.account, request.itemID) == 0)
    return;
  // Sets only the item; tellShortcuts() fills in the count and closes gaps. With slot 1 alone in
  // use, a choice for slot 4 therefore ends up in slot 2.
  player.account->run.itemShortBars[request.slot].itemID = request.itemID;
  tellShortcuts(player);
}

std::string supply(Player& player, Words&) {
  Account& account = *player.account;
  account.runPack = {};
  account.run.itemShortBars.clear();
  // Places run from 1 to 6, and the first four also get a shortcut, as the bar holds no more.
  for (int place = 1; const int itemID : kSupplies) {
    account.runPack.props.set(place, makeItem(itemID, kOfEach, player.sheets()));
    if (place <= kShortcuts) account.run.itemShortBars.set(place, {itemID, kOfEach});
    ++place;
  }
  player.tell(account.runPack);
  tellShortcuts(player);
  return "the run pack holds six kinds of consumables";
}

const Registration subject({
    .name = "run items",
    .answers = {answerInRoom(onUse, UseRunItemResult{UseItemOutcome::Refused}), answer(onSetShortcut)},
    .orders = {{"supplies", "consumables replace what is in the run pack", toPlayer(supply)}},
});

}  // namespace

}  // namespace practice::run
