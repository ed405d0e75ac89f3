#include <algorithm>

#include "app/Common/Config/MapTables.h"
#include "practice/Events.h"
#include "practice/Server.h"
#include "practice/run/rules/Route.h"

// The records of the temple and the tower between runs. Their runs are in run/rules/Modes.cpp.
namespace practice {

namespace {

constexpr int kTempleTries = 3;
constexpr int kTempleDeck[] = {301, 302, 305, 307, 309, 313, 317, 321, 353};

/// An account whose file says nothing of the temple gets its deck and a day's tries.
void complete(Account& account, const Config&) {
  ShendianGateInfo& temple = account.map.shendianGateInfo;
  if (!temple.shendianSkill.empty()) return;
  temple.gateRecode = kTempleTries;
  for (const int skill : kTempleDeck)
    temple.shendianSkill.push_back(
        std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = skill, .skillLev = 1}));
}

void setTries(Player& player, int tries) {
  player.account->map.shendianGateInfo.gateRecode = tries;
  player.tell(TempleRecordChanged{player.account->map.shendianGateInfo});
}

void onDayPassed(Player& player, const DayPassed&) {
  setTries(player, kTempleTries);
}

std::string giveTries(Player& player, Words& words) {
  setTries(player, std::max(0, number(words, kTempleTries)));
  return {};
}

std::string clearFloors(Player& player, Words& words) {
  const int cleared = std::max(0, number(words, 0));
  PataGateInfo& tower = player.account->map.pataGateInfo;
  tower.capterRewards.clear();
  for (const MapRow& gate : player.sheets().rows<MapRow>()) {
    if (run::modeOf(gate) != RunMode::Tower || cleared < gate.cengshu1) continue;
    tower.curGate = gate.ID;
    tower.gateRecode = std::min<int>(cleared - gate.cengshu1, gate.cengshu);
    for (int floor = 1; floor <= tower.gateRecode; ++floor)
      if (player.sheets().find<LayerRow>(gate.cengIDs.nth(floor))->jilu == 1)
        tower.capterRewards.push_back(gate.cengshu1 + floor);
  }
  player.tell(TowerRecordChanged{tower});
  return "the tower has " + std::to_string(tower.capterRewards.size()) + " checkpoints";
}

const Registration subject({
    .name = "side modes",
    .rank = 35,  // before the run, which fills the temple's deck up with empty places
    .complete = complete,
    .hears = {hear(onDayPassed)},
    .orders = {{"temple 2", "so many tries are left in the trial temple", toPlayer(giveTries)},
               {"tower 17", "so many floors of the tower are cleared", toPlayer(clearFloors)}},
});

}  // namespace

}  // namespace practice
