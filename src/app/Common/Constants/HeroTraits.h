#pragma once

namespace app {

/// The sexes, as the hero sheet's column `gende` and the messages give them.
inline constexpr int kMale = 1;
inline constexpr int kFemale = 2;

/// A hero's quality is 1 to this.
inline constexpr int kQualities = 5;

/// A hero's highest energy, without his skills.
inline constexpr int kBaseEnergy = 3;
/// The points of dodge or of a critical hit that make 100 percent.
inline constexpr double kPointsOfFullRate = 121;

}  // namespace app
