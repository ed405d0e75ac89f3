#include "app/Base/Ask.h"

#include "platform/scene/Stage.h"
#include "platform/scene/Touch.h"

namespace app::detail {

Subscription shieldScreen() {
  constexpr int kOrder = 1999;  // just under CommonDlg::kNoticeOrder
  constexpr double kPatienceSeconds = 5;
  Node& shield = stage.scene().adopt(make<Node>(), kOrder);
  shield.setName("replyShield").onTouch({.everywhere = true});
  // A run at double speed must not halve the patience.
  shield.after(kPatienceSeconds * stage.speed(), [&shield] { shield.remove(); });
  return Subscription([shield = Handle<Node>(shield)]() mutable { shield.remove(); });
}

}  // namespace app::detail
