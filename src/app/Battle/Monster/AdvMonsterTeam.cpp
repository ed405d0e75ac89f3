/*
 * Keeps the map from grid to monster and brings locks, records and room in line whenever a monster
 * comes, moves or leaves. Pushes are routed by grid to the monster that stands there. Coming into
 * view runs through occupy and leaving through vacate, which hands the cell to a successor if
 * there is one. The map, the run's list of records and the board's nodes are separate, so some
 * questions are answered from the map and others from the records. The calls to the whole team go
 * over a copy of the map's monsters.
 */
#include "app/Battle/Monster/AdvMonsterTeam.h"

#include <algorithm>

#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Battle/Monster/Passives.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/MonInitBuffs.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/Guards.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/PlayerData.h"
#include "platform/base/Log.h"

namespace app {

namespace {

constexpr int kEmberEffect = 7105;

Monster* firstDying(const std::vector<Monster*>& monsters) {
  const auto found = std::ranges::find_if(monsters, &Monster::isDying);
  return found == monsters.end() ? nullptr : *found;
}

}  // namespace

AdvMonsterTeam::AdvMonsterTeam(RunParts& run) : RunPart(run, "team") {
  listen<MonsterHpChanged>([this](const MonsterHpChanged& push) {
    if (Monster* monster = getMonsterByIndex(push.monsterGrid)) return monster->vitals().UpdateMonHp(push);
    // No monster may stand on the cell at this moment, so the value is handed on instead of being
    // lost.
    run_.phasePushes->holdStrayHp(push);
  });
  listen<MonsterPendingState>([this](const MonsterPendingState& push) {
    if (Monster* monster = getMonsterByIndex(push.monsterGrid)) monster->setState(push.curState);
  });
  listen<BuffsAdded>([this](const BuffsAdded& push) {
    if (Monster* monster = getMonsterByIndex(push.targetGrid)) return monster->buffs().AddBuffToQueue(push);
    // Without a monster on the cell the buffs go to monInitBuffs; a push for an invalid grid is
    // dropped.
    if (isValidGrid(push.targetGrid)) run_.monInitBuffs->add(push);
  });
  listen<BuffsRemoved>([this](const BuffsRemoved& push) {
    if (Monster* monster = getMonsterByIndex(push.spellGrid)) monster->buffs().AddBuffToDelQueue(push);
  });
}

Monster* AdvMonsterTeam::addMonster(const std::shared_ptr<MonsterInfo>& info) {
  const int grid = info->gridNO;
  const auto row = config.find<MonsterRow>(info->monsterID);
  if (!row || !isValidGrid(grid)) {
    print(concat("Skipped monster ", info->monsterID, " on cell ", grid, ": no such row or cell"));
    return nullptr;
  }
  // The record's address decides, not the monster's ID: a new record of the same kind on the same
  // cell makes a new monster.
  if (Monster* present = getMonsterByIndex(grid); present && &present->getMonsterInfo() == info.get())
    return present;

  Monster& monster = run_.board->add<Monster>(run_, info, row);
  // Overwrites the entry of a displaced monster but leaves its node alone. When that one is
  // removed later, removeMonster sees that the cell is no longer its own and spares this entry.
  monsters_[grid] = monster;
  if (monster.initAdv())
    occupy(grid);
  else
    markBait(*info);
  return &monster;
}

void AdvMonsterTeam::removeMonster(Monster& monster) {
  const int grid = monster.grid();
  // When a successor stands on the cell already, its rank decides.
  const Monster* holder = getMonsterByIndex(grid);
  // Has to come before the erase, while a boss that leaves is still found as the holder of its
  // cell.
  if (run_.isBossRoom() && holder && holder->IsBoss()) killAllBut(*holder);
  if (holder == &monster) monsters_.erase(grid);
  // Comes after the erase, so that vacate can find only a successor here. It would otherwise meet
  // the leaving monster itself and could lay its locks again.
  vacate(grid);

  // Compared by address, so a successor's record with the same grid stays.
  std::erase_if(playerdata.pveMapInfo.monsters,
                [&](const auto& info) { return info.get() == &monster.getMonsterInfo(); });
  // Comes last, so the room reacts to a team and records that no longer contain the monster.
  run_.room->monsterLeft();
}

void AdvMonsterTeam::updateMonsterGrid(Monster& monster, int grid) {
  const int from = monster.grid();
  run_.guards->removeLockNow(from);
  if (getMonsterByIndex(from) == &monster) monsters_.erase(from);
  vacate(from);

  // The old cell is freed before the record changes. For a move from 12 to 13, the locks and entry
  // of 12 go first, then record and map get 13, and 13 is occupied only if the monster is in view.
  monster.getMonsterInfo().gridNO = grid;
  monsters_[grid] = monster;
  if (monster.initAdv()) occupy(grid);
}

Monster* AdvMonsterTeam::getMonsterByIndex(int grid) const {
  const auto found = monsters_.find(grid);
  return found == monsters_.end() ? nullptr : found->second.get();
}

std::vector<Monster*> AdvMonsterTeam::monsters() const {
  std::vector<Monster*> all;
  // Entries with an empty handle are left out, so callers need no null check. As the list is not
  // the map, monsters may leave the team while a caller goes through it.
  for (const auto& [grid, monster] : monsters_)
    if (monster) all.push_back(monster.get());
  return all;
}

std::vector<Monster*> AdvMonsterTeam::getMonsters() const {
  std::vector<Monster*> shown = monsters();
  std::erase_if(shown, std::not_fn(&Monster::IsShow));
  return shown;
}

/// One death may cause others, so the team is searched again after each.
Task AdvMonsterTeam::finishDeaths() {
  // playActionDead joins a death that is already under way instead of starting a second one. A
  // wait that yields false ends the search.
  while (Monster* dying = firstDying(monsters()))
    if (!co_await dying->combat().playActionDead()) break;
}

bool AdvMonsterTeam::IsEmpty() const {
  // Also true for a team without monsters; those on the board that are no longer alive do not
  // count.
  return std::ranges::none_of(monsters(), &Monster::IsAlive);
}

bool AdvMonsterTeam::IsEmptyBattleMonster() const {
  return getMonsters().empty();
}

bool AdvMonsterTeam::IsEmptyByGridNo(int grid) const {
  // Asks the run's records, not the map, so a record counts even if no monster was put on the
  // board for it.
  return std::ranges::none_of(playerdata.pveMapInfo.monsters,
                              [grid](const auto& info) { return info->gridNO == grid; });
}

bool AdvMonsterTeam::IsMomstersIdleState() const {
  // Relies on the order of MonsterState: each value up to Hidden counts as idle. True when there
  // are no records.
  return std::ranges::all_of(playerdata.pveMapInfo.monsters,
                             [](const auto& info) { return info->curState <= MonsterState::Hidden; });
}

bool AdvMonsterTeam::IsWaitMonsterStep(int grid) const {
  // Digging cell 7 with no record on it still gives true if a monster is shown elsewhere or some
  // record is past Hidden.
  return !IsEmptyByGridNo(grid) || !IsEmptyBattleMonster() || !IsMomstersIdleState();
}

void AdvMonsterTeam::checkAllMonsterBuff(eBuff_How_Add when, std::optional<int> spellGrid) {
  for (Monster* monster : monsters())
    monster->buffs().CheckBuffByType(when, spellGrid.value_or(monster->grid()));
}

void AdvMonsterTeam::CheckRemoveBuffByType(eBuff_How_End when) {
  for (Monster* monster : monsters()) monster->buffs().checkRemoveBuff(when);
}

void AdvMonsterTeam::checkAllMonsterHpBySkill() {
  for (Monster* monster : monsters())
    monster->vitals().checkHpByWhenType(eHP_When_Update::HP_Update_Monster_Skill_End);
}

void AdvMonsterTeam::checkAllMonsterPassiveSkill(Passive_Skill_Type trigger) {
  for (Monster* monster : monsters()) CheckPassiveSkill(*monster, trigger);
}

void AdvMonsterTeam::checkAllMonsterKeZhiBySkill(const SkillRow* skill) {
  // Also those that are still hidden: they may come into view while the card is chosen, or afterwards.
  for (Monster* monster : monsters()) monster->head().updateKeZhiDun(skill);
}

void AdvMonsterTeam::checkAllMonsterBuffGridTp() {
  // Hit points come first; then the buffs of both moments are added before those of either are
  // taken away.
  for (Monster* monster : monsters())
    monster->vitals().checkHpByWhenType(eHP_When_Update::HP_Update_Dig_Grid);
  checkAllMonsterBuff(eBuff_How_Add::Grid_Change_Added);
  checkAllMonsterBuff(eBuff_How_Add::Monster_Num_Change_Added);
  CheckRemoveBuffByType(eBuff_How_End::DIG_GRID_END);
  CheckRemoveBuffByType(eBuff_How_End::MONSTER_NUM_CHANGE_END);
}

void AdvMonsterTeam::addContinueBuffToMonster(const std::vector<AimedBuff>& buffs) {
  for (const auto& [toGrid, buff] : buffs) {
    Monster* monster = getMonsterByIndex(toGrid);
    if (!monster) continue;
    if (buff.buffId == BuffId::Embers) monster->popups().addEffectOnMonster(kEmberEffect);
    monster->buffs().updateBuffShow(buff);
  }
}

/// A monster has come to stand in view on the cell.
void AdvMonsterTeam::occupy(int grid) {
  TerrainCell& cell = *run_.terrain->cell(grid);
  cell.setElements(false);
  if (TerrainTile* top = cell.top()) top->removeLockNow();
  run_.guards->addLock(grid);
}

/// A monster has left the cell. A successor keeps the walls locked that it guards itself.
void AdvMonsterTeam::vacate(int grid) {
  // Locks and warnings of the cell are cleared in full, and a successor then lays its own through
  // occupy. Otherwise the elements are switched on, unless soil lies on top.
  run_.guards->removeLock(grid);
  run_.guards->clearWarnings(grid);
  const Monster* successor = getMonsterByIndex(grid);
  if (successor && successor->IsTouch()) return occupy(grid);
  TerrainCell& cell = *run_.terrain->cell(grid);
  cell.setElements(!cell.isSoilOnTopTile());
}

void AdvMonsterTeam::killAllBut(const Monster& boss) {
  // The deaths are not awaited, so they run side by side while the caller goes on removing its own
  // monster.
  for (Monster* monster : monsters())
    if (monster != &boss) monster->combat().playActionDead();
}

/// Of a hidden monster, `eatItemId` names the skill whose bait it has eaten.
void AdvMonsterTeam::markBait(const MonsterInfo& info) {
  // An ID of 0 or less, an unknown skill and a skill without this effect all leave the wall
  // unmarked.
  const auto bait = info.eatItemId > 0 ? config.find<SkillRow>(info.eatItemId) : nullptr;
  if (bait && bait->effectid3T) run_.boardEdits->addJuduFlagSoil(bait->effectid3T.id, info.gridNO);
}

}  // namespace app
