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

}  // namespace platform
