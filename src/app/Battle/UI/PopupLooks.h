#pragma once
#include <string_view>

#include "app/app.h"
#include "platform/scene/Action.h"
#include "platform/widgets/Digits.h"

// What pops up alike over the hero and over a monster.
namespace app {

/// A change of hit points or shield, named after its strip. The strip gives the colour and the sign.
NodePtr<Digits> makeChangeNumber(std::string_view strip, int change);

/// The scale at which a stamped name starts.
inline constexpr double kStampStartScale = 4;

/// A name shrinks to `scale`, stands, and rises by `lift` while it pales.
Action stampMotion(double scale, double lift);
/// The name of a buff that hurts jumps up, stands and pales.
Action burstMotion();
/// To the opacity at which a name leaves.
Action pale(double seconds);

}  // namespace app
