/*
 * Draws one cell from the profession's record, which it reads anew on each update. The constructor
 * makes the first update; later ones are up to the owner.
 */
#include "app/Dlgs/Professions/ArmUnit2.h"

#include "app/Data/ArmData.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "platform/widgets/Layout.h"

namespace app {

ArmUnit2::ArmUnit2(std::shared_ptr<const ArmData> profession)
    : profession_(std::move(profession)), view_(addLayout("ui/zhiyetubiaoUI2.json")) {
  updateInfoDisplay();
}

void ArmUnit2::updateInfoDisplay() {
  const ArmInfo& held = *profession_->base;
  // The star limit is tested first, so a profession that has all its stars gets no badge.
  const bool affordable = held.armStar < claims::kMostStars && claims::isAbleUnlock(held);
  showProfessionIcon(view_, *profession_, affordable);
  showBadge(view_.panel("tanhao"), affordable);
}

void ArmUnit2::SetSelectedVisible(bool visible) {
  view_.widget("xuankuang").setVisible(visible);
}

}  // namespace app
