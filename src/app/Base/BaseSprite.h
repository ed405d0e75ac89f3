#pragma once
#include "app/Base/Screen.h"
#include "platform/widgets/Image.h"

namespace app {

/// A unit of display: a list cell, an icon, a row, a board tile. Without a picture it is an empty
/// container, 0 x 0 in size, for what its layout brings.
using BaseSprite = Screen<Image>;

}  // namespace app
