#pragma once
#include "app/Main/HubView.h"

namespace app {

/// Evaluates a badge and the tab that sums it up. On a page that is not shown nothing is drawn.
void refreshBadge(HubView& view, HubBadge badge);
/// The same for all badges of an area that has just been built.
void refreshBadgesIn(HubView& view, HubArea area);

}  // namespace app
