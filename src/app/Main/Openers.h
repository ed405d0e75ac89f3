#pragma once
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

class MainLayer;

/// Opens a place of the hub, or shows why it can't be opened.
void openPlace(MainLayer& hub, HubPlace place);

}  // namespace app
