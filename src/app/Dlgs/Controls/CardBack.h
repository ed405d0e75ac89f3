#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "app/app.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

// The back of a card, over a cell or an empty place, and its turning.

namespace app {

/// Covers the middle of a place with the back of a card.
void layFaceDown(Node& place);

/// Turns the back over, has the face shown, and ends when that has flashed.
Task turnFaceUp(Node& place, std::function<void()> showFace);

struct Deal {
  std::vector<Handle<Node>> places;
  /// Puts the face of a card, counted from 0, into its place, which is empty by then.
  std::function<void(int card)> showFace;
  std::optional<Vec2> pile =
      {};  ///< where on the screen the cards fly in from; without one they appear in place
};

/// Lays a back into each place, one after the other, then turns them in the same order. Ends with the last
/// flash. The cards fly over `table`.
Task dealCards(Node& table, Deal deal);

}  // namespace app
