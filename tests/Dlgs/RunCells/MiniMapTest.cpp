/*
 * Checks how rooms are laid out from their gates and how the small map follows the hero. planRooms
 * is tested alone with hand-made rooms, starting from room 1. MiniMap then reads the run from
 * playerdata, so a change there shows only after ChangeCurRoom.
 */
#include "app/Dlgs/RunCells/MiniMap.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/RoomPlan.h"
#include "tests/support/GameTest.h"

using namespace app;

namespace {

RoomMapInfo room(uint32_t onlyID, OrderedMap<int, uint32_t> gates, int isExplore = 0) {
  return {onlyID, 31, isExplore, std::move(gates)};
}

// Gate 1 leads to x - 1 and -1 to x + 1, gate 2 to y + 1 and -2 to y - 1. In the loop, room 4 is
// reached from rooms 2 and 3 but placed once, at 1,1. A line needs gates on both sides, so the
// one-way loop has none, and its last gate must not move room 1 from 0,0.
TEST(RoomPlanTest, PlacesEachLinkedRoomOnce) {
  const struct {
    std::string_view what;
    std::vector<RoomMapInfo> rooms;
    std::string_view places;
    size_t lines;
  } kLayers[] = {
      {"no record", {}, "", 0},
      {"unlinked, unknown and own room", {room(1, {{1, 9}, {2, 1}}), room(2, {})}, "1:0,0 ", 0},
      {"a loop",
       {room(1, {{-1, 2}, {2, 3}}), room(2, {{1, 1}, {2, 4}}), room(3, {{-2, 1}, {-1, 4}}),
        room(4, {{1, 3}, {-2, 2}})},
       "1:0,0 2:1,0 3:0,1 4:1,1 ",
       4},
      {"a loop of one-way gates",
       {room(1, {{1, 2}}), room(2, {{-2, 3}}), room(3, {{2, 1}})},
       "1:0,0 2:-1,0 3:-1,-1 ",
       0},
  };
  for (const auto& layer : kLayers) {
    const RoomPlan plan = planRooms(layer.rooms, 1);
    std::string places;
    for (const auto& placed : plan.rooms)
      places += concat(placed.onlyID, ":", placed.place.x, ",", placed.place.y, " ");
    EXPECT_EQ(places, layer.places) << layer.what;
    EXPECT_EQ(plan.lines.size(), layer.lines) << layer.what;
  }
}

using MiniMapTest = GameTest;

TEST_F(MiniMapTest, FollowsTheHeroAndLooksBehindDoors) {
  PveMapInfo& run = playerdata.pveMapInfo;
  run.roomMapInfos = {room(1, {{-1, 2}}, 1), room(2, {{1, 1}})};
  run.curRoomID = run.mubeiRoomID = 1;
  MiniMap& map = showCell<MiniMap>();
  EXPECT_FALSE(sees("mubei"));
  // Door 133 leads through gate -1 to room 2, which is unexplored. Room 1 has no gate behind door
  // 132, which gives no value rather than 0.
  EXPECT_EQ(map.getIsExplorByMenID(133), 0);
  EXPECT_EQ(map.getIsExplorByMenID(132), std::nullopt);

  run.curRoomID = 2;
  map.ChangeCurRoom();
  EXPECT_TRUE(sees("mubei"));
  EXPECT_FALSE(sees("diban"));
  EXPECT_EQ(map.getIsExplorByMenID(132), 1);

  map.ClearMiniMapMubei();
  EXPECT_FALSE(sees("mubei"));
}

}  // namespace
