#pragma once
#include "app/app.h"

namespace app {

/// Where files are looked for: what an update brought, then what the client ships, then stand-ins.
void setSearchPaths();

/// Starts the game on an open window: settings, modules in their order, the login screen.
void startUp();

/// Makes the modules that an update may have changed start from nothing.
void restartModules();

}  // namespace app
