#pragma once
#include <memory>

#include "platform/widgets/Shape.h"
#include "platform/widgets/Widget.h"

namespace platform {

/// A rectangle that holds other widgets and may draw shapes behind them.
class Panel : public Widget {
 public:
  Panel() = default;
  explicit Panel(Vec2 size, const ShapeStyle& style = {}) {
    setSize(size);
    setStyle(style);
  }

  Panel& setStyle(const ShapeStyle& style);
  Panel& setShapes(std::shared_ptr<const Shapes> shapes);
  /// Hides what reaches over the panel's edges, and keeps touches from it.
  Panel& setClips(bool clips);

  void draw(Canvas&) override;
  void drawChildren(Canvas&) override;
  bool showsChildrenAt(Vec2 inside) const override;

 protected:
  const std::shared_ptr<const Shapes>& shapes() const { return shapes_; }

 private:
  std::shared_ptr<const Shapes> shapes_;
  std::shared_ptr<const ShapeMesh> mesh_;
  Vec2 meshSize_;
  bool clips_ = false;
};

}  // namespace platform
