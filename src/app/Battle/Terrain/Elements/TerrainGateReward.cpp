/*
 * Starts the flight that fits the row's second type, then leaves through ClearTile. A value
 * outside the enum, such as 5, starts no flight here but still clears the tile.
 */
#include "app/Battle/Terrain/Elements/TerrainGateReward.h"

#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/UI/Flights.h"

namespace app {

namespace {

/// The second of the row's `types`.
enum class RewardKind { LifeBlessing = 2, ShieldBlessing = 3, Gold = 4 };

}  // namespace

void TerrainGateReward::custom() {
  const auto reward = RewardKind(conf().types.nth(2));
  if (reward == RewardKind::Gold) run_.flights->jinBi_fly(grid(), conf().linkIds.nth(1));
  if (reward == RewardKind::LifeBlessing || reward == RewardKind::ShieldBlessing)
    run_.flights->dropFlyAni({FlightKind::Item, icon(), screenPoint()});
  ClearTile();
}

}  // namespace app
