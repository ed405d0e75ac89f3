#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "app/Battle/map/Rooms/RoomKinds.h"
#include "platform/scene/Task.h"

namespace app {

struct EncounterResult;
struct RoomCleared;

/// How a kind of room plays. This class is the plain room; a kind with a puzzle overrides the hooks that it
/// needs and hears its own replies.
class RoomRules : public RunPart {
 public:
  RoomRules(RunParts& run, const RoomKind& kind);

  const RoomKind& kind() const { return kind_; }

  /// The board stands: arms the puzzle as far as it has got, and shows its hint.
  virtual void enter() {}
  /// Whether the puzzle keeps the doors barred even without monsters.
  virtual bool barsDoors() const { return false; }

  /// Takes a tap on the floor or on an object before the cell does. False lets it pass.
  virtual bool takesTap(int /*grid*/) { return false; }
  /// Whether the object on a cell may be used now. A refusal may tell why.
  virtual bool IsTouchedElement(int /*grid*/) { return true; }
  /// The player has confirmed the dialog of the puzzle's object on a cell.
  virtual void SetElementResult(int grid);
  /// Counts a press of a lamp; false if none is taken now.
  virtual bool PressLampBulb() { return false; }
  /// The wall that the player tapped is gone.
  virtual void dug(int /*grid*/) {}
  /// The guest of an encounter has given what he had: he leaves.
  virtual void endEncounter(const EncounterResult& reply);

  /// No monster lives any more. Monsters that die together each call it.
  virtual void lastMonsterDied();
  /// A monster has left, or the monster phase has ended.
  virtual void ResetRoomResult() {}
  /// The sweep of the cleared room is over.
  virtual void AddPefectGateBox(const RoomCleared& reward);

  /// Arms the object that starts the puzzle, and marks it.
  virtual void ResetLockStatus();

 protected:
  /// `SetElementResult` has paid for the puzzle.
  virtual void opened() {}

  /// Arms the puzzle and points to its notice; or, if it is over, points to the way out.
  void invite(bool stillOpen);
  void layReward(const RoomCleared& reward);
  /// Takes the object on top of a cell off the board at once, if there is one.
  void removeObject(int grid);

 private:
  const RoomKind& kind_;
};

}  // namespace app
