#pragma once
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Network/messages/Board.h"

namespace app {

class TerrainElement;

/// A highlight runs around a ring of prizes and stops on the one that the server has drawn. That one stays.
class PrizeWheel : public RoomRules {
 public:
  PrizeWheel(RunParts& run, const RoomKind& kind);

  void enter() override;
  bool IsTouchedElement(int grid) override;

 protected:
  virtual Task spin(SpinWheelResult draw);
  /// Runs the highlight from a place of the ring until it has rested on a cell. For a cell outside the ring
  /// it runs one more round and goes out.
  Task MoveXuanZhuanEffect(int firstStep, int endGrid);
  void RemoveXuanZhuanEffect() { highlight_.remove(); }
  /// Clears the wheel and the ring, but for one cell.
  Task RemoveXuanZhuanItem(int keptGrid);
  static bool isOnRing(int grid);

 private:
  /// The answer to a spin, not the state of a round.
  Task OnCmdRoundStatus(SpinWheelResult reply);
  void AddXuanZhuanEffect(int grid);
  void clearCell(int grid, TerrainElement* object);

  Handle<Node> highlight_;
};

}  // namespace app
