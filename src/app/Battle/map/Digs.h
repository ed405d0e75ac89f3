#pragma once
#include <map>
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
  /// Whether a dig that has blocked the input still awaits its reply.
  bool holdsInput() const { return blocking_.has_value(); }

 private:
  Task dugSoilPross(int grid, Subscription reserved);
  void answered(const DigResult& reply);
  Task revealDoor(int grid);
  void onCmdDugSoilDrop(const DigDrop& drop);
  Task dropMoveBySoil(DigDrop drop);

  std::set<int> running_;              ///< the cells whose knock plays
  std::map<int, Subscription> asked_;  ///< the special walls whose reply is still to come, by cell
  std::optional<int> blocking_;        ///< the cell of the dig that holds the input
  Held<DigDrop> drops_;
};

}  // namespace app
