#pragma once
#include "platform/widgets/Image.h"

namespace platform {

/// A bar that fills from left to right.
class Bar : public Panel {
 public:
  /// 0 to 100, fractions allowed; what lies outside is shown empty or full.
  Bar& setPercent(double percent);
  double percent() const { return percent_; }
  /// What grows. A picture takes the place of shapes.
  Bar& setFill(const ShapeStyle& fill);
  Bar& setFill(std::shared_ptr<const Shapes> fill);
  Bar& setFill(std::string_view picture);

  void draw(Canvas&) override;

 private:
  double percent_ = 0;
  Image fill_;  ///< not a child: it is drawn between the bar and its children
};

/// A picture shown as a clock's sector that starts at the top and grows clockwise. Without a picture it is
/// a sector of the box in the colour of its style.
class Ring : public Image {
 public:
  using Image::Image;
  Ring& setPercent(double percent);
  double percent() const { return percent_; }
  /// Runs from what it shows to another percentage over a time; whatever is set meanwhile ends it.
  void sweep(double seconds, double to);

  void draw(Canvas&) override;

 private:
  void show(double percent);

  double percent_ = 100;
  Running sweeping_;
};

}  // namespace platform
