#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Guide/TutorialSteps.h"
#include "platform/scene/Task.h"

namespace app {
struct YindaoRow;
}

namespace app::tutorial {

/// What a screen has asked for.
struct StepRequest {
  int step = 0;
  int firstStage = 1;
  std::vector<Target> targets;
  bool resumes = false;  ///< the box was shown by another screen
};

/// One step of the tutorial, from the moment it is queued. It lies in its host, and its box and spotlight go
/// with it.
class StepPlayer : public Node {
 public:
  StepPlayer(StepRequest request, std::function<void(int stage)> tapped);

  bool plays(const StepRequest& other) const;
  /// Ends when the box and the last spotlight are gone.
  Task play();

 private:
  void onExit() override { box_.close(); }
  Task showBox();
  Task showStage(int number, Target target);
  std::string captionOf(const Stage& stage) const;
  void mark(Mark moment) const;

  StepRequest request_;
  std::function<void(int)> tapped_;
  const Step* step_;
  Row<YindaoRow> texts_;
  DlgSlot box_{*this};
  bool brokenOff_ = false;  ///< the box or a target went without an answer
};

}  // namespace app::tutorial
