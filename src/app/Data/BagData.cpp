/*
 * Stores the warehouse as item records by place and answers questions about it by scanning them.
 * The list queries all end in `pick`, which keeps the order of the map; those about equipment pass
 * through `pickEquips`, which adds the sheet row to the test. The lists share their records with
 * the warehouse, so a change to one shows in both. A full record replaces the contents, a push
 * replaces or patches them.
 */
#include "app/Data/BagData.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/ext/Command.h"

namespace app {

BagData bagdata;

namespace {

constexpr int kStone = 14;  // the material beside iron; it feeds no equipment
constexpr int kWhite = 1;

int typeOf(const ItemInfo& item) {
  const auto row = config.find<ItemRow>(item.itemID);
  return row ? int(row->type) : 0;
}

std::vector<uint32_t> onlyIDs(const BagData::Items& items) {
  std::vector<uint32_t> ids;
  for (const auto& item : items) ids.push_back(item->onlyID);
  return ids;
}

}  // namespace

ItemKind kindOf(const ItemInfo& item) {
  switch (typeOf(item)) {
    case int(ItemType::EQUIPMENT):
      return ItemKind::Equipment;
    case int(ItemType::IRON):
    case kStone:
      return ItemKind::Material;
    default:
      return ItemKind::Prop;
  }
}

// A piece also merges with itself by this test, so a list made for a piece in the warehouse
// contains that piece too.
bool mergesWith(const EquipmentRow& piece, const EquipmentRow& other) {
  return piece.cengji1 == other.cengji1 && piece.pinzhi == other.pinzhi && piece.position == other.position;
}

// The place is written before the move, which leaves `item` null. Whatever lay at this place
// before is replaced.
void BagData::addItem(int place, std::shared_ptr<ItemInfo> item) {
  item->index = place;
  items[place] = std::move(item);
}

std::shared_ptr<ItemInfo> BagData::getItemByOnlyID(uint32_t onlyID) const {
  for (const auto& [place, item] : items)
    if (item->onlyID == onlyID) return item;
  return nullptr;
}

// Adds up the stacks, not the places: stacks of 20 and 5 give 25.
int BagData::getItemNum(int itemID) const {
  int num = 0;
  for (const auto& [place, item] : items)
    if (item->itemID == itemID) num += item->itemNum;
  return num;
}

// The change is noted even if no item has this id.
void BagData::SetNewByOnlyID(uint32_t onlyID) {
  if (const auto item = getItemByOnlyID(onlyID)) item->isNew = 1;
  command.noteChange();
}

BagData::Items BagData::pick(const std::function<bool(const ItemInfo&)>& wanted) const {
  Items found;
  for (const auto& [place, item] : items)
    if (wanted(*item)) found.push_back(item);
  return found;
}

// The equipment sheet is asked only for items of that kind; a piece without a row there is left
// out.
BagData::Items BagData::pickEquips(const std::function<bool(const EquipmentRow&)>& wanted) const {
  return pick([&](const ItemInfo& item) {
    const auto row = kindOf(item) == ItemKind::Equipment ? config.find<EquipmentRow>(item.itemID) : nullptr;
    return row && wanted(*row);
  });
}

BagData::Items BagData::getAllEquipGrid(bool withoutWhite) const {
  return pickEquips([=](const EquipmentRow& row) { return !withoutWhite || row.quality != kWhite; });
}

std::vector<uint32_t> BagData::getAllEquipOnlyID(bool withoutWhite) const {
  return onlyIDs(getAllEquipGrid(withoutWhite));
}

BagData::Items BagData::getAllEquipGridCanHecheng(int tier) const {
  return pickEquips([=](const EquipmentRow& row) { return row.cengji1 <= tier; });
}

BagData::Items BagData::getTiaojianEquipGridCanHecheng(const EquipmentRow& like) const {
  return pickEquips([&](const EquipmentRow& row) { return mergesWith(row, like); });
}

BagData::Items BagData::getAllEquipByPos(int slot) const {
  return pickEquips([=](const EquipmentRow& row) { return row.position == slot; });
}

// Asks for iron by its type, because ItemKind::Material would let the stone in as well. The target
// is left out by its onlyID, so another piece with the same itemID still counts.
BagData::Items BagData::getAllMatCanQianghua(const ItemInfo& target) const {
  return pick([&](const ItemInfo& item) {
    const bool feeds = kindOf(item) == ItemKind::Equipment || typeOf(item) == int(ItemType::IRON);
    return feeds && item.onlyID != target.onlyID;
  });
}

std::vector<uint32_t> BagData::getAllMaterOnlyID() const {
  return onlyIDs(pick([](const ItemInfo& item) { return kindOf(item) == ItemKind::Material; }));
}

std::vector<uint32_t> BagData::getAllDaojuOnlyID() const {
  return onlyIDs(pick([](const ItemInfo& item) { return kindOf(item) == ItemKind::Prop; }));
}

std::vector<uint32_t> BagData::getAllItemOnlyIDs() const {
  return onlyIDs(pick([](const ItemInfo&) { return true; }));
}

void BagData::apply(const WarehouseRecord& reply) {
  items.clear();
  for (const auto& [place, item] : reply.itemProps) addItem(place, item);
  bagSize = reply.bagSize;
  bagIsFull = reply.bagIsFull;
}

// 0 replaces the whole contents, 1 overwrites the listed places and leaves the others. With
// another value only the full flag is taken over. The size stays as the last full record gave it.
void BagData::apply(const WarehouseChanged& push) {
  const bool all = push.isAllUpdate == 0;
  const bool some = push.isAllUpdate == 1;
  if (all) items.clear();
  if (all || some)
    for (const auto& [place, item] : push.props) addItem(place, item);
  bagIsFull = push.bagIsFull;
}

}  // namespace app
