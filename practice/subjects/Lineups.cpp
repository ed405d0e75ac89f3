/*
 * Keeps which hall heroes stand in the defending and the other line-up, and which formation each
 * of them uses. A line-up maps slots to hero ids, with 0 for a free slot, and one request either
 * clears it or toggles a single hero. Formations are levelled up for items and gold, and can be
 * chosen from level 1 on. Line-up changes are sent before the reply to the request.
 */
#include <algorithm>

#include "app/Common/Config/SkillTables.h"
#include "practice/Elders.h"
#include "practice/Goods.h"
#include "practice/Results.h"
#include "practice/Server.h"

// The two line-ups of the arena, and their formations.
namespace practice {

namespace {

constexpr int kFirstFormation = 1;

/// Every family has the first formation, and uses it until it chooses another.
void complete(Account& account, const Config&) {
  // Only raises values, so a higher level or another choice from the file survives.
  if (ZhenxingInfo* first = account.formation(kFirstFormation)) first->lev = std::max(first->lev, 1);
  ArenaInfo& arena = account.hall.vahallaInfo;
  arena.zhenxing = std::max(arena.zhenxing, kFirstFormation);
  arena.zhenxing2 = std::max(arena.zhenxing2, kFirstFormation);
}

/// A hero who stands in the line-up leaves it; another takes its first free slot.
EditLineupResult edit(OrderedMap<int, uint32_t>& group, uint32_t onlyID, const Account& account) {
  using enum LineupOutcome;
  // Id 0 stands for no hero and empties the whole line-up. It has to be handled first, since the
  // search below would take a free slot for a match.
  if (onlyID == 0) {
    for (auto& [slot, standing] : group) standing = 0;
    return {AllTakenOut};
  }
  if (!findHallHero(account, onlyID)) return {Unchanged};
  for (auto& [slot, standing] : group) {
    if (standing != onlyID) continue;
    standing = 0;
    return {TakenOut, slot, onlyID};
  }
  // Counts up from slot 1 to the first number the map lacks. Testing contains first keeps
  // group[slot] from adding slots. With 7, 0, 9 in slots 1 to 3, hero 5 goes into slot 2; a full
  // line-up ends in Unchanged.
  for (int slot = 1; group.contains(slot); ++slot) {
    if (group[slot] != 0) continue;
    group[slot] = onlyID;
    return {PutIn, slot, onlyID};
  }
  return {Unchanged};
}

void onEditLineup(Player& player, const EditLineup& request) {
  HallRecord& hall = player.account->hall;
  const EditLineupResult reply =
      edit(request.kind == LineupKind::Defence ? hall.valhallaGroup : hall.valhallaOwnGroup, request.onlyID,
           *player.account);
  // A refused edit changed nothing, so only the reply goes out.
  if (reply.result != LineupOutcome::Unchanged) tellLineups(player);
  player.tell(reply);
}

void onLevelUpFormation(Player& player, const LevelUpFormation& request) {
  const auto row = player.sheets().find<ZhenXingRow>(request.zhenXingID);
  ZhenxingInfo* formation = player.account->formation(request.zhenXingID);
  if (!row || !formation || formation->lev >= row->levelmax)
    return player.tell(LevelUpFormationResult{kRefused});
  // Costs are read at the level to be reached: going from 2 to 3 uses entry 3 of both lists. A
  // formation at level 0 can't be chosen yet, so its first level-up also unlocks it.
  const int next = formation->lev + 1;
  // The level rises only after the payment has succeeded.
  if (!pay(player, {item(row->itemID, row->cailiaos.nth(next)), gold(row->jinbis.nth(next))}))
    return player.tell(LevelUpFormationResult{kRefused});
  formation->lev = next;
  player.tell(FormationChanged{*formation});
  player.tell(LevelUpFormationResult{0});
}

/// The reply has no code: a locked formation leaves the choice as it was.
void onChooseFormation(Player& player, const ChooseFormation& request) {
  const ZhenxingInfo* formation = player.account->formation(request.zhenXingID);
  if (formation && formation->lev > 0) {
    ArenaInfo& arena = player.account->hall.vahallaInfo;
    (request.kind == LineupKind::Defence ? arena.zhenxing : arena.zhenxing2) = formation->id;
    tellLineups(player);
  }
  player.tell(ChooseFormationResult{});
}

std::string setFormationLevel(Player& player, Words& words) {
  ZhenxingInfo* formation = player.account->formation(number(words, kFirstFormation));
  if (!formation) return "there is no such formation";
  // Ignores cost and the table's highest level. Level 0 locks the formation against being chosen;
  // without numbers, the first formation gets level 1.
  formation->lev = std::max(0, number(words, 1));
  player.tell(FormationChanged{*formation});
  return {};
}

const Registration subject({
    .name = "line-ups",
    .rank = 65,  // after the hall, which completes the formations
    .complete = complete,
    .answers = {answer(onEditLineup), answer(onLevelUpFormation), answer(onChooseFormation)},
    .orders = {{"formation 3 10", "a formation has this level", toPlayer(setFormationLevel)}},
});

}  // namespace

}  // namespace practice
