#pragma once
#include <string>

#include "app/Base/Screen.h"
#include "app/Battle/Shared/RunParts.h"

namespace app {

/// A part of a run: a node with its own state, listeners and tasks, which reaches the others through `run_`.
/// A constructor may use only the parts that `Adventure` or `Room` adds before it; the others do not stand
/// yet.
class RunPart : public Screen<Node> {
 protected:
  RunPart(RunParts& run, std::string name) : run_(run) { setName(std::move(name)); }

  RunParts& run_;
};

}  // namespace app
