/*
 * Receives the messages about counters, energy and experience, and decides when each takes effect.
 * Counters that belong to a dig or a bloodline entry wait until a caller names their cell and
 * moment, while other counters go straight to the player's data. Entering a room empties the
 * queues, so that nothing left over can match a cell of the new room.
 */
#include "app/Battle/Hero/HeroCounters.h"

#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/SkGrid.h"

namespace app {

namespace {

constexpr int kCostChangingSkills[] = {302, 305};

/// Whether the cost of the cards depends on a run counter.
bool changesAllCosts(const RunCounter& counter) {
  // For this type the count is compared as a skill ID: 302 affects the costs, 303 does not.
  if (counter.type == RunCounterId::SkillUsed)
    return std::ranges::count(kCostChangingSkills, counter.count) > 0;
  return counter.type == RunCounterId::AttacksMade || counter.type == RunCounterId::FreeCards;
}

}  // namespace

HeroCounters::HeroCounters(RunParts& run) : RunPart(run, "heroCounters") {
  listen<RoomCounters>([this](const RoomCounters& push) { OnCmdNotityAdvRecords(push); });
  listen<EnergyChanged>([this](const EnergyChanged& push) { OnCmdAddSpResult(push); });
  listen<RunCounter>([this](const RunCounter& push) { OnCmdAdvCountInfo(push); });
  // Queued first and asked for at once. Experience from a card takes flight right away, while that
  // of another cell stays until its cell is asked for.
  listen<SkillExpGained>([this](const SkillExpGained& push) {
    addExpCount_.add(push);
    AddSkillExpXiaoguo(eExp_And_LevelUp::Profession_Skill, kHeroGrid);
  });
  listen<RoomStatisticsKept>([this](const RoomStatisticsKept& push) { countInfo_ = push; });
  listen<SpouseAffection>([this](const SpouseAffection& push) { spouseHaoganCache_.push_back(push); });
}

void HeroCounters::enterRoom() {
  dugSoilCount_.clear();
  addExpCount_.clear();
}

void HeroCounters::OnCmdNotityAdvRecords(const RoomCounters& push) {
  using enum eHP_When_Update;
  if (push.whenUpdate == HP_Update_Dig_Grid || push.whenUpdate == Hp_Update_XueMai_CiTiao)
    dugSoilCount_.add(push);
  else
    playerdata.apply(push);
}

// Until this call the player's data keeps the older counters. The result tells the caller whether
// there is a change to show.
bool HeroCounters::getDugSoilCount(int grid, eHP_When_Update when) {
  const auto held = dugSoilCount_.take(
      [&](const RoomCounters& push) { return push.toGrid == grid && push.whenUpdate == when; });
  if (held) playerdata.apply(*held);
  return held.has_value();
}

void HeroCounters::AddSkillExpXiaoguo(eExp_And_LevelUp when, int grid) {
  const bool forCards = when == eExp_And_LevelUp::Profession_Skill;
  const auto gain = addExpCount_.take([&](const SkillExpGained& push) {
    // A request for cell 7 at another moment takes only experience of cell 7. With
    // Profession_Skill it also takes a card's experience, whatever cell that names.
    return (forCards && push.whenUpdate == when) || push.toGrid == grid;
  });
  if (gain) run_.flights->flyExperience(*gain);
}

// Only chooses how a change is shown. What a skill spends or gains redraws the status and the
// cards at once; energy from a buff or a cell is handed to the flights together with its cell.
void HeroCounters::OnCmdAddSpResult(const EnergyChanged& push) {
  switch (push.whenUpdate) {
    case EnergyMoment::SpentBySkill:
    case EnergyMoment::GainedBySkill:
      run_.status->updateNengLiang();
      run_.skillBar->update_skcolor();
      break;
    case EnergyMoment::FromBuff:
    case EnergyMoment::FromCell:
      run_.flights->AddSkillDouXiaoguo(push.whenUpdate, push.toGrid);
      break;
    default:
      run_.flights->energyGranted();
  }
}

void HeroCounters::OnCmdAdvCountInfo(const RunCounter& push) {
  if (changesAllCosts(push)) run_.skillBar->update_skcolor();
  // A kill streak concerns a single card, so only that one is refreshed.
  if (push.type == RunCounterId::KillStreak) run_.skillBar->update_skid(SkillId::GrowingBolder);
}

}  // namespace app
