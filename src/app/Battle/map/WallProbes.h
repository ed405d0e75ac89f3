#pragma once
#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct ProbeWallResult;

/// The probes of a mine altar, in whatever room it stands. A probe takes a wall and kills the monster under
/// it.
class WallProbes : public RunPart {
 public:
  explicit WallProbes(RunParts& run);

  void dismissAltar();

 private:
  Task OnCmdSaoLeiResult(ProbeWallResult reply);
};

}  // namespace app
