#pragma once
#include <string_view>

#include "app/app.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

// Numbers and words that rise from a point and go. Points are in the parent; each task ends with the removal.

namespace app {

/// A pop: it bursts to nearly twice its size, settles, rises, and fades on the last stretch. Times in
/// seconds.
struct Pop {
  double wait = 0;  ///< before the burst
  double holdLarge = 0;
  double hold = 0;  ///< at its own size
  double height = 64;
  double seconds = 0.3;  ///< for that height
  double lastStretch = 0.2;
};
inline constexpr Pop kNumberPop{.holdLarge = 0.1};                               ///< hit points, a price
inline constexpr Pop kGainPop{.hold = 0.3, .seconds = 0.5, .lastStretch = 0.3};  ///< an attribute

/// Pops any node, centred on the point.
Task popUp(Node& parent, NodePtr<> label, Vec2 at, const Pop& pop);
/// The label of a gained attribute: "攻击+3".
NodePtr<> makeGainLabel(std::string_view text);

/// A drift: it stands, then rises while it fades.
struct Drift {
  double hold = 1;
  double height = 100;
  double seconds = 0.5;
  double fade = 0.2;
};
inline constexpr Color kAmountColor{255, 246, 143};
inline constexpr Color kCardNameColor{170, 244, 98};

/// Shows a name or an amount where something has arrived.
Task driftUp(Node& parent, std::string_view text, Vec2 at, Color color = kAmountColor,
             const Drift& drift = {});

}  // namespace app
