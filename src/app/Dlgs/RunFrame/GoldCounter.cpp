/*
 * Rolls a number up as an odometer does. rollTo chooses the values on the way, roll replaces the
 * digit labels for one value, and addDigit creates and places a label. digits_ holds the label
 * that now stands at each place, so rollTo waits for each roll before it starts the next.
 */
#include "app/Dlgs/RunFrame/GoldCounter.h"

#include <algorithm>
#include <ranges>

#include "platform/widgets/Digits.h"
#include "platform/widgets/Panel.h"

namespace app {

namespace {

constexpr Vec2 kGlyph{30, 38};
constexpr Vec2 kWindowSize{270, 38};
constexpr double kRightEdge = 91;
constexpr Vec2 kRoll{0, 25};
constexpr double kRollIn = 0.04;
constexpr double kRollOut = 0.05;
constexpr double kPause = 0.02;
constexpr int kSteps = 20;
constexpr int kLeastStep = 9;

}  // namespace

GoldCounter::GoldCounter() : window_(add<Panel>().setClips(true)) {
  setName("goldCounter");
  window_.setSize(kWindowSize).setAnchor({0.5, 0.5});
  digits_[0] = addDigit(0, 0);
}

Digits& GoldCounter::addDigit(int place, int digit) {
  Digits& label = window_.add<Digits>("explorecommon/number/jinzi.png", kGlyph, digit);
  // Labels hang by their right edge, 30 apart: the ones end at x 226 of the window, the hundreds
  // at 166.
  label.setAnchor({1, 0.5}).setPosition(kWindowSize / 2 + Vec2{kRightEdge - place * kGlyph.x, 0});
  return label;
}

Task GoldCounter::rollTo(int total) {
  // A total of 1000 takes 20 steps of 50. For 100 the least step of 9 applies: 11 full steps and a
  // last one of 1. With 0 nothing rolls.
  const int step = std::max(kLeastStep, total / kSteps);
  for (int shown = 0; shown < total;) {
    shown += std::min(step, total - shown);
    co_await roll(shown);
    co_await seconds(kPause);
  }
}

// Every place in use rolls, also one whose digit stays.
Task GoldCounter::roll(int value) {
  for (int place = 0; place < kPlaces && value > 0; ++place, value /= 10) {
    // A place used for the first time gets a 0, so that there is a digit to roll out.
    Digits& old = digits_[place] ? *digits_[place] : addDigit(place, 0);
    old.run(sequence(moveBy(kRollOut, kRoll), removeSelf()));
    // The last place takes the whole rest: 123456 leaves 12 there, before 3, 4, 5 and 6.
    Digits& next = addDigit(place, place + 1 < kPlaces ? value % 10 : value);
    next.setPosition(next.position() - kRoll).run(moveBy(kRollIn, kRoll));
    digits_[place] = next;
  }
  // Waits for the slower of the two moves, the one that rolls out.
  co_await seconds(kRollOut);
}

std::string GoldCounter::shownText() const {
  std::string text;
  for (const auto& digit : digits_ | std::views::reverse)
    if (digit) text += digit->get();
  return text;
}

}  // namespace app
