#pragma once
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

/// Celebrates the family's present level over `parent`. A tap closes it once its opening has played.
void DisplayLiveupUI(Node& parent);

/// If a level-up waits to be shown: shows it over `parent` with its sound, and tells the host the level.
void showPendingLiveup(Node& parent);

}  // namespace app
