#pragma once
#include "app/app.h"
#include "platform/scene/Handle.h"

namespace app {

/// While this screen is shown, the device's back key asks whether to leave the game. On phones whose host
/// asks that itself, the host does.
void quitOnBackKey(Node& screen);

}  // namespace app
