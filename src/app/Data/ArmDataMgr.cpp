/*
 * Keeps the account's professions by id as shared objects, filled by the full list and updated by
 * pushes. Lookups hand out the stored objects themselves, so whoever holds one sees the record
 * that a later ProfessionChanged puts into it.
 */
#include "app/Data/ArmDataMgr.h"

namespace app {

ArmDataMgr armdatamgr;

namespace {

/// Professions that only one sex may take up.
constexpr struct {
  int armID;
  int gende;
} kOnlyFor[] = {{11, 1}, {12, 2}};

// A profession without a rule is open to both: 11 passes for 1 alone, 12 for 2 alone, 13 for
// either.
bool mayTakeUp(int armID, int gende) {
  for (const auto& rule : kOnlyFor)
    if (rule.armID == armID) return rule.gende == gende;
  return true;
}

}  // namespace

// An id added again gets a new ArmData, and pointers fetched earlier keep the former one.
void ArmDataMgr::addArmData(int id, std::shared_ptr<ArmInfo> base) {
  arms_[id] = std::make_shared<ArmData>(std::move(base));
}

std::vector<std::shared_ptr<ArmData>> ArmDataMgr::getAllArms() const {
  std::vector<std::shared_ptr<ArmData>> list;
  for (const auto& [id, arm] : arms_) list.push_back(arm);
  return list;
}

std::vector<std::shared_ptr<ArmData>> ArmDataMgr::getUnlockArms(int gende) const {
  std::vector<std::shared_ptr<ArmData>> list;
  for (const auto& [id, arm] : arms_)
    if (arm->base->armStar > 0 && mayTakeUp(arm->base->armID, gende)) list.push_back(arm);
  return list;
}

std::shared_ptr<ArmData> ArmDataMgr::getArmByID(int id) const {
  const auto arm = arms_.find(id);
  return arm == arms_.end() ? nullptr : arm->second;
}

void ArmDataMgr::apply(const ProfessionList& reply) {
  for (const auto& [id, arm] : reply.arms) addArmData(id, arm);
  hun = reply.hun;
  armEquips = reply.armEquips;
}

// A push for an id that is not in the map is dropped.
void ArmDataMgr::apply(const ProfessionChanged& push) {
  if (const auto arm = getArmByID(push.info->armID)) arm->base = push.info;
}

void ArmDataMgr::apply(const ProfessionEquips& push) {
  armEquips = push.armEquips;
}

}  // namespace app
