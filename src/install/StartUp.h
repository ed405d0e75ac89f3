#pragma once
#include "config/Settings.h"

namespace app {

/// Where files are looked for: what an update brought, then what the client ships, then stand-ins.
void setSearchPaths();

/// Starts the game on an open window: modules in their order, then the login screen.
void startUp(Settings start = buildSettings());

/// Makes the modules that an update may have changed start from nothing.
void restartModules();

}  // namespace app
