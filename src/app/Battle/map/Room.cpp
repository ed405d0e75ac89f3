/*
 * Builds one room from the run record and links its parts. build picks the room's row, creates the
 * parts and stores them in the shared run_, then lays out ground, fog, tiles and monsters;
 * EnterNewRoomLater must follow it, as it uses those parts. The remaining methods pass on calls
 * from the screen, the terrain and the monsters to the part concerned, so the callers need not
 * know which part that is.
 */
#include "app/Battle/map/Room.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/Guards.h"
#include "app/Battle/Terrain/TargetMarks.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/AdventureOperate.h"
#include "app/Battle/map/Alarm.h"
#include "app/Battle/map/AttributeGains.h"
#include "app/Battle/map/BoardTaps.h"
#include "app/Battle/map/ClearSweep.h"
#include "app/Battle/map/Digs.h"
#include "app/Battle/map/Doors.h"
#include "app/Battle/map/EventResults.h"
#include "app/Battle/map/Loot.h"
#include "app/Battle/map/MonsterPhase.h"
#include "app/Battle/map/RoomTutorial.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Battle/map/TapResults.h"
#include "app/Battle/map/TrapPlays.h"
#include "app/Battle/map/WallProbes.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "platform/animation/Particles.h"
#include "platform/base/Log.h"
#include "platform/scene/Stage.h"

namespace app {
namespace {

constexpr Vec2 kGroundPlace{360, 640};
// Where a room's own picture stands on the ground.
constexpr Vec2 kBossOverlayPlace{360, 990};
constexpr Vec2 kOverlayPlace{360, 800};

// Never answers null: a missing id or row is logged and replaced by a default row. The code that
// reads run_.conf relies on this and does not test it.
Row<MazeMapRow> rowOfCurrentRoom() {
  if (const auto id = playerdata.getCurRoomID())
    if (auto row = config.find<MazeMapRow>(*id)) return row;
  print(concat("room ", playerdata.pveMapInfo.curRoomID, " has no row; it is shown as a plain room"));
  return std::make_shared<MazeMapRow>();
}

}  // namespace

void Room::build() {
  const PveMapInfo& record = playerdata.pveMapInfo;
  // Comes before the parts and the ground, which read the row through run_.
  run_.conf = rowOfCurrentRoom();
  addParts();

  // Tiles take their look from the fog, and monsters lock the tiles around them.
  addGround();
  run_.fog->openClouds(record.tip);
  run_.terrain->fillTerrain(record.mapGrids);
  run_.events->placeMonsters();
  // A room with a boss element gets no marks when it is laid out.
  if (run_.conf->elementBOSS == 0) run_.terrain->createFlagOnSoil(record.monsterFlag);

  listenToAny<MonsterMarks>([this] { showMarks(); });
}

/// What plays while the hero waits may still change the walls.
Task Room::showMarks() {
  // The record is read after this wait and not before it, so the marks drawn are those that it
  // holds by then.
  if (run_.input->is(Input::Wait)) co_await run_.input->free();
  run_.terrain->createFlagOnSoil(playerdata.pveMapInfo.monsterFlag);
}

void Room::addParts() {
  // Both links are set before the first part is added, so they already point to this room while
  // the parts are constructed.
  run_.board = *this;
  run_.room = *this;

  run_.phasePushes = add<PhasePushes>(run_);
  run_.fog = add<Fog>(run_);
  run_.terrain = add<Terrain>(run_);
  run_.guards = add<Guards>(run_);
  run_.targetMarks = add<TargetMarks>(run_);
  run_.boardEffects = add<BoardEffects>(run_);
  run_.team = add<AdvMonsterTeam>(run_);
  run_.boardEdits = add<BoardEdits>(run_);
  run_.monsterPhase = add<MonsterPhase>(run_);
  run_.alarm = add<Alarm>(run_);
  run_.taps = add<BoardTaps>(run_);
  // This part, TapResults and AttributeGains are not stored in run_: they live only as children of
  // the room, and the other parts cannot reach them there.
  add<AdventureOperate>(run_);
  add<TapResults>(run_);
  run_.digs = add<Digs>(run_);
  run_.trapPlays = add<TrapPlays>(run_);
  run_.probes = add<WallProbes>(run_);
  run_.loot = add<Loot>(run_);
  run_.doors = add<Doors>(run_);
  run_.sweep = add<ClearSweep>(run_);
  run_.events = add<EventResults>(run_);
  run_.roomTutorial = add<RoomTutorial>(run_);
  add<AttributeGains>(run_);

  const RoomKind& kind = roomKindOf(run_.roomKind());
  // The rules depend on the kind of room and are added last, when the handles above are all in
  // place.
  run_.rules = kind.addRules(*this, run_, kind);
}

void Room::addGround() {
  const MapGrid* first = playerdata.pveMapInfo.grid(0);
  // The first tile's style stands for the whole room. Without that tile or its row, neither the
  // ground nor the weather is added.
  const auto style = first ? config.find<MapStyleRow>(first->gridPic) : nullptr;
  if (!style) return print("the room's map style has no row; it gets no ground");

  Node& ground =
      addPicture(*this, style->ground, GZOrder::GROUND).setPosition(kGroundPlace).setName("ground");
  const bool bossFloor = run_.conf->elementBOSS != 0;
  // A boss floor gets an overlay whatever its styleID, at height 990. Elsewhere styleID 1 means
  // none, while styleID 3, for example, gets one at 800.
  if (bossFloor || run_.conf->styleID > 1)
    addPicture(ground, run_.conf->styleID).setPosition(bossFloor ? kBossOverlayPlace : kOverlayPlace);

  if (const auto weather = config.find<ImageRow>(style->imageID))
    adopt(make<Particles>(weather->path), GZOrder::WEATHER).setPosition({0, stage.size().y / 2});
}

// The order matters at the end: ClearTipEffect has to run before showGateHint, or it would wipe
// the hint just given.
void Room::EnterNewRoomLater() {
  run_.doors->AddRoomDoors();
  run_.roomTutorial->enter();
  run_.signals->RemovenTishiTxtNum();
  run_.signals->ClearTipEffect();
  run_.rules->enter();
  run_.roomTutorial->showGateHint();
}

void Room::heroHpChanged() {
  run_.team->checkAllMonsterBuff(eBuff_How_Add::Hero_HP_Change_Added);
  run_.team->CheckRemoveBuffByType(eBuff_How_End::HERO_HP_CHANGE_TO_END);
}

void Room::heroActionOver() {
  run_.team->checkAllMonsterBuff(eBuff_How_Add::Hero_Passive_Skill_Added);
}

// When the hero falls in a monster's turn, playTurns returns without closePhase, which would
// otherwise release the held loot. It is released here instead.
void Room::heroDied() {
  run_.loot->playRest();
}

// Stops the turns that are still running and closes the phase, which hands the turn back to the
// hero.
void Room::heroRevived() {
  run_.monsterPhase->finishMonsterStep();
}

void Room::shieldDug(int grid) {
  run_.boardEffects->removeItemEffectDun(grid);
}

void Room::monsterMarked() {
  run_.roomTutorial->monsterMarked();
}

// The phase empties the monster's handle but keeps its place in the list, so the loop over the
// turns, which goes by index, stays in step.
void Room::monsterCovered(int grid) {
  run_.monsterPhase->removeMonsterBy_AddbaoziYun(grid);
}

// The first call already asks for the kill's experience through checkMonsterEquip. The second asks
// once more for the same cell, for a further gain.
void Room::monsterDied(int grid) {
  run_.loot->checkMonsterDrop_monsterStep(grid);
  run_.loot->checkMonsterEquip(grid);
}

// Runs for each monster that goes, but the sweep is checked only when the team is empty. The
// monster must therefore be off the team before this is called.
void Room::monsterLeft() {
  run_.doors->RemoveRoomDoors();
  run_.rules->ResetRoomResult();
  if (run_.team->IsEmpty()) run_.sweep->checkPefectPassgate();
}

void Room::monsterDeathOver() {
  run_.roomTutorial->CheckMonsterDeadedYindao();
}

void Room::SetElementResult(int grid) {
  run_.rules->SetElementResult(grid);
}

// A hidden monster still yields an Occupant, with shown false, so a result does not mean that the
// player can see something there. Guarding needs a monster that is shown, awake and not active:
// one that sleeps is never guarding.
std::optional<Occupant> Room::occupantAt(int grid) const {
  const Monster* monster = run_.team->getMonsterByIndex(grid);
  if (!monster) return std::nullopt;
  return Occupant{.shown = monster->IsShow(),
                  .attackable = monster->IsShow() && monster->canAct(),
                  .asleep = monster->IsSleep(),
                  .guarding = monster->IsShow() && !monster->IsSleep() && !monster->IsActiveMonster(),
                  .rank = monster->cof().isboss,
                  .frozen = monster->buffs().isHasTheBuff(BuffId::Frozen)};
}

// Creates nothing: it reveals a monster that the team already has on the cell, and answers false
// if there is none. The tiles around it are locked unless withoutLocks is set.
bool Room::insertOneMonster(int grid, bool withoutLocks) {
  Monster* monster = run_.team->getMonsterByIndex(grid);
  if (!monster) return false;
  monster->monsterShow(true);
  if (!withoutLocks) run_.guards->addLock(grid);
  return true;
}

void Room::checkAllMonsterKeZhiBySkill(const SkillRow* skill) {
  run_.team->checkAllMonsterKeZhiBySkill(skill);
}

void Room::addSelect(Marking marking, const SkillRow* skill) {
  run_.targetMarks->addSelect(marking, skill);
}

void Room::autoOperate(int grid) {
  run_.taps->autoOperate(grid);
}

bool Room::PressLampBulb() {
  return run_.rules->PressLampBulb();
}

Subscription Room::expectSweep() {
  return run_.sweep->expect();
}

}  // namespace app
