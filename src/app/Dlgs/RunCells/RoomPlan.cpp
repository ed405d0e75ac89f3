#include "app/Dlgs/RunCells/RoomPlan.h"

#include <algorithm>
#include <optional>

#include "app/Data/Lists.h"

namespace app {

namespace {

constexpr struct {
  int direction;
  Vec2 step;
} kSteps[] = {{1, {-1, 0}}, {-1, {1, 0}}, {2, {0, 1}}, {-2, {0, -1}}};

std::optional<Vec2> stepOf(int direction) {
  for (const auto& row : kSteps)
    if (row.direction == direction) return row.step;
  return {};
}

/// The step from `room` to its neighbour, as the neighbour's gate back has it.
std::optional<Vec2> stepByGateBack(const RoomMapInfo& neighbour, uint32_t room) {
  for (const auto& [direction, target] : neighbour.passToRoomID)
    if (target == room) return stepOf(-direction);
  return {};
}

}  // namespace

// Breadth first: `plan.rooms` is the queue, so the rooms before `next` have had their gates walked.
RoomPlan planRooms(const std::vector<RoomMapInfo>& records, uint32_t start) {
  const auto recordOf = [&](uint32_t onlyID) { return findBy(records, &RoomMapInfo::roomOnlyID, onlyID); };
  RoomPlan plan;
  if (recordOf(start)) plan.rooms.push_back({start, {}});
  for (int next = 0; next < std::ssize(plan.rooms); ++next) {
    const RoomPlan::Room room = plan.rooms[next];
    for (const auto& [direction, target] : recordOf(room.onlyID)->passToRoomID) {
      const RoomMapInfo* neighbour = recordOf(target);
      const auto step = stepOf(direction);
      if (!neighbour || !step) continue;
      const auto queued = std::ranges::find(plan.rooms, target, &RoomPlan::Room::onlyID) - plan.rooms.begin();
      if (queued <= next) continue;
      if (queued == std::ssize(plan.rooms)) plan.rooms.push_back({target, room.place + *step});
      if (const auto line = stepByGateBack(*neighbour, room.onlyID))
        plan.lines.push_back({room.place, *line});
    }
  }
  return plan;
}

}  // namespace app
