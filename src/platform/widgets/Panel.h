#pragma once
#include <memory>

#include "platform/widgets/Widget.h"

namespace platform {

/// How a plain shape looks: what a layout draws where there is no picture.
struct ShapeStyle {
  Color fill{0, 0, 0, 0};
  Color fillBelow{0, 0, 0, 0};  ///< with an opacity above 0: the lower end of a gradient
  Color line{0, 0, 0, 0};
  double lineWidth = 0;
  double radius = 0;  ///< of the corners
  bool operator==(const ShapeStyle&) const = default;
};

/// A rectangle that holds other widgets and may draw a shape behind them.
class Panel : public Widget {
 public:
  Panel() = default;
  explicit Panel(Vec2 size, ShapeStyle style = {}) : style_(style) { setSize(size); }

  Panel& setStyle(const ShapeStyle& style);
  const ShapeStyle& style() const { return style_; }
  /// Hides what reaches over the panel's edges.
  Panel& setClips(bool clips);

  void draw(Canvas&) override;
  void drawChildren(Canvas&) override;

 private:
  ShapeStyle style_;
  bool clips_ = false;
};

}  // namespace platform
