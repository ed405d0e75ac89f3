#pragma once
#include "app/Dlgs/Workshop/WorkshopRules.h"
#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

/// Fills the upper half of the enhance dialog: the piece as it is and as the preview promises it, and what
/// that takes. At the cap a notice stands in place of the promise.
void showEnhancePanel(Widget& view, const ItemInfo& piece, const EnhancePreview& preview);

}  // namespace app
