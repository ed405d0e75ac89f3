#pragma once
#include <deque>
#include <optional>
#include <set>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "platform/scene/Task.h"

namespace app {

/// The hero's digs. A dig runs on its own timing and does not wait for the server; what falls out of the wall
/// is laid when both the wall is gone and the server has named it.
class Digs : public RunPart {
 public:
  explicit Digs(RunParts& run);

  /// A tap on the wall of a cell, in a room whose walls can be dug: asks the server and, unless the wall is a
  /// special one, digs. A dark wall, the hole and a reserved wall take no tap.
  void tapWall(int grid);
  /// The server has ended a turn. If it was that of a dig, answers the hold of the input, which may be empty.
  std::optional<Subscription> endTurn();

 private:
  /// A tap on a wall that the server has not settled yet. It answers a special wall once; after an ordinary
  /// one it also ends the turn, in either order, unless it knows of nobody who waits for his.
  struct Dig {
    int grid;
    bool isSpecial;
    Subscription held;  ///< a special wall itself, or the input
    bool isAnswered = false;
  };

  Task dugSoilPross(int grid, Subscription reserved);
  void answered(const DigResult& reply);
  Task revealDoor(int grid);
  void onCmdDugSoilDrop(const DigDrop& drop);
  Task dropMoveBySoil(DigDrop drop);

  std::set<int> running_;  ///< the cells whose knock plays
  std::deque<Dig> digs_;
  Held<DigDrop> drops_;
};

}  // namespace app
