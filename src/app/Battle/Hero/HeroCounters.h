#pragma once
#include <optional>
#include <vector>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Run.h"
#include "app/Network/messages/Spouse.h"

namespace app {

/// Keeps the run's statistics up to date: combat counters, energy and run counters. Counters of a later
/// moment and gained experience are held until they are asked for, or until the next room is entered.
class HeroCounters : public RunPart {
 public:
  explicit HeroCounters(RunParts& run);

  /// Applies the oldest counters held for a cell and moment. False when there are none.
  bool getDugSoilCount(int grid, eHP_When_Update when);
  /// Flies the oldest experience held for the cell, if any. `Profession_Skill` also takes that of a card.
  void AddSkillExpXiaoguo(eExp_And_LevelUp when, int grid);
  /// Drops what is held; the map calls it before it builds a room.
  void enterRoom();

  // Kept for the whole run, but shown by nothing.
  const std::optional<RoomStatisticsKept>& countInfo() const { return countInfo_; }
  const std::vector<SpouseAffection>& spouseHaoganCache() const { return spouseHaoganCache_; }

 private:
  void OnCmdNotityAdvRecords(const RoomCounters& push);
  void OnCmdAddSpResult(const EnergyChanged& push);
  void OnCmdAdvCountInfo(const RunCounter& push);

  Held<RoomCounters> dugSoilCount_;
  Held<SkillExpGained> addExpCount_;
  std::optional<RoomStatisticsKept> countInfo_;
  std::vector<SpouseAffection> spouseHaoganCache_;
};

}  // namespace app
