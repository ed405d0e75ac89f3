#pragma once
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Hall.h"

namespace app {

/// Dismisses a hero of the hall and then writes his legend, whichever dialogs are open by then. False while
/// another dismissal is pending.
bool dismissHallHero(const HallHero& hero);

}  // namespace app
