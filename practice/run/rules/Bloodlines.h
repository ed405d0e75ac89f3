#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// Lets the family's bloodlines with this trigger act. `grid`: the dug cell, where there is one.
void triggerBloodlines(Play& play, Trigger trigger, int grid = kNoGrid);

}  // namespace practice::run
