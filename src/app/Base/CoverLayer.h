#pragma once
#include <optional>

#include "app/Base/Screen.h"
#include "platform/scene/Touch.h"

namespace app {

/// How dark the screen gets under a dialog.
enum class Shade {
  None = 0,  ///< the dialog brings a backdrop of its own
  Dark = 2,
};

/// The layer over the whole screen under a dialog. It sees the end of every touch but swallows none; a
/// dialog's backdrop does that.
class CoverLayer : public Screen<Node> {
 public:
  explicit CoverLayer(Shade shade, std::optional<Vec2> size = {});

 protected:
  /// A finger was lifted anywhere on the screen.
  virtual void onTouchEvent(const Touch&) {}
};

}  // namespace app
