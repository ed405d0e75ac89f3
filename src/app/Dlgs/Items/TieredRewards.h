#pragma once
#include <vector>

#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/Rewards.h"

namespace app {

/// The two rewards of a level of the family road or the trial track: the first is free, the second needs a
/// privilege. They fill the holders "jiangli1" to "jiangli3"; "jinjie1" to "jinjie3" mark those of the
/// second.
class TieredRewards {
 public:
  template <class LevelRow>
  void place(Widget& view, const LevelRow& row) {
    Rewards rewards;
    rewards.gold(row.jinbi).gems(row.baoshi).item(row.items).item(row.item1s).shards(row.armPieces);
    firstRewards_ = rewards.list().size();
    rewards.gems(row.baoshi1).item(row.item2s).item(row.item3s).shards(row.armPiece1s);
    placeCells(view, rewards);
  }

  /// Ticks the cells that are claimed.
  void tick(int claimed);

 private:
  void placeCells(Widget& view, const Rewards& rewards);

  std::vector<Handle<LevelAwardUnit>> allUnits_;
  size_t firstRewards_ = 0;  ///< how many of the cells they are
};

}  // namespace app
