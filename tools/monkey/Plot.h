#pragma once

#include <string>

#include "practice/run/Dice.h"

class WebServer;
namespace practice {
class Server;
}

// What the server does of its own accord, so that the random taps come to every screen.
namespace monkey {

struct Credentials {
  std::string name;
  std::string password;
};

/// Prepares the account with which a seed starts. The server is not open yet.
Credentials prepareAccount(practice::Server& server, uint32_t seed, practice::run::Dice& dice);

/// Lets the device find a newer version at its start.
void offerUpdate(WebServer& web);

/// An order that fits the hub, or a run.
std::string anyOrder(const practice::Server& server, bool inRun, practice::run::Dice& dice);
bool resendsRoom(std::string_view order);

}  // namespace monkey
