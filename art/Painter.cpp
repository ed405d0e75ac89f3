/*
 * Draws on a cairo image and saves it as PNG. Callers add shapes to the pen's current path, then
 * use it up with a fill or a stroke; glow and words build and paint their own. The richer styles
 * are layers of the simple ones: fill and line keep a copy of the path, because each painting step
 * empties it, and append it again for the next. Places and widths are in the units of the
 * innermost enter, which a leave must match.
 */
#include "art/Painter.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace art {

namespace {

constexpr struct {
  std::string_view name;
  // Red in the upper byte, then green and blue: 0xd9534a is 217, 83, 74, or about 0.85, 0.33, 0.29
  // as a Paint.
  unsigned rgb;
} kPalette[] = {
    {"white", 0xffffff},  {"cream", 0xfdf0d2}, {"sand", 0xe0b57a},  {"wood", 0xa8703f},  {"brown", 0x4f3b1f},
    {"gold", 0xf7c548},   {"amber", 0xd98e2b}, {"fire", 0xf0783a},  {"red", 0xd9534a},   {"pink", 0xf5a3a0},
    {"violet", 0x8f6bc2}, {"night", 0x4a4263}, {"blue", 0x4c86d6},  {"sky", 0x5fb7e6},   {"ice", 0xbfe6f5},
    {"leaf", 0x7db756},   {"moss", 0x5a7d4a},  {"steel", 0xa9b4c2}, {"ash", 0x8a7f78},   {"meadow", 0xa3cf6e},
    {"haze", 0x9dbbd8},   {"dusk", 0x2c2742},  {"mint", 0x5cc4a8},  {"black", 0x120e18}, {"slate", 0x62737a},
    {"pine", 0x2f5a48},   {"olive", 0x8b9172}, {"clay", 0x8c5a48},  {"bone", 0xcfccb8},  {"navy", 0x35507e},
    {"teal", 0x3f8a96},   {"lilac", 0xb9a6e0}, {"wine", 0x8a2f3c},  {"skin", 0xffd9b8},  {"ruby", 0xc23622},
    {"plum", 0x6d4f7d},
};

constexpr double kCircle = 2 * std::numbers::pi;
constexpr Paint kInk{0.15, 0.09, 0.09}, kShadow{0.2, 0.1, 0.28};

}  // namespace

Paint paint(std::string_view name) {
  for (const auto& color : kPalette)
    if (color.name == name)
      return {(color.rgb >> 16) / 255.0, (color.rgb >> 8 & 255) / 255.0, (color.rgb & 255) / 255.0, 1};
  throw std::runtime_error("no colour " + std::string(name));
}

Painter::Painter(int width, int height)
    : width_(width),
      height_(height),
      surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      pen_(cairo_create(surface_)) {
  // Holds for all strokes, outlines of letters included, so the tips of stars and glyphs don't
  // grow into spikes.
  cairo_set_line_join(pen_, CAIRO_LINE_JOIN_ROUND);
  cairo_set_line_cap(pen_, CAIRO_LINE_CAP_ROUND);
}

Painter::~Painter() {
  cairo_destroy(pen_);
  cairo_surface_destroy(surface_);
}

void Painter::enter(double x, double y, double scale) {
  // Saves the place, clip, operator and line settings, but not the path: cairo keeps that apart,
  // and ellipse and fill rely on it outliving the restore.
  cairo_save(pen_);
  // Moving comes before scaling, so x and y are in the units outside.
  cairo_translate(pen_, x, y);
  cairo_scale(pen_, scale, scale);
}

void Painter::leave() {
  cairo_restore(pen_);
}

void Painter::ellipse(double x, double y, double rx, double ry) {
  cairo_save(pen_);
  cairo_new_sub_path(pen_);
  cairo_translate(pen_, x, y);
  // A unit circle is stretched, and the scale is undone before any stroke, so lines keep an even
  // width. Neither radius may be 0, as cairo refuses such a scale and the pen stays in error.
  cairo_scale(pen_, rx, ry);
  cairo_arc(pen_, 0, 0, 1, 0, kCircle);
  cairo_close_path(pen_);
  cairo_restore(pen_);
}

void Painter::box(double x, double y, double width, double height, double corner) {
  // A corner can't exceed half the shorter side; a larger one gives round ends. The arcs run
  // clockwise from the upper right, and cairo joins them with the straight sides.
  const double r = std::min({corner, width / 2, height / 2});
  const double left = x - width / 2, top = y - height / 2, right = x + width / 2, bottom = y + height / 2;
  cairo_new_sub_path(pen_);
  cairo_arc(pen_, right - r, top + r, r, -kCircle / 4, 0);
  cairo_arc(pen_, right - r, bottom - r, r, 0, kCircle / 4);
  cairo_arc(pen_, left + r, bottom - r, r, kCircle / 4, kCircle / 2);
  cairo_arc(pen_, left + r, top + r, r, kCircle / 2, kCircle * 3 / 4);
  cairo_close_path(pen_);
}

void Painter::star(double x, double y, double radius, int points, double waist) {
  cairo_new_sub_path(pen_);
  for (int i = 0; i < points * 2; ++i) {
    // Tips and notches take turns, hence two steps for each point. The quarter turn taken off puts
    // the first tip at the top.
    const double angle = kCircle * (i / (points * 2.0) - 0.25), r = i % 2 ? radius * waist : radius;
    cairo_line_to(pen_, x + r * std::cos(angle), y + r * std::sin(angle));
  }
  cairo_close_path(pen_);
}

void Painter::path(std::string_view commands) {
  std::istringstream in{std::string(commands)};
  double x = 0, y = 0;
  char command;
  while (in >> command) {
    std::vector<double> p;
    // Each group of numbers needs its own letter. An unknown letter is read as if it took two, and
    // is refused in the switch below.
    const size_t count = command == 'Z' ? 0 : command == 'Q' ? 4 : command == 'C' ? 6 : 2;
    for (double value; p.size() < count && in >> value;) p.push_back(value);
    if (p.size() != count) throw std::runtime_error("a path stops short: " + std::string(commands));
    switch (command) {
      case 'M':
        cairo_move_to(pen_, p[0], p[1]);
        break;
      case 'L':
        cairo_line_to(pen_, p[0], p[1]);
        break;
      case 'Q':
        // Cairo knows only cubic curves, so each of their two control points lies two thirds of
        // the way from an end to the single one. From 0 0, "Q 30 60 60 0" gets 20 40 and 40 40.
        cairo_curve_to(pen_, x + (p[0] - x) * 2 / 3, y + (p[1] - y) * 2 / 3, p[2] + (p[0] - p[2]) * 2 / 3,
                       p[3] + (p[1] - p[3]) * 2 / 3, p[2], p[3]);
        break;
      case 'C':
        cairo_curve_to(pen_, p[0], p[1], p[2], p[3], p[4], p[5]);
        break;
      case 'Z':
        cairo_close_path(pen_);
        break;
      default:
        throw std::runtime_error("a path can't " + std::string(1, command));
    }
    // Q needs the place where the last command ended. Asking cairo also covers Z, which goes back
    // to the start of its part.
    cairo_get_current_point(pen_, &x, &y);
  }
}

void Painter::fill(Paint color, double outline) {
  double x0, y0, x1, y1;
  cairo_path_extents(pen_, &x0, &y0, &x1, &y1);
  // A shape of 40 by 80 gets crescents based on 6; from a shorter side of about 67 on it stays 10.
  const double depth = std::min(std::min(x1 - x0, y1 - y0) * 0.15, 10.0);
  cairo_path_t* const shape = cairo_copy_path(pen_);
  // The outline goes below the body, which then covers its inner half. Stroking used up the path,
  // so it is appended again; without an outline it is still there.
  if (outline > 0) {
    drawOutline(color, 0, outline);
    cairo_append_path(pen_, shape);
  }
  fade(color.lighter(0.18), color.darker(0.05));

  // What a shifted copy leaves uncovered is a crescent along one side of the shape.
  const auto crescent = [&](double x, double y, Paint tint) {
    // Under the even-odd rule the rectangle with the shifted shape inside is filled only around
    // that shape. The margin is as wide as the largest shift, so the shape stays within.
    cairo_rectangle(pen_, x0 - depth, y0 - depth, x1 - x0 + 2 * depth, y1 - y0 + 2 * depth);
    enter(x, y, 1);
    cairo_append_path(pen_, shape);
    leave();
    plain(tint.faded(color.a));
  };
  cairo_save(pen_);
  cairo_append_path(pen_, shape);
  cairo_clip(pen_);
  // Set only after the clip, so that the shape itself is still clipped by the usual rule.
  cairo_set_fill_rule(pen_, CAIRO_FILL_RULE_EVEN_ODD);
  // Shifted up and left, the copy uncovers the lower right for the shadow; the next one goes the
  // other way, but less far, for a thinner light at the upper left.
  crescent(-depth * 0.55, -depth, kShadow.faded(0.2));
  crescent(depth * 0.15, depth * 0.3, paint("white").faded(0.38));
  cairo_restore(pen_);
  cairo_path_destroy(shape);
}

void Painter::line(Paint color, double width) {
  cairo_path_t* const shape = cairo_copy_path(pen_);
  drawOutline(color, width, kOutline);
  cairo_append_path(pen_, shape);
  stroke(color, width);
  cairo_path_destroy(shape);
}

/// An outline grows more slowly than its drawing, so that a large picture does not look like a blown-up icon.
void Painter::drawOutline(Paint color, double inner, double outline) {
  double x = 1, y = 0;
  // The length of one unit in pixels, turned or mirrored as it may be.
  cairo_user_to_device_distance(pen_, &x, &y);
  // The width is doubled because half of a stroke lies inside the edge. At scale 4 an outline of
  // 3.2 is 6.4 / 2 = 3.2 units wide in all, or 12.8 pixels instead of 25.6; below scale 1 it
  // simply shrinks along.
  stroke(color.mixed(kInk.faded(color.a), 0.82),
         inner + 2 * outline / std::sqrt(std::max(1.0, std::hypot(x, y))));
}

void Painter::fade(Paint top, Paint bottom) {
  double x0, y0, x1, y1;
  cairo_path_extents(pen_, &x0, &y0, &x1, &y1);
  // The gradient spans just the height of the path, which therefore has to be measured before the
  // fill empties it.
  cairo_pattern_t* gradient = cairo_pattern_create_linear(0, y0, 0, y1);
  cairo_pattern_add_color_stop_rgba(gradient, 0, top.r, top.g, top.b, top.a);
  cairo_pattern_add_color_stop_rgba(gradient, 1, bottom.r, bottom.g, bottom.b, bottom.a);
  cairo_set_source(pen_, gradient);
  cairo_fill(pen_);
  cairo_pattern_destroy(gradient);
}

void Painter::plain(Paint color) {
  cairo_set_source_rgba(pen_, color.r, color.g, color.b, color.a);
  cairo_fill(pen_);
}

void Painter::stroke(Paint color, double width) {
  cairo_set_source_rgba(pen_, color.r, color.g, color.b, color.a);
  cairo_set_line_width(pen_, width);
  cairo_stroke(pen_);
}

void Painter::glow(double x, double y, double radius, Paint color) {
  cairo_pattern_t* light = cairo_pattern_create_radial(x, y, 0, x, y, radius);
  for (int i = 0; i <= 8; ++i) {
    const double way = i / 8.0;
    // Opacity falls with the square of the distance left, to a quarter halfway out. Cairo blends
    // evenly between stops, so several are needed to follow the curve.
    cairo_pattern_add_color_stop_rgba(light, way, color.r, color.g, color.b, color.a * (1 - way) * (1 - way));
  }
  cairo_set_source(pen_, light);
  cairo_arc(pen_, x, y, radius, 0, kCircle);
  cairo_fill(pen_);
  cairo_pattern_destroy(light);
}

void Painter::words(double x, double y, double size, std::string_view text, Paint color, Paint outline,
                    double widest) {
  const std::string line(text);
  cairo_select_font_face(pen_, "LXGW WenKai", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
  cairo_set_font_size(pen_, size);
  cairo_text_extents_t ink;
  cairo_text_extents(pen_, line.c_str(), &ink);
  if (widest > 0 && ink.width > widest) {
    // Text 200 wide with a limit of 100 goes from size 40 to 20. It is measured again, because the
    // centring below needs the new extents.
    size *= widest / ink.width;
    cairo_set_font_size(pen_, size);
    cairo_text_extents(pen_, line.c_str(), &ink);
  }
  // Centres the visible ink, not the baseline or the advance, so a lone "-" sits in the middle
  // too.
  cairo_move_to(pen_, x - ink.x_bearing - ink.width / 2, y - ink.y_bearing - ink.height / 2);
  cairo_text_path(pen_, line.c_str());
  if (outline.a > 0) {
    const Paint edge = outline.mixed(kInk.faded(outline.a), 0.5);
    cairo_set_source_rgba(pen_, edge.r, edge.g, edge.b, edge.a);
    // Half of this shows outside the letters; the fill covers the rest. The path is preserved up
    // to the last step, which uses it up.
    cairo_set_line_width(pen_, size * 0.19);
    cairo_stroke_preserve(pen_);
  }
  // As heavy as the letters that the client draws.
  cairo_set_source_rgba(pen_, color.r, color.g, color.b, color.a);
  cairo_set_line_width(pen_, size * 0.035);
  cairo_stroke_preserve(pen_);
  plain(color);
}

void Painter::save(const std::string& file) const {
  cairo_surface_flush(surface_);
  const cairo_status_t status = cairo_surface_write_to_png(surface_, file.c_str());
  if (status != CAIRO_STATUS_SUCCESS)
    throw std::runtime_error("can't write " + file + ": " + cairo_status_to_string(status));
}

}  // namespace art
