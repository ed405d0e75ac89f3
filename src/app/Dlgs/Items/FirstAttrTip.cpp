/*
 * Shows one localized explanation, picked by attribute kind.
 */
#include "app/Dlgs/Items/FirstAttrTip.h"

#include "app/Common/Config/Config.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

FirstAttrTip::FirstAttrTip(int kind) {
  constexpr int kStrengthText = 543, kStaminaText = 546;
  // Kinds 1 to 3 give 543 to 545; 0, 4 or a negative kind gives 546.
  const int textID = kind >= 1 && kind <= 3 ? kStrengthText + kind - 1 : kStaminaText;
  addLayout("ui/shuxingshuoming.json").text("neirong").set(config.localize(textID));
}

}  // namespace app
