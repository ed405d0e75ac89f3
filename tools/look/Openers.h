#pragma once

namespace app {
class MainLayer;
struct RunParts;
}  // namespace app

// The ways in which a screen puts the hub or the account's run on the stage.
namespace look {

/// Builds the hub at once, without the loading screen and what the scene opens after it.
app::MainLayer& openHub();
/// Builds the run at once, without the loading screen.
app::RunParts& openRun();

/// As in play, through the loading screen. The screen's steps wait for "hubUI".
void loadHub();
/// As in play, through the loading screen. The screen's steps wait for "adventureScreen".
void loadRun();

}  // namespace look
