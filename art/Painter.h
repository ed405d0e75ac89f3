#pragma once
#include <cairo.h>

#include <string>
#include <string_view>

namespace art {

/// A colour with its opacity, all from 0 to 1.
struct Paint {
  double r = 1, g = 1, b = 1, a = 1;

  Paint mixed(Paint other, double amount) const {
    return {r + (other.r - r) * amount, g + (other.g - g) * amount, b + (other.b - b) * amount,
            a + (other.a - a) * amount};
  }
  Paint lighter(double amount) const { return mixed({1, 1, 0.94, a}, amount); }
  Paint darker(double amount) const { return mixed({0.25, 0.13, 0.1, a}, amount); }
  Paint faded(double opacity) const { return {r, g, b, a * opacity}; }
};

/// A colour of the one palette that everything is drawn with.
Paint paint(std::string_view name);

/// A picture being drawn. Its origin is the upper left corner, or the point entered last; y grows downward.
/// A shape is first added to the current path, then filled or stroked.
class Painter {
 public:
  Painter(int width, int height);
  ~Painter();
  Painter(const Painter&) = delete;
  Painter& operator=(const Painter&) = delete;

  /// Draws around a point from now on, in a box that is 100 wide at scale 1.
  void enter(double x, double y, double scale);
  void leave();

  void ellipse(double x, double y, double rx, double ry);
  void box(double x, double y, double width, double height, double corner);
  void star(double x, double y, double radius, int points, double waist = 0.5);
  /// "M x y L x y Q x y x y C x y x y x y Z", all in absolute places.
  void path(std::string_view commands);

  /// Fills the path as a body that is lit from the upper left, and outlines it.
  void fill(Paint color, double outline = kOutline);
  void line(Paint color, double width);  ///< a stroke with an outline
  void plain(Paint color);
  void stroke(Paint color, double width);
  void fade(Paint top, Paint bottom);  ///< fills the path from top to bottom

  void glow(double x, double y, double radius, Paint color);
  /// Words around a point, as high as `size`; they shrink to fit `widest`, if that is given.
  void words(double x, double y, double size, std::string_view text, Paint color,
             Paint outline = {0, 0, 0, 0}, double widest = 0);

  void save(const std::string& file) const;
  cairo_t* pen() const { return pen_; }
  int width() const { return width_; }
  int height() const { return height_; }

 private:
  static constexpr double kOutline = 3.2;

  void drawOutline(Paint color, double inner, double outline);

  int width_, height_;
  cairo_surface_t* surface_;
  cairo_t* pen_;
};

}  // namespace art
