/*
 * Builds the numbers and motions that hero and monster pop-ups share. The motions neither set a
 * starting scale nor remove the node; the caller does both.
 */
#include "app/Battle/UI/PopupLooks.h"

#include <cstdlib>

#include "platform/base/Concat.h"

namespace app {

namespace {

constexpr Vec2 kGlyph{44, 77};
constexpr int kPaleOpacity = 180;

}  // namespace

NodePtr<Digits> makeChangeNumber(std::string_view strip, int change) {
  const std::string file = concat("explorecommon/number/heroNumberChange/", strip, ".png");
  // Widened before the sign is dropped, because the lowest int has no positive counterpart:
  // -2147483648 becomes 2147483648.
  auto number = make<Digits>(file, kGlyph, "/", std::abs(int64_t(change)));
  number->setName(std::string(strip));
  return number;
}

// Lasts 0.1 + 0.8 + 0.4 = 1.3 seconds.
Action stampMotion(double scale, double lift) {
  return sequence(scaleTo(0.1, scale), delay(0.8), together(moveBy(0.4, {0, lift}), pale(0.4)));
}

Action burstMotion() {
  // The small move ends early and the delay sets the length: 0.15 + 0.8 + 0.4 = 1.35 seconds in
  // all.
  return sequence(moveBy(0.15, {0, 20}), together(delay(0.8), moveBy(0.15, {0, 2})), pale(0.4));
}

Action pale(double seconds) {
  return fadeTo(seconds, kPaleOpacity);
}

}  // namespace app
