#pragma once
#include <initializer_list>
#include <memory>
#include <vector>

#include "platform/base/Math.h"
#include "platform/render/Canvas.h"

namespace platform {

/// How a plain shape looks: what a layout draws where there is no picture. Colours go from the upper end
/// down to the one "below", if that has an opacity above 0.
struct ShapeStyle {
  Color fill{0, 0, 0, 0};
  Color fillBelow{0, 0, 0, 0};
  Color line{0, 0, 0, 0};
  Color lineBelow{0, 0, 0, 0};
  double lineWidth = 0;
  double radius = 0;  ///< of the corners
  Color shadow{0, 0, 0, 0};
  double shadowSize = 0;  ///< how far it fades out
  double shadowDrop = 0;  ///< how far it lies below the shape
  /// The shape's distance from the edges of its widget; negative reaches out of it.
  double left = 0, bottom = 0, right = 0, top = 0;
  double height = 0;  ///< above 0: the shape is that high and hangs on the upper edge; below 0: on the lower
  bool operator==(const ShapeStyle&) const = default;
};

/// Shapes over one another: a frame, a sheet in it, a light edge.
using Shapes = std::vector<ShapeStyle>;

/// The triangles of some shapes at one size. All widgets that look the same share them.
class ShapeMesh {
 public:
  static std::shared_ptr<const ShapeMesh> of(const std::shared_ptr<const Shapes>& shapes, Vec2 size);
  void draw(Canvas& canvas) const;

 private:
  struct Outline;
  /// The outline's points again, further in.
  struct Ring {
    double inset, opacity;
  };
  void add(const ShapeStyle& style, Vec2 size);
  void addRings(const Outline& outline, std::initializer_list<Ring> rings, Color above, Color below);
  void addRing(const Outline& outline, Ring ring, Color above, Color below);
  void fillRing(const Outline& outline);
  void join(int outer, int inner, int points);

  std::shared_ptr<const Shapes> shapes_;  ///< keeps the address in use, by which meshes are found again
  std::vector<Vertex> corners_;
  std::vector<int> indices_;
  Rect bounds_;
};

}  // namespace platform
