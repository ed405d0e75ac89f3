#pragma once
#include "config/Settings.h"

namespace app {

/// Where files are looked for: what an update brought, then what the client ships, then stand-ins.
void setSearchPaths();

/// Starts the modules in their order, without showing anything.
void startModules(Settings start);

/// Starts the game on an open window: the modules, then the login screen.
void startUp(Settings start = buildSettings());

/// Ends what `startUp` began, for a process that goes on without the game or starts it again.
void shutDown();

/// Makes the modules that an update may have changed start from nothing.
void restartModules();

}  // namespace app
