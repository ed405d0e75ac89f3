#pragma once
#include <optional>
#include <vector>

#include "practice/run/Play.h"

namespace practice::run {

/// The rules of the rooms with one of these kinds (column `leixing1`). Every hook but `build` may be null.
struct RoomKind {
  std::vector<RoomDetailType> kinds;
  void (*build)(Play&);
  /// A tap on an object: what it has met, or nothing to leave it to the object's own rule.
  std::optional<PickGood> (*onTap)(Play&, int grid) = nullptr;
  void (*onDug)(Play&, int grid) = nullptr;
  /// A monster was struck and lives.
  void (*onHit)(Play&, Monster&) = nullptr;
  /// A monster has left the room, dead or alive.
  void (*onGone)(Play&, Monster&) = nullptr;
  /// The last monster has gone. Without this hook the room is cleared.
  void (*onEmpty)(Play&) = nullptr;
  bool (*isLocked)(const Room&) = nullptr;
  bool hasSolidWalls = false;
};

/// Adds a kind of room: define one constant of this type in its file.
struct RoomRegistration {
  explicit RoomRegistration(RoomKind kind);
};

/// An unknown kind has the rules of a plain room.
const RoomKind& kindOf(const Room& room);
bool isDoorLocked(const Room& room);
/// For `isLocked`.
bool whileMonstersLive(const Room& room);

/// Makes the room of the run's current layer.
void buildRoom(Play& play);

}  // namespace practice::run
