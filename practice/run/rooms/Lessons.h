#pragma once
#include "practice/run/Play.h"

namespace practice::run {

/// Builds a room whose cells the tutorial counts on. False for any other room.
bool buildLesson(Play& play);

}  // namespace practice::run
