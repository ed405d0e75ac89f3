#include "app/Base/Ask.h"

#include "platform/scene/Stage.h"
#include "platform/scene/Touch.h"
#include "platform/widgets/Button.h"

namespace app::detail {

Subscription shieldScreen() {
  constexpr int kOrder = 1999;  // just under CommonDlg::kNoticeOrder
  constexpr double kPatienceSeconds = 5;
  constexpr Color kDim{170, 170, 170};  // a tint, as the screen may change the look of the button meanwhile
  Node& shield = stage.scene().adopt(make<Node>(), kOrder);
  shield.setName("replyShield").onTouch({.everywhere = true});
  shield.run(sequence(realDelay(kPatienceSeconds), removeSelf()));

  Handle<Button> tapped;
  if (auto* button = dynamic_cast<Button*>(stage.tapped())) tapped = *button;
  if (tapped) tapped->setTint(kDim);
  return Subscription([=, shield = Handle<Node>(shield)]() mutable {
    shield.remove();
    if (tapped) tapped->setTint({});
  });
}

}  // namespace app::detail
