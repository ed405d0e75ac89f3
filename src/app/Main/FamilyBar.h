#pragma once
#include "app/app.h"
#include "platform/widgets/Layout.h"

// What the hub's top bar shows of the family. Each function draws from the player's record.

namespace app {

/// The name, and the badge with the family's level.
void showNameAndBadge(Layout& topBar);
void UpdateExpSlider(Layout& topBar);
void showGoldAndGems(Layout& topBar);
/// Hides the offers that have nothing left to give.
void showOffers(Layout& topBar);

}  // namespace app
