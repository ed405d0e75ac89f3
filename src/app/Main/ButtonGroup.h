#pragma once
#include <string_view>

#include "app/app.h"
#include "platform/animation/Effect.h"
#include "platform/widgets/Layout.h"

namespace app {

/// Buttons of the hub that fold away behind a toggle, whose badge sums up theirs. It starts folded.
class ButtonGroup : public Node {
 public:
  /// The widgets of a group and the clips of its toggle.
  struct Design {
    std::string_view members, foldButton, unfoldButton, toggleHolder;
    std::string_view unfolding, unfolded, folding;
    std::string_view badge;
    bool (*lit)();  ///< asked each time the group has folded
  };
  static const Design kHoldings, kOffers;

  ButtonGroup(Layout& view, const Design& design);

 private:
  void unfold();
  void fold();
  void showFolded();

  Layout& view_;
  Design design_;
  Effect& toggle_;
};

}  // namespace app
