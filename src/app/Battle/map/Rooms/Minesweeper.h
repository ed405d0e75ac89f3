#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Board.h"

namespace app {

/// Monsters hide under marked walls. An altar kills them where they lie, until it is used up or one is dug
/// out.
class Minesweeper : public RoomRules {
 public:
  Minesweeper(RunParts& run, const RoomKind& kind);

  void enter() override;
  void dug(int grid) override;

 private:
  Task OnCmdSaoLeiResult(ProbeWallResult reply);
};

}  // namespace app
