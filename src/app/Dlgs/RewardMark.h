#pragma once
#include <string_view>

namespace app {

struct MazeElementRow;

/// The widget that stands for the reward of a room, in the layouts of a door and of the card before a room.
std::string_view rewardMarkOf(const MazeElementRow& reward);

}  // namespace app
