#pragma once
#include <optional>

#include "app/Battle/Shared/Reservations.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "platform/scene/Task.h"

namespace app {

/// The end of a cleared room: its walls fall one after the other, then the reward is laid.
class ClearSweep : public RunPart {
 public:
  explicit ClearSweep(RunParts& run);

  /// Starts the sweep if the server has announced that the room is cleared, or else as soon as it does.
  void checkPefectPassgate();
  /// Starts it in any case. A sweep that is under way goes on instead.
  void startOpenGrid();

  /// For a play that may end by starting the sweep, such as a death. It keeps the token until then.
  Subscription expect() { return expected_.add(); }

  bool isSweeping() const { return sweep_.active(); }
  /// While the sweep runs, or is announced and expected: the server has no walls any more. When it was
  /// announced too early, the player digs on by hand.
  bool reservesAllWalls() const { return isSweeping() || (announced_ && expected_.any()); }

 private:
  Task startAfterLastPlay();
  Task OpenAllGrids();
  /// False if there is nothing to open on the cell.
  bool open(int grid);

  std::optional<RoomCleared> announced_;
  RoomCleared reward_;  ///< of the sweep under way
  Reservations expected_;
  Task sweep_;
};

}  // namespace app
