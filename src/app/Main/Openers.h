#pragma once
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

class MainLayer;

/// Opens a place of the hub, or tells the player why not.
void openPlace(MainLayer& hub, HubPlace place);

}  // namespace app
