#pragma once

namespace app {

/// Results of a claim in the tasks, the daily challenge, the sign-in, the family road and the funds.
inline constexpr int kClaimed = 0;
inline constexpr int kClaimLacksRoom = 3;

}  // namespace app
