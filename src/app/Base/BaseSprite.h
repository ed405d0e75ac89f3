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
  /// Adds a layout and takes its size, or that of its panel named `cell`.
  Layout& addLayout(std::string_view file, std::string_view cell = {});
};

}  // namespace app
