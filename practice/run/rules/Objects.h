#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// Uses the object that lies open on a cell, and says what the tap has met.
PickGood useObject(Play& play, int grid);

}  // namespace practice::run
