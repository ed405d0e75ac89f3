#pragma once
#include <cstdint>
#include <vector>

#include "app/Network/messages/Run.h"
#include "platform/base/Math.h"

namespace app {

/// Where the rooms of a layer lie to one another, by their gates.
struct RoomPlan {
  struct Room {
    uint32_t onlyID;
    platform::Vec2 place;  ///< in rooms from the first, y upward
  };
  /// A gate that both of its rooms have.
  struct Line {
    platform::Vec2 from;
    platform::Vec2 step;  ///< to the neighbour
  };

  std::vector<Room> rooms;
  std::vector<Line> lines;
};

/// Places every room that gates lead to from `start`, each once. A gate to a room without a record is
/// skipped.
RoomPlan planRooms(const std::vector<RoomMapInfo>& records, uint32_t start);

}  // namespace app
