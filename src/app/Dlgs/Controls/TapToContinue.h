#pragma once
#include <functional>

#include "app/app.h"
#include "platform/widgets/Layout.h"

namespace app {

/// Adds a fresh backdrop ("ui/heidi.json") that covers the screen and lives on `parent`.
Layout& addOverlay(Node& parent, int order);

/// Shows a holder with the prompt "tap to continue" in its middle.
void showContinueMark(Node& holder);

/// Shows the prompt on a backdrop ("ui/heidi.json"). The next tap removes the backdrop with all that is on
/// it, then calls.
void tapToContinue(Layout& backdrop, std::function<void()> tapped = {});
/// The same with the backdrop's own hint "tap to close".
void tapToClose(Layout& backdrop, std::function<void()> tapped = {});

}  // namespace app
