#pragma once

namespace app {

// The cells of a room are numbered row by row from the top left, starting at 0.
inline constexpr int kRoomWidth = 5;
inline constexpr int kRoomHeight = 6;
inline constexpr int kGridCount = kRoomWidth * kRoomHeight;

inline constexpr int kNoGrid = -1;
inline constexpr int kDoorGrid = 2;       ///< the exit of a room that has only one
inline constexpr int kBigObjectGrid = 7;  ///< where the big chest, the lake and the potion stand
inline constexpr int kCentreGrid = 12;    ///< where a boss stands, and what starts most puzzles
inline constexpr int kAltarGrid = 22;     ///< the altar of a minefield
inline constexpr int kHeroGrid = 27;      ///< stands for the hero where a cell is asked for

// The keys of the puzzles' states, `elements` of a room.
inline constexpr int kPuzzleKey = 1;              ///< the room's puzzle, whatever its kind
inline constexpr int kOrderedKillChestGrid = 17;  ///< that chest keeps its state under its own cell

constexpr bool isValidGrid(int grid) {
  return grid >= 0 && grid < kGridCount;
}

}  // namespace app
