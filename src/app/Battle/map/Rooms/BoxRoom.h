#pragma once
#include <span>

#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Board.h"

namespace app {

/// Locked chests, of which the player may open one of three, or any of ten, once he has used the room's
/// switch.
class BoxRoom : public RoomRules {
 public:
  BoxRoom(RunParts& run, const RoomKind& kind);

  void enter() override;

 private:
  void opened() override;
  Task OnCmdOpenBoxResult(BoxOpened reply);
  /// Ends when the chest has left.
  Task playOpenHasItemBox(int grid, bool trapped);
  /// In the room of three, the chests that were not chosen leave.
  Task RemoveAllBoxs(int keptGrid);

  bool isOneOfThree() const { return kind().type == RoomDetailType::Room_SamXuanYi; }
  std::span<const int> chestGrids() const;
};

}  // namespace app
