/*
 * Lays out the rooms as icons joined by lines and moves a marker between them. The constructor
 * copies the room records and the current room id, has the rooms planned on a grid, and turns grid
 * places into positions. Later calls change only icons and the current id, while the copied
 * records keep answering the questions about explored rooms. Icons are found by the unique id of
 * the room.
 */
#include "app/Dlgs/RunCells/MiniMap.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/RoomPlan.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr std::string_view kRoomLayout = "ui/map1.json";
constexpr std::string_view kVerticalLine = "ui/map2.json";
constexpr std::string_view kHorizontalLine = "ui/map3.json";
constexpr int kPlainRoom = 1;
constexpr int kKindOrder = 20;

/// The pictures of special rooms, by `leixing`.
constexpr struct {
  int kind;
  int imageID;
} kKindPictures[] = {{2, 253}, {3, 252}, {4, 252}};

/// The direction of each door.
constexpr struct {
  int doorID;
  int direction;
} kDoors[] = {{132, 1}, {130, 2}, {133, -1}, {131, -2}};

void showFloor(Layout& room, bool explored) {
  room.showOnly(explored ? "diban2" : "diban", {"diban", "diban2"});
}

}  // namespace

MiniMap::MiniMap()
    : records_(playerdata.pveMapInfo.roomMapInfos), curRoomID_(playerdata.pveMapInfo.curRoomID) {
  // Throwaway layouts are made just to measure a room and a line, as both sizes set the grid
  // spacing.
  const Vec2 roomSize = make<Layout>(kRoomLayout)->widget("diban").size();
  const double lineLength = make<Layout>(kHorizontalLine)->widget("Image_2").size().x;
  const auto centreOf = [&](Vec2 place) {
    // With rooms of 40 by 40 and lines of 10, place (1, 0) has its centre at (70, 20). The line
    // leading there from (0, 0) is centred at x = 45, in the middle of the gap from 40 to 50.
    return Vec2{place.x * (roomSize.x + lineLength), place.y * (roomSize.y + lineLength)} + roomSize / 2;
  };

  const RoomPlan plan = planRooms(records_, curRoomID_);
  for (const auto& line : plan.lines)
    add<Layout>(line.step.x == 0 ? kVerticalLine : kHorizontalLine)
        .setAnchor({0.5, 0.5})
        .setPosition(centreOf(line.from + line.step / 2));
  for (const auto& room : plan.rooms)
    addRoom(*findBy(records_, &RoomMapInfo::roomOnlyID, room.onlyID), centreOf(room.place));
  // Comes after the rooms are added, because it ignores ids that have no icon yet.
  showCurrent(curRoomID_, true);
}

void MiniMap::addRoom(const RoomMapInfo& room, Vec2 at) {
  Layout& view = add<Layout>(kRoomLayout);
  view.setAnchor({0.5, 0.5}).setPosition(at);
  Icon& icon = icons_[room.roomOnlyID];
  icon.view = view;
  showFloor(view, room.isExplore != 0);

  const auto row = config.find<MazeMapRow>(room.roomID);
  // A room without a row gets kind 0, which matches neither a plain room nor any picture.
  const int kind = row ? int(row->leixing) : 0;
  view.widget("mubei").setVisible(kind == kPlainRoom && room.roomOnlyID == playerdata.pveMapInfo.mubeiRoomID);
  for (const auto& picture : kKindPictures)
    if (picture.kind == kind)
      icon.kind = addPicture(view, picture.imageID, kKindOrder).fitWidth(view.size().x);
}

// The marker takes the place of the tombstone and the kind picture, so both are hidden while it is
// shown and can return when it leaves.
void MiniMap::showCurrent(uint32_t roomOnlyID, bool isCurrent) {
  if (!icons_.contains(roomOnlyID)) return;
  const Icon& icon = icons_.at(roomOnlyID);
  icon.view->widget("zhuti").setVisible(isCurrent);
  icon.view->widget("mubei").setVisible(!isCurrent && roomOnlyID == playerdata.pveMapInfo.mubeiRoomID);
  if (icon.kind) icon.kind->setVisible(!isCurrent);
}

void MiniMap::ChangeCurRoom() {
  // The marker must leave the old room before `curRoomID_` is overwritten, or the old id would be
  // lost.
  showCurrent(curRoomID_, false);
  curRoomID_ = playerdata.pveMapInfo.curRoomID;
  showCurrent(curRoomID_, true);
  // Only the floor is redrawn as explored; `records_` stays as it was.
  if (icons_.contains(curRoomID_)) showFloor(*icons_.at(curRoomID_).view, true);
}

void MiniMap::ClearMiniMapMubei() {
  for (const auto& [roomOnlyID, icon] : icons_) icon.view->hide("mubei");
}

std::optional<int> MiniMap::getIsExplorByMenID(int doorID) const {
  const RoomMapInfo* room = findBy(records_, &RoomMapInfo::roomOnlyID, curRoomID_);
  // Translates the door into a direction and follows it to the neighbour: door 130 is direction 2.
  // An unknown door, or one that leads nowhere from this room, gives nothing.
  for (const auto& door : kDoors)
    if (room && door.doorID == doorID && room->passToRoomID.contains(door.direction))
      return getIsExplored(room->passToRoomID.get(door.direction));
  return {};
}

std::optional<int> MiniMap::getIsExplored(uint32_t roomOnlyID) const {
  const RoomMapInfo* room = findBy(records_, &RoomMapInfo::roomOnlyID, roomOnlyID);
  return room ? std::optional(room->isExplore) : std::nullopt;
}

}  // namespace app
