#pragma once
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Hall.h"

namespace app {

/// The result of a dismissal that leaves no room in the warehouse for the hero's equipment.
inline constexpr int kDismissalNoRoom = 2;

/// Dismisses a hero of the hall and then writes his legend, whichever dialogs are open by then. False while
/// another dismissal is pending.
bool dismissHallHero(const HallHero& hero);

}  // namespace app
