#pragma once
#include <optional>

#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "platform/scene/Task.h"

namespace app {

/// The end of a cleared room: its walls fall one after the other, then the reward is laid.
class ClearSweep : public RunPart {
 public:
  explicit ClearSweep(RunParts& run);

  /// Starts the sweep if the server has announced that the room is cleared.
  void checkPefectPassgate();
  /// Starts it in any case. A sweep that is under way goes on instead.
  void startOpenGrid();

  bool isSweeping() const { return sweep_.active(); }
  /// From the fall of the last monster until the sweep has ended: the server has no walls any more.
  bool wallsAreFalling() const;

 private:
  Task OpenAllGrids();
  /// False if there is nothing to open on the cell.
  bool open(int grid);

  std::optional<RoomCleared> announced_;
  RoomCleared reward_;  ///< of the sweep under way
  Task sweep_;
};

}  // namespace app
