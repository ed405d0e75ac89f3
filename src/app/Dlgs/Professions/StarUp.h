#pragma once

namespace app {

struct StarUpProfessionResult;

/// The step of the tutorial that begins in the list of professions and ends in the detail.
inline constexpr int kStarUpTutorial = 42;
inline constexpr double kStarUpTutorialDelay = 0.1;

/// Whether the profession has gained its star. If not, a tip says what was lacking.
bool checkStarUp(const StarUpProfessionResult& reply);

}  // namespace app
