#pragma once
#include <functional>
#include <optional>
#include <utility>

#include "app/app.h"
#include "app/ext/Command.h"
#include "platform/scene/Node.h"

namespace app {

/// Shows the records as they are, whoever changes them: calls `draw` now, and in each frame in which one may
/// have changed.
///
/// `draw` only draws: it sends no request, opens nothing and plays no sound. A cell that has not changed
/// stays the same node, as a finger may lie on it, or the tutorial point at it.
///
/// It goes on when the actions of its node are stopped. Only what it returns stops it.
template <class Draw>
Running follow(Node& screen, Draw draw) {
  draw();
  return screen.watch([=, seen = command.changes()]() mutable {
    if (std::exchange(seen, command.changes()) != command.changes()) draw();
  });
}

/// The same for what is built anew: `draw` gets what `read` answers, and only when that has changed. These
/// are values that can be compared, not pointers to records, which are changed in place.
template <class Read, class Draw>
Running follow(Node& screen, Read read, Draw draw) {
  return follow(screen, [=, shown = std::optional<decltype(read())>()]() mutable {
    if (auto now = read(); !shown || now != *shown) draw(std::as_const(shown.emplace(std::move(now))));
  });
}

/// Removes what was opened for a state of the records once that is another one, and calls `closed`. `read`
/// answers a value like above.
template <class Read>
void closeOnChange(Node& opened, Read read, std::function<void()> closed = {}) {
  follow(opened, [=, &opened, openedFor = read()] {
    if (read() == openedFor) return;
    opened.remove();
    if (closed) closed();
  });
}

}  // namespace app
