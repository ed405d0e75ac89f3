#pragma once
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

/// One room of a run. Its tiles, monsters and effects are its children, and so are the parts that play in it:
/// whatever waits or listens in a room ends with this node. It also answers the calls that reach up from the
/// screen, the terrain and the monsters.
class Room : public RunPart, public RoomLink {
 public:
  explicit Room(RunParts& run) : RunPart(run, "room") {}

  /// Builds the parts and lays out the board as the run record describes it.
  void build();
  /// Bars the doors, offers the tutorial and arms the puzzle.
  void EnterNewRoomLater();

  // RoomLink
  void heroHpChanged() override;
  void heroActionOver() override;
  void heroDied() override;
  void heroRevived() override;
  void shieldDug(int grid) override;
  void monsterMarked() override;
  void monsterCovered(int grid) override;
  void monsterDied(int grid) override;
  void monsterLeft() override;
  void monsterDeathOver() override;
  void SetElementResult(int grid) override;
  std::optional<Occupant> occupantAt(int grid) const override;
  bool insertOneMonster(int grid, bool withoutLocks) override;
  void checkAllMonsterKeZhiBySkill(const SkillRow* skill) override;
  void addSelect(Marking marking, const SkillRow* skill) override;
  void autoOperate(int grid) override;
  bool PressLampBulb() override;
  Subscription expectSweep() override;

 private:
  void addParts();
  void addGround();
  Task showMarks();
};

}  // namespace app
