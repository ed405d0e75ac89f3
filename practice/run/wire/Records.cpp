/*
 * Translates between the live model of a run and the shapes that messages and the account's files
 * use. adoptRun builds the run from the stored map and bars and then blanks the stored room; the
 * other functions write records from the run. Both messages with a room pass through writeRoom,
 * which renews the marks first, so asking for a room's record also changes the room.
 */
#include "practice/run/wire/Records.h"

#include "app/Common/Constants/SkillKinds.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Route.h"

namespace practice::run {

namespace {

/// The client looks for the ordered kill's state at its chest, and for every other puzzle's under 1.
int puzzleKey(const Room& room) {
  // Reading and writing share this key, so a stored puzzle is found again where it was put. The
  // room's row must be set before the call.
  return room.kind() == RoomDetailType::Room_OrderedKill ? kOrderedKillChestGrid : kPuzzleKey;
}

bool isChargeComing(const Room& room, const Config& sheets) {
  return std::ranges::any_of(room.monsters, [&](const auto& monster) {
    // An intent without a row in the sheets counts as no charge.
    const auto skill = sheets.find<SkillRow>(monster->intent);
    return skill && skill->type2 == Skill_Hurt_Type::Charge;
  });
}

/// Marks the walls in sight that hide a monster, and the reward behind the door. A charge that is coming
/// needs its own marks: the client breaks whatever its record marks.
void renewMarks(Run& run, const Config& sheets) {
  Room& room = *run.room;
  if (isChargeComing(room, sheets)) return;
  // Starting afresh drops the marks of monsters that have died or come into view since the last
  // record.
  room.marks.clear();
  for (int grid = 0; grid < kGridCount; ++grid) {
    const RoomCell& cell = room.at(grid);
    if (cell.lit && cell.wall != WallId::None && room.monsterAt(grid)) room.marks[grid] = 1;
    // The test for the last layer guards the index below, which reaches one layer ahead.
    if (!isDoor(cell.element) || run.isOnLastLayer()) continue;
    if (const int reward = run.route[run.layer + 1].promise()) room.marks[grid] = reward;
  }
}

/// Two messages carry a room.
template <class Message>
void writeRoom(Message& message, Run& run, const Config& sheets) {
  // Must come before the marks are copied into the message at the end.
  renewMarks(run, sheets);
  const Room& room = *run.room;
  message.curRoomID = run.roomOnlyID;
  message.curRoomTypeID = room.row->ID;
  message.curPos = kHeroGrid;
  const int style = styleOf(run, sheets);
  // mapRecord passes a copy of the stored map, which already has a blank entry for each cell;
  // without this the real cells would be appended behind them. Monsters and puzzle are not cleared
  // here, so the message must arrive without any.
  message.mapGrids.clear();
  for (const RoomCell& cell : room.cells) message.mapGrids.push_back({style, cell.wall, cell.element});
  if (room.puzzle) message.elements[puzzleKey(room)] = *room.puzzle;
  for (const auto& monster : room.monsters) message.monsters.push_back(monsterRecord(*monster));
  message.TipGrids = gridsWhere([&](int grid) { return room.at(grid).lit; });
  message.monsterTipGrids = room.marks;
}

std::shared_ptr<Monster> readMonster(const MonsterInfo& record, const Row<MonsterRow>& row) {
  // Only the first skill is read back, as the intent. The passive skills that monsterRecord puts
  // behind it come from the monster's row. A record without skills gives a sleeping monster.
  return std::make_shared<Monster>(
      Monster{.row = row,
              .grid = record.gridNO,
              .level = record.monsterLv,
              .hp = record.curHP,
              .armour = record.curArmor,
              .state = MonsterState::Value(record.curState),
              .intent = record.mSkills.empty() ? SkillId::Sleep : record.mSkills[0].skillID,
              .buffs = record.mBuffs});
}

Room readRoom(const CurrentMap& map, const Row<MazeMapRow>& row, const Config& sheets) {
  Room room{.row = row, .marks = map.monsterTipGrids};
  // The stored map must hold at least kGridCount cells.
  for (int grid = 0; grid < kGridCount; ++grid)
    room.at(grid) = {map.mapGrids[grid].coverLay, map.mapGrids[grid].goodsLay, holds(map.TipGrids, grid)};
  // Monsters of an unknown kind or with a cell outside the grid are left out.
  for (const auto& record : map.monsters)
    if (const auto kind = sheets.find<MonsterRow>(record->monsterID); kind && isValidGrid(record->gridNO))
      room.monsters.push_back(readMonster(*record, kind));
  if (const ElementState* state = map.elements.find(puzzleKey(room))) room.puzzle = *state;
  return room;
}

std::vector<int> readPile(const std::vector<SkillPoolEntry>& record) {
  std::vector<int> pile;
  // Undoes the counting of pileRecord: an entry of skill 7 with number 3 becomes 7, 7, 7.
  for (const SkillPoolEntry& entry : record) pile.insert(pile.end(), size_t(entry.skillNum), entry.skillID);
  return pile;
}

}  // namespace

SpellInfo blowRecord(const Blow& blow) {
  // Skill 0 means that there was no blow, and the record keeps its default values.
  if (blow.skill == 0) return {};
  return {.spellerPos = blow.from,
          .targetPos = blow.to,
          .spellerSkillID = blow.skill,
          .hurtVal = -blow.hpLoss,
          .armorHurt = -blow.shieldLoss,
          .isCrit = blow.crit,
          .isHit = 1,
          .isShan = blow.dodge,
          .isKezhi = blow.onWeakness,
          .skillAddBuffID = blow.metBuff,
          .attType = blow.damageType};
}

SpellInfo answerRecord(const Clash& clash) {
  // A suppressed answer counts as a hit with no skill and no damage, which differs from the record
  // of a missing blow.
  return clash.suppressed ? SpellInfo{.isHit = 1} : blowRecord(clash.answer);
}

std::shared_ptr<MonsterInfo> monsterRecord(const Monster& monster) {
  auto record = std::make_shared<MonsterInfo>(MonsterInfo{.gridNO = monster.grid,
                                                          .monsterID = monster.id(),
                                                          .monsterLv = monster.level,
                                                          .curHP = monster.hp,
                                                          .curArmor = monster.armour,
                                                          .curState = monster.state,
                                                          .eatItemId = monster.eaten,
                                                          .mSkills = {{monster.intent}},
                                                          .mBuffs = monster.buffs});
  // The intent must stay in front, since readMonster takes the first skill for it.
  for (const int passive : monster.row->passiveSkills) record->mSkills.push_back({passive});
  return record;
}

OrderedMap<int, std::shared_ptr<SkillCardInfo>> deckRecord(const HeroInfo& hero) {
  OrderedMap<int, std::shared_ptr<SkillCardInfo>> deck;
  // Slots count from 1, and an empty slot gets no entry at all.
  for (int slot = 1; slot <= kDeckSlots; ++slot)
    if (const auto card = cardInSlot(hero, slot)) deck[slot] = card;
  return deck;
}

std::vector<SkillPoolEntry> pileRecord(const std::vector<int>& pile) {
  // The map sorts by skill, so the order of the pile is lost: 9, 4, 9 becomes one of 4 and two of
  // 9.
  std::map<int, int> copies;
  for (const int skill : pile) ++copies[skill];
  std::vector<SkillPoolEntry> record;
  for (const auto [skill, num] : copies) record.push_back({skill, num});
  return record;
}

std::vector<RoomMapInfo> routeRecord(const Run& run) {
  // Lists only the present stop, which counts as explored once its room exists.
  return {{.roomOnlyID = run.roomOnlyID, .roomID = run.stop().roomID, .isExplore = run.room.has_value()}};
}

int layerIndex(const Run& run) {
  return run.mode == RunMode::Training ? -1 : run.layer;
}

EnterMapReply startRecord(Account& account) {
  const Run& run = account.own<Run>();
  return {.result = EnterNewMapResult::Success,
          .mapID = run.mapID,
          .curRoomID = run.roomOnlyID,
          .curLayerIndex = layerIndex(run),
          .width = kRoomWidth,
          .height = kRoomHeight,
          .skillShortcutBars = deckRecord(*account.hero()),
          .CountInfo = run.statistics};
}

EnterRoomResult roomRecord(Run& run, const Config& sheets) {
  EnterRoomResult record{.result = EnterRoomOutcome::Entered};
  writeRoom(record, run, sheets);
  return record;
}

CurrentMap mapRecord(Account& account, const Config& sheets) {
  Run& run = account.own<Run>();
  // Works on a copy, so the account's own map stays without the room. If the run has no room, the
  // copy goes out with whatever the stored map holds.
  CurrentMap record = account.map;
  record.mapID = run.mapID;
  record.curRoomID = run.roomOnlyID;
  record.CountInfo = run.statistics;
  if (run.room) writeRoom(record, run, sheets);
  return record;
}

CurrentRunBars barsRecord(Account& account) {
  const Run& run = account.own<Run>();
  CurrentRunBars record{.itemShortBars = account.run.itemShortBars};
  // Without a run or a hero only the item bar is filled.
  if (!run.isOn() || !account.hero()) return record;
  record.skillShortcutBars = deckRecord(*account.hero());
  record.roomMapInfos = routeRecord(run);
  record.curLayerIndex = layerIndex(run);
  record.skillIds = run.offers.skills;
  record.skillIdsPoll = pileRecord(run.offers.drawPile);
  record.skillIdsLastPoll = pileRecord(run.offers.discardPile);
  return record;
}

void adoptRun(Account& account, const Config& sheets) {
  CurrentMap& map = account.map;
  const auto gate = sheets.find<MapRow>(map.mapID);
  // An unknown map leaves both the stored files and the present run untouched.
  if (!gate) return;
  Run& run = account.own<Run>();
  run = {.mapID = map.mapID, .mode = modeOf(*gate), .roomOnlyID = map.curRoomID, .statistics = map.CountInfo};
  // The plan takes the run as its input, so map and mode have to be set before.
  run.route = planRoute(run, sheets);
  // Brings the stored index into the route: the -1 of training becomes 0, and 12 in a route of 10
  // layers becomes 9.
  run.layer = std::clamp(account.run.curLayerIndex, 0, int(run.route.size()) - 1);
  run.offers = {.skills = account.run.skillIds,
                .drawPile = readPile(account.run.skillIdsPoll),
                .discardPile = readPile(account.run.skillIdsLastPoll)};
  // A position of kNoGrid means that no room had been entered, so the run starts without one.
  if (const auto row = sheets.find<MazeMapRow>(map.curRoomTypeID); row && map.curPos != kNoGrid) {
    // The stored room replaces the planned one, so that route and room agree.
    run.route[run.layer].roomID = row->ID;
    run.room = readRoom(map, row, sheets);
  }
  // From here on the model is the only truth about the room.
  map.curPos = kNoGrid;
  // Refilled with blank cells instead of emptied, so the list keeps its full length.
  map.mapGrids.assign(kGridCount, {});
  map.monsters.clear();
  map.elements.clear();
  map.TipGrids.clear();
  map.monsterTipGrids.clear();
}

}  // namespace practice::run
