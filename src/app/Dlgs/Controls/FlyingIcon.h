#pragma once
#include <optional>

#include "app/app.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

namespace app {

/// How an icon gets to its counter: it grows, waits, is tossed, waits again and flies. Times in seconds; the
/// defaults are those of a reward.
struct FlightPath {
  double startScale = 0.8;
  double grownScale = 1;
  double grow = 0.1;
  double hold = 0.1;
  Vec2 toss = {0, 80};
  double tossSeconds = 0.3;
  double pause = 0;
  double seconds = 0.3;
  double endScale = 0.5;
  std::optional<double> scaleSeconds = {};  ///< as long as the flight unless given
  int order = 19;
};

/// Flies a node between two points of its parent and removes it. Ends on arrival. The sound is the caller's.
Task flyIcon(Node& parent, NodePtr<> icon, Vec2 from, Vec2 to, const FlightPath& path = {});
/// The same with a picture of the image sheet.
Task flyIcon(Node& parent, int imageID, Vec2 from, Vec2 to, const FlightPath& path = {});

}  // namespace app
