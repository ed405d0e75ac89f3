/*
 * Turns counted loading steps into a bar, a number and randomly drawn decorations. `setCount` has
 * to come before `advance`, as it sets the divisor and draws the decorations; `advance` then goes
 * through `show`, which can also be called directly.
 */
#include "app/Loading/LoadingBar.h"

#include <algorithm>
#include <string>

#include "app/Data/EffectCache.h"
#include "app/Media/Visuals.h"
#include "platform/base/Random.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kFewestSteps = 100;
constexpr int kStepsAfterFull = 2;
constexpr double kDecorationIndent = 20;
constexpr char kDigits[] = "explorecommon/number/loading_shuzi.png";
constexpr Vec2 kDigit{16, 19};

}  // namespace

void LoadingBar::setCount(int steps) {
  // Small counts are raised to 100 and the bar is full two steps early: 40 steps give 98, 300 give
  // 298. The divisor can therefore not be 0.
  count_ = std::max(steps, kFewestSteps) - kStepsAfterFull;
  done_ = 0;
  shown_ = 0;
  for (int& effect : decorations_)
    effect = random(EffectCache::kFirstDecoration, EffectCache::kLastDecoration);
}

void LoadingBar::advance(int steps) {
  done_ += steps;
  show(std::min(100.0, 100.0 * done_ / count_));
}

void LoadingBar::show(double percent) {
  view_.bar("jindu").setPercent(percent);
  showNumber(int(percent));
}

void LoadingBar::showNumber(int percent) {
  Panel& holder = view_.panel("jindu_shuzi");
  if (percent > 0) view_.show("jindu_shuzi").show("baifenhao");
  holder.removeChildren();
  holder.add<Digits>(kDigits, kDigit, "/", percent).dock({1, 0.5});

  // One figure for each ninth of the bar, and one appears at a time.
  const double due = 100.0 / kDecorations * (shown_ + 1) - 100.0 / kDecorations / 2;
  // With nine figures the first is due at 11 percent, the second at 22 and the last at 100. After
  // a jump the later calls catch up, one figure each.
  if (shown_ < kDecorations && percent >= 5 && percent - 5 >= due) addDecoration(shown_++);
}

void LoadingBar::addDecoration(int number) {
  Bar& bar = view_.bar("jindu");
  // Numbers start at 0: on a bar 900 wide, number 2 stands at 220.
  const Vec2 place{bar.size().x / kDecorations * number + kDecorationIndent, bar.size().y};
  addEffect(bar, decorations_[number], {.at = place}).playThen("cs", "bd");
}

}  // namespace app
