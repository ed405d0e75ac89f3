#pragma once
#include <set>

#include "app/Battle/Shared/RunPart.h"

namespace app {

struct TutorialTrigger;

/// Offers the steps of the tutorial that belong to a room, when they are due.
class RoomTutorial : public RunPart {
 public:
  explicit RoomTutorial(RunParts& run);

  /// Offers the first open step that fits the room just entered.
  void enter();
  /// On the tutorial gate the hint tells what each room is about.
  void showGateHint();

  // The steps that follow what happens in a room.
  void monsterMarked();
  void monsterDugUp(int grid);
  /// Offers the step that follows a kill.
  void CheckMonsterDeadedYindao();
  void lastMonsterDied();
  void sweepStarted();

 private:
  bool isDue(const TutorialTrigger& trigger) const;
  /// False if the step is not due. `monsterGrid` is for a step that points at a monster.
  bool offer(const TutorialTrigger& trigger, int monsterGrid = kNoGrid);
  /// The first cell on whose bare floor a monster stands, or `kNoGrid`.
  int monsterInView() const;

  std::set<int> offered_;  ///< monsters that die together must not offer a step twice
};

}  // namespace app
