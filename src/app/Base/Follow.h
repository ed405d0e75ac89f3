#pragma once
#include <utility>

#include "app/app.h"
#include "app/ext/Command.h"
#include "platform/scene/Node.h"

namespace app {

/// Shows a part of the records as it is, whoever changes it: `draw` gets what `read` answers, now and in each
/// frame in which a message has changed that.
///
/// `read` answers values that can be compared, not pointers to records, which are changed in place. `draw`
/// only draws: it sends no request, opens nothing and plays no sound. A list follows each of its cells by
/// itself, so that a finger or the tutorial's pointer on another cell stays where it is.
template <class Read, class Draw>
Running follow(Node& screen, Read read, Draw draw) {
  auto shown = read();
  draw(std::as_const(shown));
  return screen.everyFrame([=, seen = command.told()](double) mutable {
    if (std::exchange(seen, command.told()) == seen) return;
    if (auto now = read(); now != shown) draw(std::as_const(shown = std::move(now)));
  });
}

}  // namespace app
