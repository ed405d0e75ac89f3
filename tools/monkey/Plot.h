#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/Dlgs/Hosts/HubHost.h"
#include "practice/run/Dice.h"

class WebServer;
namespace practice {
class Server;
}

// What the server does of its own accord, so that the random taps come to every screen.
namespace monkey {

struct Plot {
  std::string account;
  std::vector<std::string> orders;          ///< given before the login; a run order gets a seed of its own
  std::optional<app::HubPlace> haunt = {};  ///< where the player goes most often
  std::vector<std::string> habits = {};  ///< orders given often: in the hub if there is a haunt, else in runs
  std::vector<std::string> favourites = {};  ///< controls used again and again, by the ends of their paths
};

const Plot& plotOf(uint32_t seed);

struct Credentials {
  std::string name;
  std::string password;
};

/// Prepares the account with which a seed starts. The server is not open yet.
Credentials prepareAccount(practice::Server& server, const Plot& plot, practice::run::Dice& dice);

/// Lets the device find a newer version at its start.
void offerUpdate(WebServer& web);

/// An order that fits the hub, or a run.
std::string anyOrder(const practice::Server& server, const Plot& plot, bool inRun, practice::run::Dice& dice);
bool resendsRoom(std::string_view order);

}  // namespace monkey
