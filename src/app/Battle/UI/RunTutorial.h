#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/Battle.h"
#include "platform/scene/Task.h"

namespace app {

/// What the steps of the tutorial point at during a run, and the shaking of the run's help button.
class RunTutorial : public RunPart {
 public:
  explicit RunTutorial(RunParts& run);

  /// On the tutorial gate, while step 1 is open: its text after `delay` seconds, then the first attack.
  void startFirstSteps(double delay);
  /// Shows a step with its text or picture box, unless it is done. One that points at a cell gets its grid.
  /// The one that points at the attack waits until the hero is free.
  Task FirstViewFlag(int step, int grid = kNoGrid);
  /// Ends the step that shows; it stays open.
  void ClearYindao();

  /// Flies the help button to its place from half a screen away. No page of the help book asks for it yet.
  void FlyHelpIcon();

 private:
  Node& helpButton() const;

  Task helpFlight_;
};

}  // namespace app
