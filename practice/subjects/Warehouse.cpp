/*
 * Keeps the stored items complete, sends them on entering, and answers requests to mark or sell
 * them. The handlers find a stack by its `onlyID`, and the sheet's row by its `itemID`. A sale is
 * all or nothing.
 */
#include "app/Common/Config/ItemTables.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Results.h"
#include "practice/Server.h"

// The warehouse.
namespace practice {

namespace {

void complete(Account& account, const Config& sheets) {
  // The pack of a run holds items of the same kind, so they are completed here too.
  for (auto& [place, item] : account.warehouse.itemProps) completeItem(*item, sheets);
  for (auto& [place, item] : account.runPack.props) completeItem(*item, sheets);
}

void enter(Player& player) {
  player.tell(player.account->warehouse);
}

void onMarkItemSeen(Player& player, const MarkItemSeen& request) {
  for (auto& [place, item] : player.account->warehouse.itemProps)
    if (item->onlyID == request.onlyID) item->isNew = 1;
}

void onSell(Player& player, const SellItems& request) {
  // A stack can be sold if it exists, has an item row and its `dianjin` is not 0.
  const auto isForSale = [&](uint32_t onlyID) {
    const auto stack = findStack(*player.account, onlyID);
    const auto row = stack ? player.sheets().find<ItemRow>(stack->itemID) : nullptr;
    return row && row->dianjin != 0;
  };
  // All stacks are checked before one is taken, so a refused sale changes nothing.
  if (!std::ranges::all_of(request.onlyIDs, isForSale)) return player.tell(SellItemsResult{kRefused});
  int64_t proceeds = 0;
  // Whole stacks are sold: 20 units at 50 bring 1000. The price is widened before the
  // multiplication, so that a large product does not overflow.
  for (const auto& stack : takeStacks(player, request.onlyIDs))
    proceeds += int64_t(player.sheets().find<ItemRow>(stack->itemID)->moneySell) * stack->itemNum;
  grant(player, {gold(proceeds)});
  player.tell(SellItemsResult{0});
}

std::string gainItem(Player& player, Words& words) {
  const int itemID = number(words, 0);
  const auto row = player.sheets().find<ItemRow>(itemID);
  if (!row) return "there is no item " + std::to_string(itemID) + "; res/configs/item_Sheet1.json lists them";
  const Amount amount = item(itemID, number(words, 1));
  grant(player, {amount});
  // This is the total owned after the grant, not just the gain.
  return player.account->name + " has " + std::to_string(owned(*player.account, amount)) + " x " + row->name;
}

const Registration subject({
    .name = "warehouse",
    .rank = 30,
    .complete = complete,
    .enter = enter,
    .answers = {answer(onMarkItemSeen), answer(onSell)},
    .orders = {{"item 1001 5", "the player gains so many of an item", toPlayer(gainItem)}},
});

}  // namespace

}  // namespace practice
