#include "app/Main/ButtonGroup.h"

#include "app/Media/Visuals.h"

namespace app {

constexpr int kToggleEffect = dbEID::ID_45;
constexpr std::string_view kFolded = "daiji1";

ButtonGroup::ButtonGroup(Layout& view, const Design& design, std::function<void()> folded)
    : view_(view),
      design_(design),
      folded_(std::move(folded)),
      toggle_(addEffect(view.panel(design.toggleHolder), kToggleEffect, {.clip = kFolded})) {
  view_.show(design_.unfoldButton).hide(design_.foldButton).hide(design_.members);
  view_.widget(design_.unfoldButton).onClick([this] { unfold(); });
  view_.widget(design_.foldButton).onClick([this] { fold(); });
}

void ButtonGroup::unfold() {
  view_.hide(design_.unfoldButton);
  toggle_.playThen(design_.unfolding, design_.unfolded,
                   [this] { view_.show(design_.foldButton).show(design_.members); });
}

void ButtonGroup::fold() {
  view_.hide(design_.foldButton).hide(design_.members);
  toggle_.playThen(design_.folding, kFolded, [this] {
    view_.show(design_.unfoldButton);
    folded_();
  });
}

}  // namespace app
