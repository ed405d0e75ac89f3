#pragma once
#include "app/Common/Constants/RequestKinds.h"
#include "app/app.h"
#include "platform/scene/Node.h"

// The state of each page of the help book, which the server keeps, and the help button that shakes while a
// page is new.

namespace app {

HelpState helpState(int page);
/// Raises the state of a page, here and on the server. It never falls.
void raiseHelpState(int page, HelpState state);

/// The player meets a feature on this screen: if its page is still locked, it becomes new after the delay.
void ShakeHelpIcon(Node& screen, int page, double delay);
/// Shakes the button while a page is new.
void followHelpHints(Node& button);

}  // namespace app
