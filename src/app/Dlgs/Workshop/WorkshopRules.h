#pragma once
#include <cstdint>
#include <vector>

#include "app/Common/Config/Cells.h"
#include "app/Data/BagData.h"

// What the workshop shows before it asks the server: candidates and previews.

namespace app {

/// What feeding experience to a piece would bring.
struct EnhancePreview {
  int levels = 0;       ///< gained
  int64_t carried = 0;  ///< experience towards the level after those
  /// The bar stands at `barExp` of `barLength`. After an exact fit, and at the cap, it is still that of the
  /// last level passed. A level that the sheet lacks has no length.
  int64_t barExp = 0;
  int barLength = 0;
  int64_t gold = 0;

  double percent() const { return barLength > 0 ? 100.0 * double(barExp) / barLength : 0; }
  bool operator==(const EnhancePreview&) const = default;
};

/// 0 for what is no equipment.
int levelCap(const ItemInfo& piece);
EnhancePreview previewEnhance(const ItemInfo& piece, int64_t fedExp);
/// The experience that the preview lacks to gain one more level.
int64_t missingExp(const ItemInfo& piece, const EnhancePreview& preview);
/// The piece with its entries as they are so many levels higher.
ItemInfo raisedBy(ItemInfo piece, int levels);
/// How many of the three forge dots are lit. A round of them that is just completed stays lit.
int forgeDots(int level, int levelsGained);

/// What the warehouse can feed to a piece, the cheapest first: iron, then equipment. Nothing at the cap.
BagData::Items enhanceMaterials(const ItemInfo& piece);

inline constexpr int kTopMergeTier = 3;
/// The highest tier of equipment that a player who has reached this gate can merge; 0 for none.
int mergeTier(int toMapID);
/// The current hero's pieces, then those of the warehouse: all up to a tier, or, once a piece is chosen,
/// those that merge with it.
BagData::Items mergeCandidates(int tier, const Row<EquipmentRow>& chosen);

}  // namespace app
