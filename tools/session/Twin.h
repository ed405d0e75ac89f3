#pragma once
#include <functional>
#include <string>

/// Runs something in a copy of this process and returns its answer. The copy ends with it, so whatever it
/// does to the game, the server or the files, nothing changes here. Client and server must have handled all
/// that the other has sent; in the copy they go on over a connection of their own. Throws when it crashes.
std::string askTwin(const std::function<std::string()>& question);
