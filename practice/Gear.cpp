#include "practice/Gear.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"

namespace practice {

namespace {

/// Good pieces give more of the same: so many percent for each quality above white.
constexpr int kPercentByQuality = 25;

EquipEntry entry(int entryID, int quality, int level, const Config& sheets) {
  const auto row = sheets.getMagicAttr(entryID);
  if (!row) return {entryID, 1};
  const double found = row->values.nth(1) * (100 + kPercentByQuality * (quality - 1)) / 100;
  return {entryID, int(found + row->zengliang * level)};
}

/// One attribute that all pieces of its kind have, and one more for each quality above white.
void completeEntries(int equipID, int level, std::vector<EquipEntry>& base, std::vector<EquipEntry>& quality,
                     const Config& sheets) {
  const auto row = sheets.getEquipment(equipID);
  if (!row || !base.empty()) return;
  for (const auto& id : row->baseAttrs) base.push_back(entry(id, row->quality, level, sheets));
  for (int place = 1; place < row->quality && place <= row->pinzhiAttrs.size(); ++place)
    quality.push_back(entry(row->pinzhiAttrs.nth(place), row->quality, 0, sheets));
}

}  // namespace

void completeOnlyID(uint32_t& onlyID) {
  static uint32_t last = 500000;
  if (onlyID == 0) onlyID = ++last;
}

void completeItem(ItemInfo& item, const Config& sheets) {
  completeOnlyID(item.onlyID);
  if (item.itemNum == 0) item.itemNum = 1;
  completeEntries(item.itemID, item.equipLevel, item.equipBaseEntrys, item.equipPinzhiEntrys, sheets);
}

void completeWorn(WornEquip& piece, const Config& sheets) {
  completeOnlyID(piece.onlyID);
  completeEntries(piece.equipID, piece.level, piece.equipBaseEntrys, piece.equipPinzhiEntrys, sheets);
}

std::shared_ptr<ItemInfo> makeItem(int itemID, int num, const Config& sheets) {
  auto item = std::make_shared<ItemInfo>(ItemInfo{.itemID = itemID, .itemNum = num});
  completeItem(*item, sheets);
  return item;
}

}  // namespace practice
