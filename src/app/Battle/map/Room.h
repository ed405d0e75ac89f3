#pragma once
#include "app/Battle/Monster/MonsterHost.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Battle/Terrain/TileHost.h"
#include "platform/scene/Task.h"

namespace app {

/// One room of a run. Its tiles, monsters and effects are its children, and so are the parts that play in it:
/// whatever waits or listens in a room ends with this node. It also answers the calls that reach up from the
/// screen, the terrain and the monsters.
class Room : public RunPart, public RoomLink, public TileHost, public MonsterHost {
 public:
  explicit Room(RunParts& run) : RunPart(run, "room") {}

  /// Builds the parts and lays out the board as the run record describes it.
  void build();
  /// Bars the doors, offers the tutorial and arms the puzzle.
  void EnterNewRoomLater();

  // RoomLink
  void checkAllMonsterBuff(eBuff_How_Add when) override;
  void CheckRemoveBuffByType(eBuff_How_End when) override;
  void checkAllMonsterKeZhiBySkill(const SkillRow* skill) override;
  bool isHasTheBuff(int buffId) const override;
  bool isHasTheBuffAt(int grid, int buffId) const override;
  bool IsEmptyBattleMonster() const override;
  void heroDied() override;
  void finishMonsterStep() override;
  void autoOperate(int grid) override;
  void addSelect(Marking marking, const SkillRow* skill) override;
  bool isSelectCell(int grid) const override;
  void RemoveSelect_skill() override;
  void addWarning() override;
  void removeWaringHp() override;
  void removeItemEffectDun(int grid) override;

  // TileHost
  std::optional<Occupant> occupantAt(int grid) const override;
  bool insertOneMonster(int grid, bool withoutLocks) override;
  void SetElementResult(int grid) override;
  bool PressLampBulb() override;
  void monsterMarked() override;

  // MonsterHost
  void monsterDied(int grid) override;
  void monsterLeft() override;
  Subscription expectSweep() override;
  void CheckMonsterDeadedYindao() override;
  void removeMonsterBy_AddbaoziYun(int grid) override;

 private:
  void addParts();
  void addGround();
  Task showMarks();
};

}  // namespace app
