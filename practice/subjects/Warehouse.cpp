#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/ItemTables.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "practice/Gear.h"
#include "practice/Server.h"

// The warehouse, and the shop that fills it.
namespace practice {

namespace {

constexpr int kGoodsOnATab = 6;
constexpr int kTabs = 3;

/// The first goods of each tab. What they are is a column that the client has no use for.
void stockShop(ShopRecord& shop, const Config& sheets) {
  int onTab[kTabs + 1] = {};
  for (const auto& [none, good] : Json::parse(files.read("configs/shangdianwupin_Sheet1.json"))) {
    const int tab = int(good["type"].number());
    if (tab < 1 || tab > kTabs || onTab[tab]++ >= kGoodsOnATab) continue;
    const int itemID = int(good["itemID"].number());
    const auto sample = makeItem(itemID, 1, sheets);
    shop.shopGoods.set(int(shop.shopGoods.size()) + 1, std::make_shared<ShopGoods>(ShopGoods{
                                                           .goodID = int(good["ID"].number()),
                                                           .itemID = itemID,
                                                           .equipBaseEntrys = sample->equipBaseEntrys,
                                                           .equipPinzhiEntrys = sample->equipPinzhiEntrys}));
  }
}

void complete(Account& account, const Config& sheets) {
  for (auto& [place, item] : account.warehouse.itemProps) completeItem(*item, sheets);
  for (auto& [place, item] : account.runPack.props) completeItem(*item, sheets);
  if (account.shop.shopGoods.empty()) stockShop(account.shop, sheets);
}

void enter(Player& player) {
  player.tell(player.account->warehouse);
  player.tell(player.account->shop);
}

/// The place of a stack that takes more of the item, or the first free one.
int placeFor(const WarehouseRecord& warehouse, int itemID, int num, const Config& sheets) {
  const auto row = sheets.getItem(itemID);
  const bool stacks = row && !sheets.getEquipment(itemID);
  for (const auto& [place, item] : warehouse.itemProps)
    if (stacks && item->itemID == itemID && item->itemNum + num <= row->maxWarpNum) return place;
  int place = 1;
  while (warehouse.itemProps.contains(place)) ++place;
  return place;
}

std::string gainItem(Player& player, Words& words) {
  const Config& sheets = player.server.sheets;
  const int itemID = number(words, 0);
  const int num = number(words, 1);
  const auto row = sheets.getItem(itemID);
  if (!row) return "there is no item " + std::to_string(itemID) + "; res/configs/item_Sheet1.json lists them";

  WarehouseRecord& warehouse = player.account->warehouse;
  const int place = placeFor(warehouse, itemID, num, sheets);
  auto& stack = warehouse.itemProps[place];
  if (stack) {
    stack->itemNum += num;
  } else {
    stack = makeItem(itemID, num, sheets);
  }
  warehouse.bagIsFull = int(warehouse.itemProps.size()) >= warehouse.bagSize;
  player.tell(
      WarehouseChanged{.isAllUpdate = 1, .props = {{place, stack}}, .bagIsFull = warehouse.bagIsFull});
  return player.account->name + " has " + std::to_string(stack->itemNum) + " x " + row->name + " at place " +
         std::to_string(place);
}

}  // namespace

Subject warehouse() {
  return {.complete = complete,
          .enter = enter,
          .orders = {{"item 1201 5", "the player gains so many of an item", toPlayer(gainItem)}}};
}

}  // namespace practice
