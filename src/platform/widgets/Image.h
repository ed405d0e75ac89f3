#pragma once
#include <string_view>

#include "platform/widgets/Panel.h"

namespace platform {

class Texture;

/// A picture. It takes the picture's size unless a size is set; a missing file leaves it empty, 0 x 0
/// in size, and is reported as a fault, unless the image has shapes that stand in for it.
class Image : public Panel {
 public:
  Image() { setAnchor({0.5, 0.5}); }
  explicit Image(std::string_view file) : Image() { setPicture(file); }

  Image& setPicture(std::string_view file);
  /// Shows one part of the picture, in its pixels from the top left; cheap to change.
  Image& setPart(Rect part);
  /// Keeps the corners when stretched: the width of the border in pixels.
  Image& setBorder(double border);
  bool empty() const { return !texture_; }
  bool shows(std::string_view file) const;

  void draw(Canvas&) override;

 protected:
  const std::shared_ptr<Texture>& texture() const { return texture_; }
  Rect part() const { return part_; }

 private:
  void fit(Vec2 pictureSize);

  std::shared_ptr<Texture> texture_;
  Rect part_;
  Vec2 fitted_;  ///< the size that the last picture gave; any other one was set by hand
  double border_ = 0;
};

}  // namespace platform
