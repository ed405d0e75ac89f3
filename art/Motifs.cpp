#include "art/Motifs.h"

#include <fstream>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace art {

namespace {

/// Beams around the middle that fade towards their ends.
void drawRays(Painter& painter, double x, double y, double radius, Paint color) {
  constexpr int kRays = 12;
  cairo_pattern_t* light = cairo_pattern_create_radial(x, y, 0, x, y, radius);
  cairo_pattern_add_color_stop_rgba(light, 0, color.r, color.g, color.b, color.a);
  cairo_pattern_add_color_stop_rgba(light, 1, color.r, color.g, color.b, 0);
  for (int i = 0; i < kRays; ++i) {
    const double angle = 2 * std::numbers::pi * i / kRays, half = i % 2 ? 0.07 : 0.13;
    cairo_move_to(painter.pen(), x, y);
    cairo_arc(painter.pen(), x, y, radius, angle - half, angle + half);
    cairo_close_path(painter.pen());
  }
  cairo_set_source(painter.pen(), light);
  cairo_fill(painter.pen());
  cairo_pattern_destroy(light);
}

}  // namespace

Motifs::Motifs(const std::string& file) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error("can't read " + file);
  for (std::string line; std::getline(in, line);) {
    if (line.empty() || line[0] == '#') continue;
    if (line[0] == ' ') {
      if (motifs_.empty()) throw std::runtime_error("a shape before the first name: " + line);
      motifs_.back().push_back(line);
      continue;
    }
    std::istringstream names(line);
    for (std::string name; names >> name;)
      if (!byName_.emplace(name, motifs_.size()).second) throw std::runtime_error("two motifs " + name);
    motifs_.emplace_back();
  }
}

void Motifs::draw(Painter& painter, std::string_view name, double x, double y, double scale) const {
  const auto it = byName_.find(name);
  if (it == byName_.end()) throw std::runtime_error("no motif " + std::string(name));
  painter.enter(x, y, scale);
  for (const std::string& line : motifs_[it->second]) {
    std::istringstream in(line);
    std::string word, other;
    double partX, partY, partScale;
    if (in >> word && word == "motif" && in >> other >> partX >> partY >> partScale)
      draw(painter, other, partX, partY, partScale);
    else
      drawShape(painter, line);
  }
  painter.leave();
}

void Motifs::drawShape(Painter& painter, const std::string& line) {
  std::istringstream in(line);
  std::string color, shape;
  in >> color >> shape;
  const bool plain = color.ends_with('~');
  if (plain) color.pop_back();
  const Paint ink = paint(color);

  if (shape == "path" || shape == "text") {
    if (shape == "path") {
      std::string commands;
      std::getline(in, commands);
      painter.path(commands);
    } else {
      double x, y, size;
      std::string words;
      in >> x >> y >> size >> words;
      return painter.words(x, y, size, words, ink);
    }
    return plain ? painter.plain(ink) : painter.fill(ink);
  }

  std::vector<double> n;
  for (double value; in >> value;) n.push_back(value);
  const auto at = [&](size_t i, double fallback = 0) { return i < n.size() ? n[i] : fallback; };
  if (shape == "line") {
    const auto trace = [&] {
      for (size_t i = 1; i + 1 < n.size(); i += 2) cairo_line_to(painter.pen(), n[i], n[i + 1]);
    };
    trace();
    if (!plain) {
      painter.stroke(paint("brown"), at(0) + 7);
      trace();
    }
    return painter.stroke(ink, at(0));
  }
  if (shape == "glow") return painter.glow(at(0), at(1), at(2), ink);
  if (shape == "ray") return drawRays(painter, at(0), at(1), at(2), ink);
  if (shape == "ring") {
    painter.ellipse(at(0), at(1), at(2), at(2));
    return painter.stroke(ink, at(3, 4));
  }
  if (shape == "spark") {
    painter.glow(at(0), at(1), at(2) * 0.7, ink.clear(0.7));
    painter.star(at(0), at(1), at(2), 4, 0.14);
    return painter.plain(ink);
  }
  if (shape == "ball")
    painter.ellipse(at(0), at(1), at(2), at(3, at(2)));
  else if (shape == "box")
    painter.box(at(0), at(1), at(2), at(3), at(4));
  else if (shape == "star")
    painter.star(at(0), at(1), at(2), int(at(3, 5)));
  else
    throw std::runtime_error("no shape \"" + shape + "\"");
  plain ? painter.plain(ink) : painter.fill(ink);
}

}  // namespace art
