#pragma once
#include "app/Battle/Terrain/Elements/ClearReward.h"

namespace app {

/// The reward of a cleared room: a blessing, gold, gems, equipment or a card.
class TerrainGateReward : public ClearReward {
 public:
  using ClearReward::ClearReward;

  void addCurEffect() override { appear({}); }
  void custom() override;
  void ClearTile() override { playAndLeave(clip(4)); }
};

}  // namespace app
