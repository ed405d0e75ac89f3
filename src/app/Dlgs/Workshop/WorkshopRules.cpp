/*
 * Works out what the workshop previews: levels and gold for fed experience, grown entries, forge
 * dots, and the lists of materials and merge candidates. The functions keep no state of their own
 * and read the config tables, the bag and the current hero. `missingExp` needs the preview that
 * `previewEnhance` made for the same piece.
 */
#include "app/Dlgs/Workshop/WorkshopRules.h"

#include <algorithm>
#include <tuple>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroDataMgr.h"

namespace app {

namespace {

constexpr int kMostLevelsAtOnce = 100;
constexpr int kDots = 3;

int expToLeave(int level) {
  const auto row = config.find<EquipExpRow>(level);
  return row ? int(row->jingyan) : 0;
}

// Tuples compare from left to right and false sorts before true: what has no equipment row comes
// first, by item id, then equipment by quality, level and position.
auto feedingOrder(const std::shared_ptr<ItemInfo>& material) {
  const auto equipment = config.find<EquipmentRow>(material->itemID);
  if (!equipment) return std::tuple(false, material->itemID, 0, 0);
  return std::tuple(true, int(equipment->quality), material->equipLevel, int(equipment->position));
}

}  // namespace

int levelCap(const ItemInfo& piece) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  return equipment ? int(equipment->jieceng) : 0;
}

// Spends the experience level by level. If levels 1 and 2 take 100 and 150, a level 1 piece with
// 30 that is fed 120 gains one level and shows 50 of 150. Fed 70, it fits exactly and shows 100 of
// 100. At the cap the loop never runs, and the bar stays 0 of 0.
EnhancePreview previewEnhance(const ItemInfo& piece, int64_t fedExp) {
  EnhancePreview preview{.carried = piece.curExp + fedExp};
  const int room = std::min(levelCap(piece) - piece.equipLevel, kMostLevelsAtOnce);
  while (preview.levels < room) {
    const int level = piece.equipLevel + preview.levels;
    preview.barExp = preview.carried;
    preview.barLength = expToLeave(level);
    if (preview.barLength <= 0 || preview.carried < preview.barLength) break;
    preview.carried -= preview.barLength;
    // The positive length above proves that this level has a row, so the lookup needs no test.
    preview.gold += config.find<EquipExpRow>(level)->jinbi;
    ++preview.levels;
    if (preview.carried == 0) break;
    preview.barExp = preview.carried;
  }
  return preview;
}

// With 50 carried towards a level of 150 this is 100. Where the sheet has no such level it is 0 or
// less.
int64_t missingExp(const ItemInfo& piece, const EnhancePreview& preview) {
  return expToLeave(piece.equipLevel + preview.levels) - preview.carried;
}

ItemInfo raisedBy(ItemInfo piece, int levels) {
  for (EquipEntry& entry : piece.equipBaseEntrys)
    if (const auto row = config.find<MagicAttrRow>(entry.entryID))
      entry.attriVal += int(double(row->zengliang) * levels);
  for (EquipEntry& entry : piece.equipPinzhiEntrys) {
    const auto row = config.find<MagicAttrRow>(entry.entryID);
    double growth = 0;
    // Each level adds its own value, read from the old level upwards, so `equipLevel` may only be
    // raised afterwards. The sum is truncated once, not at each step.
    for (int step = 0; row && step < levels; ++step)
      growth += double(row->addMofaVals.nth(piece.equipLevel + step));
    entry.attriVal += int(growth);
  }
  piece.equipLevel += levels;
  return piece;
}

// Level 1 with no gain lights 0 dots. With 3 levels gained the remainder is 0 again, but the round
// was just completed, so all 3 are lit.
int forgeDots(int level, int levelsGained) {
  const int lit = (level + levelsGained - 1) % kDots;
  return lit == 0 && levelsGained > 0 ? kDots : lit;
}

BagData::Items enhanceMaterials(const ItemInfo& piece) {
  if (piece.equipLevel >= levelCap(piece)) return {};
  BagData::Items materials = bagdata.getAllMatCanQianghua(piece);
  std::ranges::stable_sort(materials, {}, feedingOrder);
  return materials;
}

int mergeTier(int toMapID) {
  int reached = 0;
  // The gate must lie beyond the row's map: with maps 10, 20 and 30, gate 20 gives tier 1.
  for (int tier = 1; tier <= kTopMergeTier; ++tier)
    if (const auto row = config.find<HechengRow>(tier); row && toMapID > row->mapID) reached = tier;
  return reached;
}

// Once a piece is chosen, its row decides and `tier` is ignored. Without a current hero the list
// is the bag's alone.
BagData::Items mergeCandidates(int tier, const Row<EquipmentRow>& chosen) {
  BagData::Items pieces =
      chosen ? bagdata.getTiaojianEquipGridCanHecheng(*chosen) : bagdata.getAllEquipGridCanHecheng(tier);
  const auto hero = herodatamgr.currentHero();
  if (hero && chosen) hero->getTiaojianEquipsCanHecheng(pieces, *chosen);
  if (hero && !chosen) hero->getAllEquipsCanHecheng(pieces, tier);
  return pieces;
}

}  // namespace app
