#pragma once
#include "app/Battle/map/Rooms/PrizeWheel.h"

namespace app {

/// A wheel that must be played several times before the doors open. Its prizes add or take plays, or release
/// monsters.
class GuardedWheel : public PrizeWheel {
 public:
  using PrizeWheel::PrizeWheel;

  bool barsDoors() const override;
  bool IsTouchedElement(int /*grid*/) override { return true; }
  void lastMonsterDied() override { UpdatePlayNum(); }
  void AddPefectGateBox(const RoomCleared& reward) override;
  /// Not while its monsters live.
  void ResetLockStatus() override;

 private:
  Task spin(SpinWheelResult draw) override;
  /// Shows the plays that are left and arms the next, or ends the game.
  void UpdatePlayNum();

  bool over_ = false;
};

}  // namespace app
