#pragma once
#include "app/Main/HubView.h"

namespace app {

/// Makes the buttons of an area that has just been built lead to their places.
void wireButtons(HubView& view, HubArea area, Handle<HubHost> hub);
/// Where a button leads. Throws for a widget that is none of the hub's buttons.
HubPlace placeBehind(HubWidget button);

}  // namespace app
