#pragma once

#include <string>
#include <vector>

namespace practice {
struct Player;
}

namespace monkey {

/// The currencies, experience and items of which the client has another amount than the server.
std::vector<std::string> differencesInHoldings(const practice::Player& player);

/// The client's records that differ from the account: all that a login sends and a screen shows.
std::vector<std::string> differencesInRecords(const practice::Player& player);

}  // namespace monkey
