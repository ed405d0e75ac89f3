/*
 * Builds a hero's card from name plate, quality frame, a bust without equipment and the
 * profession's icon.
 */
#include "app/Dlgs/Portraits/ChildUnit.h"

#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Network/messages/Hero.h"
#include "platform/widgets/Layout.h"

namespace app {

ChildUnit::ChildUnit(const HeroInfo& hero) : view_(addLayout("ui/zisijieshao2UI.json", "Panel_13")) {
  showNamePlate(view_, hero.heroName, hero.pinzhi);
  showQualityFrame(view_, "kuang", hero.pinzhi);
  addBust(view_.panel("moxing"), bareLooksOf(hero));
  // Null means that the player has no record of the profession, so there is no name to hide.
  if (ArmUnit* profession = ArmUnit::showIn(view_.panel("zhiye"), hero.heroArm)) profession->hideName();
}

// Passing true shows the frame, whatever the name suggests.
void ChildUnit::setunSelect(bool frameVisible) {
  view_.widget("xuankuang1").setVisible(frameVisible);
}

}  // namespace app
