#pragma once
#include <functional>
#include <string_view>

#include "app/app.h"

namespace app {

/// Every way back to the login: it replaces whatever scene runs. The start-up sets the function.
extern std::function<void()> returnToLogin;
/// An update has been put in place: the game's modules start anew, then the login.
extern std::function<void()> reloadScript;

// Each of these notices has one button, which leads back to the login.

/// The server can't be reached, or is closed for maintenance.
void showMaintenanceNotice();
/// The connection was lost inside the game.
void showDisconnectionNotice();
bool showsDisconnectionNotice();

/// Why the login or the first loading failed.
enum class EntryFailure { ConnectionLost, NoAnswer, BrokenData };
std::string_view failureText(EntryFailure why);
void showEntryFailure(EntryFailure why);

/// The time-out of each step of the login and the first loading, in seconds.
constexpr double kEntryTimeout = 30;

}  // namespace app
