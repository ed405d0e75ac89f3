/*
 * Builds the cover in its constructor: the size, a shade if wanted, and a touch handler that hands
 * the end of a touch to `onTouchEvent`.
 */
#include "app/Base/CoverLayer.h"

#include "app/Common/Constants/Colors.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Panel.h"

namespace app {

constexpr int kDarkShade = 180;

CoverLayer::CoverLayer(Shade shade, std::optional<Vec2> size) {
  // Without a given size it covers the stage.
  setSize(size.value_or(stage.size()));
  if (shade != Shade::None)
    add<Panel>(this->size(), ShapeStyle{.fill = COLOR::BLACK}).setOpacity(kDarkShade).setTouchable(false);
  onTouch({
      .ended = [this](const Touch& touch) { onTouchEvent(touch); },
      .swallows = false,
      .everywhere = true,
      .watches = true,
  });
}

}  // namespace app
