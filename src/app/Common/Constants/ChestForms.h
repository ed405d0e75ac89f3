#pragma once

namespace app {

/// Where a chest stands, as `ClaimChest::form` says it.
inline constexpr int kGateChest = 1;
inline constexpr int kLessonChest = 2;

}  // namespace app
