#pragma once
#include <optional>

#include "practice/run/Play.h"

namespace practice::run {

/// What a tap has met, by the codes that tell the client what to show. Some objects answer with their own id.
namespace Met {
inline constexpr int Nothing = 0;
inline constexpr int Blessing = 7;
inline constexpr int CardReward = 8;
inline constexpr int SpentObject = 9;
inline constexpr int Healing = 19;
inline constexpr int Shield = 29;
inline constexpr int Cleansing = 55;
inline constexpr int Seal = 60;
inline constexpr int SpecialWall = 999;
inline constexpr int Wall = 1000;
}  // namespace Met

/// Digs the wall of a cell or uses its object. Nothing when the tap is refused.
std::optional<int> tapCell(Play& play, int grid);

}  // namespace practice::run
