#pragma once
#include "app/Dlgs/Workshop/WorkshopRules.h"
#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

// The upper half of the enhance dialog.

/// The piece as it is.
void showEnhancedPiece(Widget& view, const ItemInfo& piece);
/// The piece as the preview promises it, and what that takes. At the cap a notice stands in place of the
/// promise.
void showEnhancePreview(Widget& view, const ItemInfo& piece, const EnhancePreview& preview);

}  // namespace app
