#pragma once
#include <optional>

#include "practice/run/Play.h"

namespace practice::run {

/// Digs the wall of a cell or uses its object. Nothing when the tap is refused.
std::optional<PickGood> tapCell(Play& play, int grid);

}  // namespace practice::run
