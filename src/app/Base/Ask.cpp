#include "app/Base/Ask.h"

#include "platform/scene/Stage.h"
#include "platform/scene/Touch.h"
#include "platform/widgets/Button.h"

namespace app::detail {
namespace {

/// Takes touches, under the notices only, for some of the player's seconds.
Node& addShield(std::string name, const TouchHandler& touches, double seconds) {
  constexpr int kOrder = 1999;  // just under CommonDlg::kNoticeOrder
  Node& shield = stage.scene().adopt(make<Node>(), kOrder);
  shield.setName(std::move(name)).onTouch(touches).run(sequence(realDelay(seconds), removeSelf()));
  return shield;
}

/// On a good line the reply comes before the second half of a double tap, which must not pay again, nor meet
/// what the reply has moved under the finger.
void shieldFromDoubleTap(const Button& tapped) {
  constexpr double kBetweenHalves = 0.12;  // whoever taps four times a second is slower
  const Rect place = tapped.screenBox();
  addShield("doubleTap", {}, kBetweenHalves).setPosition(place.origin).setSize(place.size);
}

}  // namespace

Subscription shieldScreen() {
  constexpr double kPatienceSeconds = 5;
  constexpr Color kDim{170, 170, 170};  // a tint, as the screen may change the look of the button meanwhile
  Handle<Node> shield = addShield("replyShield", {.everywhere = true}, kPatienceSeconds);

  Handle<Button> tapped;
  if (auto* button = dynamic_cast<Button*>(stage.tapped())) tapped = *button;
  if (tapped) {
    tapped->setTint(kDim);
    shieldFromDoubleTap(*tapped);
  }
  return Subscription([=]() mutable {
    shield.remove();
    if (tapped) tapped->setTint({});
  });
}

}  // namespace app::detail
