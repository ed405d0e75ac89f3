#pragma once
#include <optional>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Monster.h"

namespace app {

/// What the server tells ahead about the monsters' turns, held until a turn asks for it or the phase ends.
/// Every getter hands out the first match, once.
class PhasePushes : public RunPart {
 public:
  explicit PhasePushes(RunParts& run);

  /// The ordinary attack of the monster on a cell.
  std::optional<MonsterAttack> getTheInfoAcBattle(int grid);
  /// The monsters that the one on a cell brings forth; `kNoGrid` for those that an event releases.
  std::optional<MonstersAdded> getTheInfoAddM(int grid);
  std::optional<MonsterSelfDestruct> getTheMonsterBombInfo(int grid, int skillID);
  std::optional<MonsterMoved> getMonsterXunInfo(int grid, int skillID);
  std::optional<PoisonWallsLaid> getMonsterAddDuqiangInfo(int grid, int skillID);
  std::optional<MonsterNextIntent> getMonsterEt(int grid);

  /// Keeps loot that came during an exchange for the death of the monster that drops it.
  void holdDrop(LootDrop drop);
  std::optional<LootDrop> takeDrop(int grid);

  /// Drops all that no turn has asked for.
  void resetMonsterInfos() { held_ = {}; }

 private:
  struct Queues {
    Held<MonsterAttack> attacks;
    Held<MonstersAdded> spawns;
    Held<MonsterSelfDestruct> selfDestructs;
    Held<MonsterMoved> moves;
    Held<PoisonWallsLaid> poisonWalls;
    Held<MonsterNextIntent> intents;
    Held<LootDrop> drops;
  };

  Queues held_;
};

}  // namespace app
