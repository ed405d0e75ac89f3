#pragma once
#include <functional>
#include <string_view>

#include "app/app.h"
#include "platform/animation/Effect.h"
#include "platform/widgets/Layout.h"

namespace app {

/// Buttons of the hub that fold away behind a toggle. It starts folded.
class ButtonGroup : public Node {
 public:
  /// The widgets of a group and the clips of its toggle.
  struct Design {
    std::string_view members, foldButton, unfoldButton, toggleHolder;
    std::string_view unfolding, unfolded, folding;
  };
  static constexpr Design kHoldings{"anjian", "shang", "xia", "texiao", "dakai2", "daiji3", "shou2"};
  static constexpr Design kOffers{"anjian1", "shang2", "xia2", "texiao1", "dakai", "daiji2", "shou"};

  /// `folded` is called each time the group has finished folding.
  ButtonGroup(Layout& view, const Design& design, std::function<void()> folded);

 private:
  void unfold();
  void fold();

  Layout& view_;
  Design design_;
  std::function<void()> folded_;
  Effect& toggle_;
};

}  // namespace app
