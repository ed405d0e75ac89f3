#pragma once
#include "app/Battle/Terrain/Elements/TerrainRoomDoor.h"

namespace app {

/// A way out of the room. It shows the reward behind it, and a bar while the room keeps it shut.
class TerrainExitRecord : public TerrainRoomDoor {
 public:
  using TerrainRoomDoor::TerrainRoomDoor;

  void custom() override;
  /// The server has refused the tap on it. A hero who still waits for the answer to another tap stays.
  void refuse() { refused_ = true; }

  /// Comes into view where a wall has fallen.
  Task PlayChuxianEffect();
  /// Shows the element that waits behind the door, unless one shows already.
  void AddRewardEffect(int elementId);

  void AddLockDoorEffect();
  /// The door is locked until the bar has gone.
  void RemoveLockDoorEffect();
  bool getLockDoor() const { return bool(lockDoorEff_); }

 private:
  void askToLeave();
  Handle<Effect> doorDisplay_;
  Handle<Effect> lockDoorEff_;
  bool unlocking_ = false;
  bool refused_ = false;
  int rewardId_ = 0;
};

}  // namespace app
