#pragma once

#include <string>
#include <vector>

namespace app {
struct RunParts;
}
namespace practice {
class Account;
}

namespace player {

/// Where a run that has come to rest shows something other than the server holds, one line each. For what the
/// screen may hide or draw late (buff icons, hidden monsters), the client's record is compared.
std::vector<std::string> differences(const app::RunParts& run, practice::Account& account);

/// What a run that has come to rest has left open: blocked input, waiting tasks, values that nothing took.
std::vector<std::string> looseEnds(const app::RunParts& run);

}  // namespace player
