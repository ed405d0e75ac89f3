#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Common/Constants/Battle.h"
#include "app/app.h"
#include "platform/scene/Handle.h"

namespace app {

struct MazeMapRow;
class AdvMonsterTeam;
class Alarm;
class Awards;
class BoardEdits;
class BoardEffects;
class BoardTaps;
class BuffRows;
class ClearSweep;
class Digs;
class Doors;
class Drops;
class EventResults;
class Flights;
class Floaters;
class Fog;
class Gauges;
class Guards;
class HeroActions;
class HeroActor;
class HeroCounters;
class HeroDeath;
class HeroEffects;
class HeroPopups;
class HeroTurn;
class HeroVitals;
class InputState;
class Loot;
class MonInitBuffs;
class MonsterPhase;
class PhasePushes;
class PveAdvBattleUI;
class PveAdventureMap;
class PveAdventureUI;
class RoomLink;
class RoomPassage;
class RoomRules;
class RoomSignals;
class RoomTutorial;
class RunDialogs;
class RunEnd;
class RunPace;
class RunTutorial;
class SkillBar;
class StatusPanel;
class TargetMarks;
class Terrain;
class TopBar;
class TrapPlays;
class WallProbes;

/// Column `leixing` of the rooms.
enum class RoomClass {
  Normal = 1,
  Elite = 2,
  Boss = 3,
  Hard = 4,
  Passage = 5,  ///< its exit leads straight into the next room
};

/// How the parts of a run find one another. The scene owns it, so it outlives them all.
///
/// A folder includes only those before it in this list: Shared, UI, Hero, Terrain, Monster, map.
/// The few calls against that order go through `room`.
struct RunParts {
  explicit RunParts(int mapID);

  int mapID;
  /// The row of the standing room. Never null: without a room, or for an unknown one, it is an empty row.
  Row<MazeMapRow> conf;

  RoomDetailType roomKind() const;
  RoomClass roomClass() const;
  bool isBossRoom() const { return roomClass() == RoomClass::Boss; }
  /// In a boss room each of the nine cells under the boss stands for its own; any other cell for itself.
  int covertCellPosBoss(int grid) const;

  // The whole run
  Handle<InputState> input;
  Handle<PveAdventureMap> map;
  Handle<MonInitBuffs> monInitBuffs;

  // The screen
  Handle<PveAdventureUI> ui;
  Handle<RunPace> pace;
  Handle<TopBar> topBar;
  Handle<HeroActor> heroActor;
  Handle<StatusPanel> status;
  Handle<BuffRows> buffRows;
  Handle<Gauges> gauges;
  Handle<SkillBar> skillBar;
  Handle<PveAdvBattleUI> targeting;
  Handle<RoomPassage> passage;
  Handle<Awards> awards;
  Handle<HeroPopups> heroPopups;
  Handle<RoomSignals> signals;
  Handle<Floaters> floaters;
  Handle<Flights> flights;
  Handle<Drops> drops;
  Handle<RunDialogs> dialogs;
  Handle<RunEnd> runEnd;
  Handle<RunTutorial> tutorial;

  // The hero
  Handle<HeroVitals> heroVitals;
  Handle<HeroEffects> heroEffects;
  Handle<HeroCounters> heroCounters;
  Handle<HeroActions> heroActions;
  Handle<HeroTurn> heroTurn;
  Handle<HeroDeath> heroDeath;

  // The standing room. All of these are empty without one, and name the next room's parts once that stands.
  Handle<Node> board;  ///< what tiles, monsters and board effects are added to
  Handle<RoomLink> room;
  Handle<PhasePushes> phasePushes;

  // Its terrain
  Handle<Terrain> terrain;
  Handle<Fog> fog;
  Handle<Guards> guards;
  Handle<TargetMarks> targetMarks;
  Handle<BoardEffects> boardEffects;

  // Its monsters
  Handle<AdvMonsterTeam> team;
  Handle<BoardEdits> boardEdits;

  // What plays in it
  Handle<MonsterPhase> monsterPhase;
  Handle<Alarm> alarm;
  Handle<Digs> digs;
  Handle<TrapPlays> trapPlays;
  Handle<WallProbes> probes;
  Handle<Loot> loot;
  Handle<BoardTaps> taps;
  Handle<Doors> doors;
  Handle<ClearSweep> sweep;
  Handle<EventResults> events;
  Handle<RoomTutorial> roomTutorial;
  Handle<RoomRules> rules;
};

}  // namespace app
