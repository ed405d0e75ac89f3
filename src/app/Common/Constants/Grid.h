#pragma once

namespace app {

/// Cells are numbered row by row from the top left, starting at 0.
inline constexpr int kNoGrid = -1;
inline constexpr int kHeroGrid = 27;  ///< stands for the hero where a cell is asked for

}  // namespace app
