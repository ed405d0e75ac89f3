#pragma once
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

struct BadgeLook {
  bool small = false;  ///< for sub-tabs and folded groups of buttons
  Vec2 at = {20, 0};   ///< its centre in the holder
};

/// Switches the mark that says "there is something to do here". A badge that is on already is not restarted.
/// Answers whether it has just appeared.
bool showBadge(Node& holder, bool on, BadgeLook look = {});

/// Switches the light that runs round a button worth pressing.
void showGlow(Node& button, bool on);

}  // namespace app
