/*
 * Draws the days of a fund and marks the player's progress on them. addDay builds a cell and keeps
 * it in cells_; markDays goes over those cells, so it has to run after them with what progressOf
 * has read.
 */
#include "app/Dlgs/Mall/FundTrack.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/Rewards.h"

namespace app {

namespace {

// The two funds have separate row types with the same columns.
template <class DayRow>
std::vector<RewardItem> rewardsOf(const Row<DayRow>& day) {
  if (!day) return {};
  return Rewards()
      .gold(day->jinbi)
      .gems(day->baoshi)
      .item(day->items)
      .item(day->item1s)
      .shards(day->armPieces);
}

}  // namespace

FundProgress progressOf(Fund fund) {
  const TrackInfo& record = fund == Fund::Heroes ? playerdata.yongzheInfo : playerdata.jiazuInfo;
  return {playerdata.IsHasTheTequan(int(fund)), record.gradeRecode, record.capterRewards.get(1)};
}

void FundTrack::addDay(int day, Node& holder) {
  const auto rewards = fund_ == Fund::Heroes ? rewardsOf(config.find<YongZheTqRow>(day))
                                             : rewardsOf(config.find<JiaZuTqRow>(day));
  if (rewards.empty()) return;
  // Only the first of the day's rewards gets a cell.
  LevelAwardUnit& cell = holder.add<LevelAwardUnit>(rewards.front());
  cell.setMingZi(concat("第", day, "天"));
  cell.fitWidth(holder.size().x).center();
  cells_[day] = cell;
}

void FundTrack::markDays(const FundProgress& progress) const {
  if (!progress.isHeld) return;
  for (const auto& [day, cell] : cells_) {
    // With 3 claimed and 5 reached, days 1 to 3 are ticked, 4 and 5 are framed, and later ones
    // stay unmarked.
    if (day <= progress.claimed) {
      cell->setHasGet();
    } else if (day <= progress.reached) {
      cell->setCanGet();
    }
  }
}

}  // namespace app
