#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/RunCells/GaugeKind.h"

namespace platform {
class Effect;
}

namespace app {

/// A gauge that a counter of the room fills. It is hidden at 0, plays an entry at each new value, and a
/// release when it takes effect.
class AttackGauge : public BaseSprite {
 public:
  /// `filled` is called whenever a value above 0 is drawn.
  AttackGauge(GaugeKind kind, int value, std::function<void()> tapped, std::function<void()> filled);

  /// Takes a new value of the counter. A gain plays its effect first.
  void addBuffEffect(int value);
  /// The same for the value that a room starts with: a combo that was left behind is not completed.
  void enterRoom(int value);
  /// Plays the release and empties the gauge. An empty one does nothing.
  void PlayBuffEffect();

  GaugeKind kind() const { return kind_; }
  int value() const { return value_; }

 private:
  void fallTo(int value);
  /// With `spent` it is released as soon as it shows.
  void redraw(bool spent = false);
  void showValue(int value);

  Layout& view_;
  GaugeKind kind_;
  int value_;
  std::function<void()> filled_;
  Handle<Effect> animation_;
};

}  // namespace app
