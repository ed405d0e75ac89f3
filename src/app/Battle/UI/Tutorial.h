#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/Battle.h"
#include "platform/time/Task.h"

namespace app {

/// The steps of the tutorial that the run shows, and the shaking of its help button.
class Tutorial : public RunPart {
 public:
  explicit Tutorial(RunParts& run);

  /// On the tutorial gate, while step 1 is open: its text after `delay` seconds, then the first attack.
  void startFirstSteps(double delay);
  /// Shows the text box of a step, then finishes it or points at its target.
  void FirstViewFlag(int step, int grid = kNoGrid);
  /// The same with the step's picture box.
  void FirstViewMonsterFlag(int step, int grid = kNoGrid);
  /// Removes the spotlight; its step stays open.
  void ClearYindao();

  /// Marks a hint of the help book as new, and shakes the help button.
  void ShakeHelpIcon(int hint);
  /// Shakes the help button exactly if a hint is new.
  void IsHasHelpTipInfo();

 private:
  void PlayTidengEffect();
  void afterBox(int step, int grid);
  void pointAtCell(int step, int grid);
  void pointAtAttack();
  void pointAtFirstCard(int grid);

  Handle<Node> spotlight_;
};

}  // namespace app
