#pragma once
#include <string>
#include <vector>

namespace practice {
class Account;
}

/// The gold, gems and items of which the client has another amount than the server, one line each. While a
/// chest's gems fly to their counter, the client may have fewer.
std::vector<std::string> differencesInHoldings(const practice::Account& account, bool gemsMayFly = false);
