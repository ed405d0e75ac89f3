/*
 * Draws a counter as a looping animation with a number and a bar. New values come in through
 * `addBuffEffect` or `enterRoom`, and all drawing ends in `redraw`, which plays an entry clip and
 * shows the numbers once it has finished. `value_` is shared by these steps and may change while a
 * clip still runs, so the callbacks matter as much as the calls.
 */
#include "app/Dlgs/RunCells/AttackGauge.h"

#include <algorithm>

#include "app/Media/Visuals.h"
#include "app/Network/messages/Run.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kGainEffect = 117;
constexpr int kHighestCount = 5;  ///< the last count that has a clip
constexpr Vec2 kGaugePlace{30, 50};
constexpr Vec2 kGainPlace{20, 50};
constexpr int kGaugeOrder = 10;
constexpr int kGainOrder = 20;

/// What a gauge plays, and whether it counts to three or reads as a percentage.
constexpr struct Look {
  GaugeKind kind;
  int effect;
  bool counts;
} kLooks[] = {
    {GaugeKind::Crit, 368, false},
    {GaugeKind::Dodge, 372, false},
    {GaugeKind::Suppression, 364, true},
    {GaugeKind::Combo, 363, true},
};

// The result of the search is dereferenced unchecked, so every `GaugeKind` needs a line in
// `kLooks`.
const Look& lookOf(GaugeKind kind) {
  return *std::ranges::find(kLooks, kind, &Look::kind);
}

}  // namespace

AttackGauge::AttackGauge(GaugeKind kind, int value, std::function<void()> tapped,
                         std::function<void()> filled)
    : view_(addLayout("ui/gongjixiaoguoUI.json")), kind_(kind), value_(value), filled_(std::move(filled)) {
  setName(concat("gauge", int(kind)));
  view_.panel("gongjixiaoguo").onClick(std::move(tapped));
  // Needs `value_` and `filled_` to be set, since a value above 0 calls `filled_` from within the
  // constructor.
  redraw();
}

void AttackGauge::addBuffEffect(int value) {
  if (value == value_) return;
  if (value < value_) return fallTo(value);
  // The value counts at once, but the gauge is drawn only when the gain effect ends.
  value_ = value;
  view_.show("Panel_24");
  playEffect(view_.panel("gongjixiaoguo"), kGainEffect, {.at = kGainPlace, .order = kGainOrder},
             [this] { redraw(); });
}

void AttackGauge::enterRoom(int value) {
  // A lower value is drawn directly and bypasses `fallTo`, which could take a drop to 0 for a
  // completed combo.
  if (value >= value_) return addBuffEffect(value);
  value_ = value;
  redraw();
}

void AttackGauge::PlayBuffEffect() {
  if (!animation_) return;
  animation_->playOnce("shifang", [this] {
    // The value falls to 0 only after the release clip, so `value()` still gives the old one while
    // it plays.
    value_ = 0;
    redraw();
  });
}

void AttackGauge::fallTo(int value) {
  // The server may reset the combo with the blow that completes it. Then the full count never arrives.
  const bool completed = kind_ == GaugeKind::Combo && value_ == kFullCount - 1 && value == 0;
  // With a full count of 3, a combo going from 2 to 0 is drawn as 3 and then released, which
  // brings it to 0.
  value_ = completed ? kFullCount : value;
  redraw(completed);
}

void AttackGauge::redraw(bool spent) {
  view_.panel("Panel_24").setVisible(value_ != 0);
  if (value_ == 0) {
    view_.hide("jindu").hide("wucao").hide("jishu");
    return animation_.remove();
  }
  const Look& look = lookOf(kind_);
  // There is no clip for such a count, so what was drawn before stays, though `value_` keeps the
  // new number.
  if (look.counts && (value_ < 0 || value_ > kHighestCount)) return;
  if (value_ > 0) filled_();

  const bool full = look.counts ? value_ == kFullCount || value_ == kHighestCount : value_ == kFullGauge;
  // A count of 4 plays "a4", while a percentage plays "a1" whatever its value.
  const std::string entry = concat("a", look.counts ? value_ : 1);
  animation_.remove();
  animation_ = addEffect(view_.panel("gongjixiaoguo"), look.effect,
                         {.clip = entry, .at = kGaugePlace, .order = kGaugeOrder});
  // `shown` is a copy, so the numbers match the clip that was started even if `value_` changes
  // before it ends.
  animation_->playThen(entry, full ? "daiji2" : "daiji1", [this, spent, shown = value_] {
    showValue(shown);
    if (spent) PlayBuffEffect();
  });
}

void AttackGauge::showValue(int value) {
  const bool counts = lookOf(kind_).counts;
  view_.text("jishu").set(value, counts ? concat("/", kFullCount) : "").setVisible(true);
  view_.bar("jindu").setPercent(counts ? value * 100.0 / kFullCount : value).setVisible(true);
  view_.panel("wucao").setVisible(counts);
}

}  // namespace app
