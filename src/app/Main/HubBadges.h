#pragma once
#include "app/Main/HubView.h"

namespace app {

/// From now on the badges of an area that has just been built are lit while there is something to do.
void followBadges(HubView& view, HubArea area);

}  // namespace app
