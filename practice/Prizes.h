#pragma once
#include <vector>

#include "app/Common/Config/Cells.h"
#include "practice/Goods.h"

namespace practice {

/// What a claim gives, as its reply lists it. What a sheet's row leaves empty is skipped:
///
///   const Prizes prizes = Prizes().gold(row.jinbi).item(row.items);
///   if (!give(player, prizes)) return ClaimOutcome::NoRoom;
class Prizes {
 public:
  Prizes& gold(int num);
  Prizes& gems(int num);
  Prizes& item(const Reward& cell);
  Prizes& shards(const Reward& cell);
  Prizes& add(const RewardItem& reward);

  /// One of the two rewards of a level of the family road or the trial track.
  template <class LevelRow>
  Prizes& ofLevel(const LevelRow& row, bool second) {
    if (second) return gems(row.baoshi1).item(row.item2s).item(row.item3s).shards(row.armPiece1s);
    return gold(row.jinbi).gems(row.baoshi).item(row.items).item(row.item1s).shards(row.armPieces);
  }

  const std::vector<RewardItem>& list() const { return list_; }
  Goods goods() const;

 private:
  std::vector<RewardItem> list_;
};

/// Grants all of the prizes, or nothing if the warehouse has no room.
[[nodiscard]] bool give(Player& player, const Prizes& prizes);
/// For a reply without a code for "full": what finds no room in the warehouse comes by mail.
void giveOrMail(Player& player, const Prizes& prizes);

/// An event: `giveOrMail` has left these over.
struct PrizesLeftOver {
  std::vector<RewardItem> list;
};

}  // namespace practice
