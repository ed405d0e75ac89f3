/*
 * Puts up a backdrop over the screen and lets one tap remove it and call back. The two kinds of
 * prompt differ only in the widget they show; both end in `removeOnTap`.
 */
#include "app/Dlgs/Controls/TapToContinue.h"

#include "app/Media/Visuals.h"

namespace app {

namespace {

void removeOnTap(Layout& backdrop, std::function<void()> tapped) {
  backdrop.onClick([&backdrop, tapped = std::move(tapped)] {
    backdrop.remove();
    if (tapped) tapped();
  });
}

}  // namespace

Layout& addOverlay(Node& parent, int order) {
  Layout& backdrop = parent.adopt(make<Layout>("ui/heidi.json"), order);
  // The corner goes to the screen's origin, converted into the parent's coordinates, so the
  // backdrop fits the screen wherever the parent lies.
  backdrop.setAnchor({0, 0}).setPosition(parent.fromScreen({}));
  return backdrop;
}

void showContinueMark(Node& holder) {
  holder.setVisible(true);
  switchEffect(holder, EffectId::TapToContinue, true, {.loop = Loop::Forever});
}

void tapToContinue(Layout& backdrop, std::function<void()> tapped) {
  showContinueMark(backdrop.widget("continue"));
  removeOnTap(backdrop, std::move(tapped));
}

void tapToClose(Layout& backdrop, std::function<void()> tapped) {
  removeOnTap(backdrop.show("dianji"), std::move(tapped));
}

}  // namespace app
