#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Board.h"

namespace app {

class TerrainBaoxiang;

/// A locked chest opens if the monsters die in the order in which they carry its key. A wrong kill destroys
/// it.
class OrderedKill : public RoomRules {
 public:
  OrderedKill(RunParts& run, const RoomKind& kind);

  void enter() override;
  bool IsTouchedElement(int grid) override;
  /// Darkens all monsters but the one with the key.
  void ResetRoomResult() override;

 private:
  void OnCmdNotityAttactMonster(const OrderedKillProgress& push);
  Task unlockChest();
  Task passKeyTo(int grid);
  Task destroyChest(int keyGrid);
  void showKey(int grid, bool shown);
  void brighten(int grid);
  TerrainBaoxiang* chest() const;
};

}  // namespace app
