#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct DigResult;
class TerrainElement;

/// Turns a tap on the board into the one request that it means, or refuses it with a tip.
class BoardTaps : public RunPart {
 public:
  explicit BoardTaps(RunParts& run);

  /// Does what a tap on a cell in sight does in the present input state.
  void autoOperate(int grid);
  /// Asks the server what a tap on the cell does. The answer may bring loot or cards: until then the hero
  /// stays in the room.
  void ask(int grid);

 private:
  void touchEnded(Vec2 point);
  void tapCell(int grid);
  /// False if no monster takes the tap.
  bool tapMonster(int grid);
  void tapObject(TerrainElement& object);
  /// An answer that shows nothing by itself may come ahead of the loot.
  Task awaitOutcome();
  /// The knock and the tip of a cell that takes no tap.
  void knockInVain(int grid, std::string_view tip);

  struct Asked {
    int grid;
    Subscription stay;  ///< empty for an exit, whose answer he need not wait for
  };
  std::vector<Asked> asked_;
  Running holdTimer_;  ///< runs while a touch can still become a tap
};

/// Whether it answers the tap on a cell. A refusal need not name one.
bool answersTap(const DigResult& reply, int grid);

}  // namespace app
