/*
 * Builds a guardian's card from a quality frame and a bust that wears his equipment or, lacking a
 * weapon, his default one.
 */
#include "app/Dlgs/Portraits/GuardUnit.h"

#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Network/messages/Hall.h"
#include "platform/widgets/Layout.h"

namespace app {

GuardUnit::GuardUnit(const HallHero& guardian) {
  Layout& view = addLayout("ui/shouhutouUI.json", "Panel_13");
  showQualityFrame(view, "kuang", guardian.pinzhi);
  addBust(view.panel("moxing"), looksOf(guardian));
}

}  // namespace app
