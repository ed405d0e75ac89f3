#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Run.h"

namespace app {

/// A small plan of the rooms of the current layer. Its origin is the lower-left corner of the room in which
/// the hero stood when it was built. No screen opens it.
class MiniMap : public BaseSprite {
 public:
  MiniMap();

  /// Moves the marker to the room that the run's record names now.
  void ChangeCurRoom();
  /// Hides the tombstone on every room.
  void ClearMiniMapMubei();

  // Both answer from the records as they were when the map was built.
  /// `isExplore` of the room behind a door of the current room.
  std::optional<int> getIsExplorByMenID(int doorID) const;
  /// The room's `isExplore`, a number; nothing for a room that the map lacks.
  std::optional<int> getIsExplored(uint32_t roomOnlyID) const;

 private:
  struct Icon {
    Handle<Layout> view;
    Handle<Node> kind;  ///< of a special room
  };

  void addRoom(const RoomMapInfo& room, Vec2 at);
  void showCurrent(uint32_t roomOnlyID, bool isCurrent);

  std::vector<RoomMapInfo> records_;
  uint32_t curRoomID_;
  std::map<uint32_t, Icon> icons_;
};

}  // namespace app
