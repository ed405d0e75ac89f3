#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/Lists.h"
#include "practice/Goods.h"
#include "practice/Server.h"
#include "practice/run/rules/Modes.h"
#include "practice/run/rules/Route.h"

// Orders that put an account anywhere in the game: the furthest gate, which opens the features, and the
// tutorial.
namespace practice {

namespace {

/// The gates before it count as cleared; chests that were opened stay open. The family rises to the level
/// that the gate asks for.
std::string jumpToGate(Player& player, Words& words) {
  const int gate = number(words, 1);
  const auto row = player.sheets().find<MapRow>(gate);
  if (!row || run::modeOf(*row) != RunMode::Gate) return "that is no gate of a chapter";
  const RoleBasicInfo& family = player.account->role.basicInfo;
  while (family.level < row->kaiqi)
    grant(player, {familyExp(player.sheets().find<MainRow>(family.level)->mainexp)});
  CurrentMap& map = player.account->map;
  OrderedMap<int, int> chests;
  for (int cleared = 1; cleared < gate; ++cleared) chests[cleared] = map.capterRewards.get(cleared);
  map.toMapID = gate;
  map.capterRewards = std::move(chests);
  run::listOpenLessons(map, player.sheets());
  player.tell(MazeProgress{map.toMapID, map.capterRewards});
  player.tell(TrainRecordChanged{map.tiaozhanGateInfo});
  return "the furthest gate is " + row->name;
}

/// No push carries the flags.
std::string setTutorial(Player& player, Words& words) {
  RoleRecord& role = player.account->role;
  std::ranges::fill(role.yindaoFlags, 1);
  for (int step; words >> step;)
    if (step <= std::ssize(role.yindaoFlags)) setEntry(role.yindaoFlags, step, 0);
  return std::to_string(std::ranges::count(role.yindaoFlags, 0)) + " steps are pending from the next login";
}

const Registration subject({
    .name = "progress",
    .orders = {{"progress 12", "the player has come as far as this gate", toPlayer(jumpToGate)},
               {"tutorial 12 13", "from the next login the tutorial is done, but for these steps",
                toPlayer(setTutorial)}},
});

}  // namespace

}  // namespace practice
