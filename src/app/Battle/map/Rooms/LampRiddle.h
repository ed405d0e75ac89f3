#pragma once
#include <vector>

#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Board.h"

namespace app {

/// Lamps flash in an order that the player must repeat before a countdown runs out. The server judges each
/// press.
class LampRiddle : public RoomRules {
 public:
  LampRiddle(RunParts& run, const RoomKind& kind);

  void enter() override;
  bool PressLampBulb() override;

  /// The sequence that was flashed last.
  const std::vector<int>& pressGrids() const { return pressGrids_; }
  bool takesPresses() const { return pressesLeft_ > 0; }
  size_t pressesLeft() const { return pressesLeft_; }

 protected:
  /// Arms the lock again, half a second later.
  virtual void pressedWrong();
  /// Half a second after the countdown.
  virtual void timeRanOut() { ResetLockStatus(); }
  /// The lamps have left.
  virtual void solved() {}

  Task RemoveAllLampBulb();

 private:
  void onCleanup() override;
  /// The answer to `StartLampRiddle`; no items are involved.
  void OnCmdLampLockItems(StartLampsOutcome outcome);
  void OnCmdPressLampBulb(const PressLampResult& reply);
  Task endStage(PressOutcome verdict);
  void failPress(int grid);
  Task LightAllLampBulbErr();
  void startStage();
  Task FlashAllLampBulb();
  void abandonGo();
  void ResetLampStatus();

  std::vector<int> announced_;  ///< the sequence of the next stage; empty: none
  std::vector<int> pressGrids_;
  size_t pressesLeft_ = 0;
  Subscription verdict_;  ///< expected after the last press: it may clear the room
  Task flashing_;
};

}  // namespace app
