#pragma once
#include <deque>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct ProbeWallResult;

/// The probes of a mine altar, in whatever room it stands. A probe takes a wall and kills the monster under
/// it.
class WallProbes : public RunPart {
 public:
  explicit WallProbes(RunParts& run);

  void probe(int grid);
  void dismissAltar();

 private:
  Task OnCmdSaoLeiResult(ProbeWallResult reply);

  /// The walls of the unanswered probes, oldest first. The input is free meanwhile, and a dig there would
  /// reach the server after the wall has gone.
  std::deque<Subscription> asked_;
};

}  // namespace app
