#pragma once

namespace app {

/// The sexes, as the hero sheet's column `gende` and the messages give them.
inline constexpr int kMale = 1;
inline constexpr int kFemale = 2;

/// A hero's quality is 1 to this.
inline constexpr int kQualities = 5;

}  // namespace app
