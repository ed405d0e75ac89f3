#pragma once
#include "app/app.h"
#include "platform/widgets/Layout.h"

namespace app {

/// Shows the family in the hub's top bar, as it is from now on: its name, badge, level and experience.
void followFamily(Layout& topBar);
/// The same for gold and gems, until it is stopped.
Running followMoney(Layout& topBar);

}  // namespace app
