#pragma once
#include "app/Common/Constants/Battle.h"
#include "app/app.h"

namespace platform {
class Node;
}

namespace app {

class RoomRules;
struct RunParts;

/// When a room bars its doors against its monsters.
enum class Barring {
  Never,
  AtOnce,
  Late,  ///< half a second after entry, and they open as late; in between they refuse taps all the same
};

/// What sets a kind of room apart.
struct RoomKind {
  RoomDetailType type;
  RoomRules& (*addRules)(Node& room, RunParts& run, const RoomKind& kind);
  Barring barring = Barring::Never;
  int lockGrid = 22;  ///< where the object stands that starts its puzzle
  bool wallsCanBeDug = true;
};

/// A type that the table lacks is a plain room.
const RoomKind& roomKindOf(RoomDetailType type);

}  // namespace app
