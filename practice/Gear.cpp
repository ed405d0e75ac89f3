/*
 * Builds the attributes of equipment from the sheets, turns a piece from its warehouse form into
 * its worn form and back, and tells what a hero may wear. New things pass through makeItem, and
 * things that already exist pass through completeItem or completeWorn; these give an id first and
 * then fill in level and attributes. makeEntry and entryGrowth hold the arithmetic of an
 * attribute. The id counter is the one state kept here, and it is shared by the whole process.
 */
#include "practice/Gear.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroRecord.h"

namespace practice {

namespace {

/// Good pieces give more of the same: so many percent for each quality above white.
constexpr int kPercentByQuality = 25;
constexpr int kFirstArmourKind = 11;

/// Levels count from 1. A piece has the attribute of its kind, and one more for each quality above white.
void completeEquipment(int equipID, int& level, std::vector<EquipEntry>& base,
                       std::vector<EquipEntry>& quality, const Config& sheets) {
  const auto row = sheets.find<EquipmentRow>(equipID);
  if (!row) return;
  level = std::max(level, 1);
  // Attributes that are already there stay, so completing a piece twice changes nothing.
  if (!base.empty()) return;
  for (const auto& id : row->baseAttrs) base.push_back(makeEntry(id, *row, level, sheets));
  // A piece of quality 3 takes places 1 and 2, or fewer if the row lists fewer.
  for (int place = 1; place < row->quality && place <= row->pinzhiAttrs.size(); ++place)
    quality.push_back(makeEntry(row->pinzhiAttrs.nth(place), *row, level, sheets));
}

template <class To, class From>
std::shared_ptr<To> copyPiece(To to, const From& from) {
  to.onlyID = from.onlyID;
  to.curExp = from.curExp;
  to.isBind = from.isBind;
  to.isNew = 1;
  to.equipBaseEntrys = from.equipBaseEntrys;
  to.equipPinzhiEntrys = from.equipPinzhiEntrys;
  return std::make_shared<To>(std::move(to));
}

}  // namespace

EquipEntry makeEntry(int entryID, const EquipmentRow& piece, int level, const Config& sheets) {
  const auto row = sheets.find<MagicAttrRow>(entryID);
  if (!row) return {entryID, 1};
  // Points grow with the tier as the power of a piece does; a percentage keeps its worth by itself.
  const int tier = row->isPer == 1 ? 1 : int(piece.cengji1);
  // A value of 10 at tier 2 and quality 3 gives 2 * 10 * 150 / 100 = 30, before the growth of its
  // levels.
  const double found = tier * row->values.nth(1) * (100 + kPercentByQuality * (piece.quality - 1)) / 100;
  return {entryID, int(found) + entryGrowth(entryID, 1, level, sheets)};
}

int entryGrowth(int entryID, int fromLevel, int toLevel, const Config& sheets) {
  const auto row = sheets.find<MagicAttrRow>(entryID);
  // The steps start at fromLevel and stop before toLevel, so 1 to 4 adds the steps of levels 1, 2
  // and 3. The fraction is dropped once, at the end.
  double growth = 0;
  // A base attribute has the first of the two columns, a quality attribute the second.
  for (int level = fromLevel; row && level < toLevel; ++level)
    growth += double(row->zengliang) + double(row->addMofaVals.nth(level));
  return int(growth);
}

std::shared_ptr<ItemInfo> asStack(const WornEquip& piece) {
  return copyPiece(ItemInfo{.itemID = piece.equipID, .itemNum = 1, .equipLevel = piece.level}, piece);
}

std::shared_ptr<WornEquip> asWorn(const ItemInfo& piece) {
  return copyPiece(WornEquip{.equipID = piece.itemID, .level = piece.equipLevel}, piece);
}

bool mayWear(const HeroInfo& hero, const EquipmentRow& piece, const Config& sheets) {
  const auto arm = sheets.find<ArmRow>(hero.heroArm);
  // Position2 of 0 means that the piece has no kind to restrict.
  if (!arm || piece.position2 == 0) return true;
  if (piece.position == kWeaponSlot) return arm->wuqiTypes.contains(piece.position2);
  // Kinds below 11 suit everybody; from 11 on it must be the armour of his profession.
  return piece.position2 < kFirstArmourKind || piece.position2 == arm->fangju;
}

std::shared_ptr<WornEquip> wornIn(int slot, const std::vector<std::shared_ptr<WornEquip>>& equips,
                                  const Config& sheets) {
  for (const auto& piece : equips)
    if (const auto row = sheets.find<EquipmentRow>(piece->equipID); row && row->position == slot)
      return piece;
  return nullptr;
}

void completeOnlyID(uint32_t& onlyID) {
  static uint32_t last = 500000;
  // The first id given is 500001. An id that is already set stays.
  if (onlyID == 0) onlyID = ++last;
}

void completeItem(ItemInfo& item, const Config& sheets) {
  completeOnlyID(item.onlyID);
  if (item.itemNum == 0) item.itemNum = 1;
  completeEquipment(item.itemID, item.equipLevel, item.equipBaseEntrys, item.equipPinzhiEntrys, sheets);
}

void completeWorn(WornEquip& piece, const Config& sheets) {
  completeOnlyID(piece.onlyID);
  piece.isNew = 1;
  completeEquipment(piece.equipID, piece.level, piece.equipBaseEntrys, piece.equipPinzhiEntrys, sheets);
}

std::shared_ptr<ItemInfo> makeItem(int itemID, int num, const Config& sheets) {
  auto item = std::make_shared<ItemInfo>(ItemInfo{.itemID = itemID, .itemNum = num});
  completeItem(*item, sheets);
  return item;
}

}  // namespace practice
