#pragma once
#include <string_view>

#include "platform/scene/Node.h"
#include "platform/widgets/Widget.h"

namespace platform {

class Texture;

/// A picture. It takes the picture's size unless a size is set; a missing file leaves it empty, 0 x 0
/// in size, and is no error.
class Image : public Widget {
 public:
  Image() { setAnchor({0.5, 0.5}); }
  explicit Image(std::string_view file) : Image() { setPicture(file); }

  Image& setPicture(std::string_view file);
  /// Shows one part of the picture, in its pixels from the top left; cheap to change.
  Image& setPart(Rect part);
  /// Keeps the corners when stretched: the width of the border in pixels.
  Image& setBorder(double border);
  bool empty() const { return !texture_; }

  void draw(Canvas&) override;

 private:
  std::shared_ptr<Texture> texture_;
  Rect part_;
  double border_ = 0;
};

}  // namespace platform
