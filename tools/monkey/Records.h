#pragma once

#include <string>
#include <vector>

namespace app {
class MainLayer;
}
namespace practice {
class Account;
struct Player;
}  // namespace practice

namespace monkey {

/// Stamina, level and experience of which the client has another amount than the server.
std::vector<std::string> differencesInProgress(const practice::Player& player);

/// What the hub's top bar shows of the family's name, gold and gems, if the server holds otherwise.
std::vector<std::string> differencesInTopBar(const practice::Player& player, app::MainLayer& hub);

/// The client's records that differ from the account, of those that pushes and replies keep up to date.
std::vector<std::string> differencesInRecords(const practice::Player& player);

/// The same for all that a login sends: also the run, the counters that the family's page asks for anew, and
/// items and mails, whose marks as seen get no reply and may cross a push.
std::vector<std::string> differencesAfterLogin(const practice::Player& player);

/// The questions of the run to which the server has no answer, and which no dialog asks.
std::vector<std::string> lostQuestions(const practice::Player& player);

/// All that the server holds of an account, to notice that it has changed.
std::string recordsOf(const practice::Account& account);

}  // namespace monkey
