#pragma once
#include <functional>
#include <span>

#include "platform/base/Color.h"
#include "platform/base/Math.h"
#include "platform/render/Texture.h"
#include "platform/render/Transform.h"

namespace platform {

/// A corner of a triangle: its place in the drawing node's coordinates, its colour, and the pixel of the
/// texture that stands there, counted from the texture's top left.
struct Vertex {
  Vec2 place;
  Color color;
  Vec2 pixel = {};
};

/// What nodes draw on. The transform, tint and opacity of the drawing node are already applied.
class Canvas {
 public:
  virtual ~Canvas() = default;

  /// All that is drawn until `pop` stands at `placement` in the current coordinates, and its colours are
  /// multiplied by `look`, whose `a` is an opacity. `Node::drawTree` calls it for every node.
  virtual void push(const Transform& placement, Color look) = 0;
  virtual void pop() = 0;

  /// Triangles, three indices each. Without a texture they are plain colour.
  virtual void triangles(const Texture* texture, std::span<const Vertex> corners,
                         std::span<const int> indices, bool additive = false) = 0;
  /// Pieces of a texture: four corners each, one after another around the piece.
  void quads(const Texture* texture, std::span<const Vertex> corners, bool additive = false);
  /// One part of a picture, in its pixels from the top left, over a rectangle.
  void picture(const Texture& texture, Rect part, Rect place);
  void rectangle(Rect place, Color color);

  /// Draws only inside a rectangle of the current node until `endClip`. Clips nest.
  virtual void beginClip(Rect inside) = 0;
  virtual void endClip() = 0;

  /// Draws into a layer of its own until `endMask`, which keeps only what lies inside (or outside) the
  /// stencil and puts that on the canvas. Masks nest.
  virtual void beginMask() = 0;
  virtual void endMask(bool outside, const std::function<void()>& drawStencil) = 0;

  /// How far the current origin is from the nearest corner of a pixel; nothing while it is turned or grows.
  /// What moves by it is drawn sharp.
  virtual Vec2 toPixelCorner() const = 0;

  /// Whether anything of a rectangle of the current node can be seen; what can't need not be drawn.
  virtual bool sees(Rect place) const = 0;

 protected:
  /// The triangle indices for that number of quads.
  static std::span<const int> triangulate(size_t quads);
};

}  // namespace platform
