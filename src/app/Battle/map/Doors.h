#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"

namespace app {

class TerrainExitRecord;

/// The exits of a room, which some kinds of room bar until their monsters are dead or their puzzle is over.
class Doors : public RunPart {
 public:
  explicit Doors(RunParts& run);

  /// Bars the doors if the room's kind asks for it just now: on entry, and when a dig has uncovered one.
  void AddRoomDoors();
  /// After a monster has left: once none lives, the room's kind decides how it goes on.
  void RemoveRoomDoors();

  /// Bars or opens every door, also one under a wall.
  void lock();
  void unlock();

  /// How long a room that bars its doors late waits before it bars or opens them.
  static constexpr double kLateDelay = 0.5;

 private:
  std::vector<TerrainExitRecord*> doors() const;

  std::vector<int> menGrid_;
};

}  // namespace app
