#pragma once
#include "app/Base/Screen.h"
#include "platform/widgets/Image.h"

namespace platform {
class Layout;
}

namespace app {

/// A unit of display: a list cell, an icon, a row, a board tile. Without a picture it is an empty
/// container, 0 x 0 in size, for what its layout brings.
class BaseSprite : public Screen<Image> {
 public:
  using Screen<Image>::Screen;

 protected:
  /// Brings its layout and becomes as large as that, or as the panel in it that makes the cell.
  Layout& addLayout(std::string_view file, std::string_view cell = {});
};

}  // namespace app
