#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// The monster does what its intent has announced.
void playIntent(Play& play, Monster& monster);

}  // namespace practice::run
