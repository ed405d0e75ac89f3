/*
 * Moves a goal on by a deed, and restates an account's past progress as deeds when its player
 * enters.
 */
#include "practice/Deeds.h"

#include <algorithm>

#include "app/Common/Config/MapTables.h"
#include "practice/Server.h"
#include "practice/run/rules/Modes.h"

namespace practice {

int Goal::after(const Deed& deed, int progress) const {
  if (deed.kind != kind || (of && deed.of != *of)) return progress;
  // Relies on the enum's order: from FamilyLevel on, progress 5 and amount 3 give 5, before it 8.
  return kind >= Deed::FamilyLevel ? std::max(progress, deed.amount) : progress + deed.amount;
}

std::vector<Deed> deedsOnEntering(const Player& player) {
  const Account& account = *player.account;
  std::vector<Deed> deeds{{Deed::LogIn},
                          {Deed::FamilyLevel, account.role.basicInfo.level},
                          {Deed::FurthestGate, account.map.toMapID - 1}};
  // With toMapID 4, gates 1 to 3 count as cleared.
  for (int gate = 1; gate < account.map.toMapID; ++gate)
    deeds.push_back({.kind = Deed::ClearGate, .of = gate});
  deeds.push_back({Deed::TowerFloor, run::clearedFloors(account.map.pataGateInfo, player.sheets())});
  return deeds;
}

}  // namespace practice
