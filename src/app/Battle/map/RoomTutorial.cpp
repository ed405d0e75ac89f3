/*
 * Offers tutorial steps when something happens in a run: a room is entered, or a monster is
 * marked, dug up or killed. Each event has a table or a single trigger; isDue checks it against
 * the player's progress and the board, and offer then starts the step after a short delay.
 * Progress lives in the player's step flags, while offered_ only stops this object from offering a
 * step twice. A separate path shows the gate hints of the study map.
 */
#include "app/Battle/map/RoomTutorial.h"

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSurface.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunTutorial.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hosts/RoomHint.h"

namespace app {

/// A step of the tutorial and when it is due: it is open, the one before it is done, and the place fits.
struct TutorialTrigger {
  enum Sight { Whatever, AMonster, NoMonster };

  int map;
  int room;
  int step;
  int after;
  Sight inView;
  int grid;  ///< for the spotlight
  double delay;
};

namespace {

using enum TutorialTrigger::Sight;

// Switches off the test of a map, a room or a preceding step.
constexpr int kAny = 0;
// A placeholder in the grid column, which offer replaces by the monster's cell.
constexpr int kOnMonster = -2;

// clang-format off
/// The first row that is due counts.
constexpr TutorialTrigger kOnEntry[] = {
    // map          room  step after  in view    grid        delay
    {STUDY_GATE_ID, 32,   3,   kAny,  Whatever,  kNoGrid,    0.5},
    {STUDY_GATE_ID, 34,   5,   4,     AMonster,  kOnMonster, 0.5},
    {STUDY_GATE_ID, 33,   4,   3,     Whatever,  kOnMonster, 0.5},
    {1,             36,   7,   6,     Whatever,  22,         0.5},
    {1,             36,   56,  7,     AMonster,  kNoGrid,    0.5},
    {1,             38,   8,   7,     Whatever,  22,         0.5},
    {1,             38,   9,   8,     AMonster,  kOnMonster, 0.2},
    {1,             39,   10,  9,     Whatever,  22,         0.5},
    {1,             39,   11,  10,    AMonster,  kOnMonster, 0.2},
    {2,             41,   16,  11,    Whatever,  kNoGrid,    0.5},
    {2,             42,   18,  16,    Whatever,  kNoGrid,    0.5},
    {2,             43,   20,  18,    Whatever,  12,         0.5},
    {2,             44,   21,  20,    Whatever,  kNoGrid,    0.5},
    {3,             46,   29,  22,    Whatever,  kNoGrid,    0.5},
    {3,             47,   32,  29,    Whatever,  kNoGrid,    0.5},
    {3,             48,   33,  32,    Whatever,  kNoGrid,    0.5},
    {9,             kAny, 58,  33,    Whatever,  kNoGrid,    0.5},
    {17,            kAny, 59,  58,    Whatever,  kNoGrid,    0.5},
    {25,            kAny, 60,  59,    Whatever,  kNoGrid,    0.5},
    {10,            kAny, 62,  58,    Whatever,  kNoGrid,    0.5},
    {kAny,          kAny, 61,  2,     NoMonster, kDoorGrid,  0.2},
};
// Steps 9, 11 and 56 also stand in kOnEntry, where they need a monster in view on entry. These
// rows catch the rooms in which it is uncovered later.
constexpr TutorialTrigger kOnMonsterDugUp[] = {
    {1,             38,   9,   8,     Whatever,  kOnMonster, 0.2},
    {1,             39,   11,  10,    Whatever,  kOnMonster, 0.2},
    {1,             36,   56,  7,     Whatever,  kNoGrid,    0.3},
};
constexpr TutorialTrigger kOnMark     {kAny, kAny, 2,  kAny, Whatever, kNoGrid,   0.01};
constexpr TutorialTrigger kOnKill     {3,    46,   30, kAny, Whatever, kHeroGrid, 0.5};
constexpr TutorialTrigger kOnLastKill {kAny, kAny, 61, kAny, Whatever, kDoorGrid, 0.2};
// The chain of steps runs across the tables: step 29 in kOnEntry waits for step 22, which is
// offered here.
constexpr TutorialTrigger kOnSweep    {2,    44,   22, 21,   Whatever, kNoGrid,   0.5};
// clang-format on

constexpr std::pair<RoomDetailType, RoomHint> kGateHints[] = {
    {RoomDetailType::Room_Plain, RoomHint::FindExit},
    {RoomDetailType::Room_Elite, RoomHint::BeatBoss},
    {RoomDetailType::Room_Barred, RoomHint::BeatMonsters},
    {RoomDetailType::Room_BigChest, RoomHint::OpenChest},
};

}  // namespace

RoomTutorial::RoomTutorial(RunParts& run) : RunPart(run, "roomTutorial") {}

void RoomTutorial::enter() {
  for (const TutorialTrigger& trigger : kOnEntry)
    if (offer(trigger, monsterInView())) return;
}

void RoomTutorial::showGateHint() {
  // On other maps the tips on screen are left as they are.
  if (playerdata.pveMapInfo.mapID != STUDY_GATE_ID) return;
  run_.signals->ClearTipEffect();
  for (const auto& [type, hint] : kGateHints)
    if (type == run_.roomKind()) run_.signals->AddTipEffect(hint);
}

void RoomTutorial::monsterMarked() {
  offer(kOnMark);
}

// The spotlight falls on the cell just dug up, even if monsterInView would find another monster
// first.
void RoomTutorial::monsterDugUp(int grid) {
  for (const TutorialTrigger& trigger : kOnMonsterDugUp)
    if (offer(trigger, grid)) return;
}

void RoomTutorial::CheckMonsterDeadedYindao() {
  offer(kOnKill);
}

// Shares step 61 with the last row of kOnEntry, but does not require step 2. Whichever comes first
// in a room takes the offer.
void RoomTutorial::lastMonsterDied() {
  offer(kOnLastKill);
}

void RoomTutorial::sweepStarted() {
  offer(kOnSweep);
}

bool RoomTutorial::isDue(const TutorialTrigger& trigger) const {
  // A row that names a map also needs a room. Rows that name a room name their map too, so
  // run_.conf is not read below without a room.
  if (trigger.map != kAny && (trigger.map != playerdata.pveMapInfo.mapID || !run_.room)) return false;
  if (trigger.room != kAny && run_.conf->ID != trigger.room) return false;
  if (playerdata.getYindaoFlag(trigger.step) != 0) return false;
  // A step must still be at 0 and the one before it at exactly 1. In map 1, room 36, step 7 is
  // thus due once step 6 is at 1, and step 56 only after step 7.
  if (trigger.after != kAny && playerdata.getYindaoFlag(trigger.after) != 1) return false;
  // With no monster in view the right side is false, so AMonster fails and NoMonster passes.
  return trigger.inView == Whatever || (trigger.inView == AMonster) == (monsterInView() != kNoGrid);
}

bool RoomTutorial::offer(const TutorialTrigger& trigger, int monsterGrid) {
  // isDue comes first, so a step that is not due yet is not recorded and can still be offered
  // later by the same object.
  if (!isDue(trigger) || !offered_.insert(trigger.step).second) return false;
  const int grid = trigger.grid == kOnMonster ? monsterGrid : trigger.grid;
  after(trigger.delay, [this, step = trigger.step, grid] { run_.tutorial->FirstViewFlag(step, grid); });
  return true;
}

// Gives the first cell, in the order of allGrids, that has both a monster and a TerrainSurface
// from top. Without a room, or without such a cell, it gives kNoGrid.
int RoomTutorial::monsterInView() const {
  if (!run_.room) return kNoGrid;
  for (const int grid : allGrids())
    if (run_.team->getMonsterByIndex(grid) && run_.terrain->top<TerrainSurface>(grid)) return grid;
  return kNoGrid;
}

}  // namespace app
