/*
 * Turns a text of named line lists into drawings. The constructor only sorts the lines into motifs
 * and indexes them by name; their content is read anew at each drawing, so an unknown colour or
 * shape is reported then and not on loading. Drawing runs from draw to drawShapes, which hands a
 * line either to drawShape, where a table picks the function for it, or to drawPart, which calls
 * drawShapes again for a nested motif with its own place, turn and colours. Shape functions that
 * build a path also use it up, so the next one starts empty.
 */
#include "art/Motifs.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace art {

namespace {

/// One line of a motif.
struct Shape {
  Painter& painter;
  Paint ink;
  bool plain;                   ///< without gradient and outline
  std::string words;            ///< all that follows the shape's name
  std::vector<double> numbers;  ///< as far as that consists of them

  // Numbers at the end of a line may be left out: they count as 0 or as the default given here.
  double at(size_t i, double otherwise = 0) const { return i < numbers.size() ? numbers[i] : otherwise; }
  void fill() const { plain ? painter.plain(ink) : painter.fill(ink); }
  void stroke() const { plain ? painter.stroke(ink, at(0)) : painter.line(ink, at(0)); }
};

void drawBall(const Shape& it) {
  // Without a fourth number both radii are the third, so "ball 0 0 27" is a circle.
  it.painter.ellipse(it.at(0), it.at(1), it.at(2), it.at(3, it.at(2)));
  it.fill();
}

void drawBox(const Shape& it) {
  it.painter.box(it.at(0), it.at(1), it.at(2), it.at(3), it.at(4));
  it.fill();
}

void drawStar(const Shape& it) {
  it.painter.star(it.at(0), it.at(1), it.at(2), int(it.at(3, 5)));
  it.fill();
}

void drawPath(const Shape& it) {
  it.painter.path(it.words);
  it.fill();
}

void drawRing(const Shape& it) {
  it.painter.ellipse(it.at(0), it.at(1), it.at(2), it.at(2));
  it.painter.stroke(it.ink, it.at(3, 4));
}

void drawGlow(const Shape& it) {
  it.painter.glow(it.at(0), it.at(1), it.at(2), it.ink);
}

void drawLine(const Shape& it) {
  // Number 0 is the width, so the places start at 1, and a last x without its y is dropped. The
  // first cairo_line_to finds no current point and acts as a move.
  for (size_t i = 1; i + 1 < it.numbers.size(); i += 2)
    cairo_line_to(it.painter.pen(), it.numbers[i], it.numbers[i + 1]);
  it.stroke();
}

void drawCurve(const Shape& it) {
  // The width stands before the first M. Painter::path would take its digits for a command, so
  // they are cut off.
  it.painter.path(it.words.substr(it.words.find('M')));
  it.stroke();
}

/// A box whose colour runs out downward, or upward if its height is negative.
void drawFade(const Shape& it) {
  // The sign only picks the end that keeps its colour: with -40 the top is clear and the bottom
  // has the full ink. The box itself needs a height that is not negative.
  const bool down = it.at(3) > 0;
  it.painter.box(it.at(0), it.at(1), it.at(2), std::abs(it.at(3)), 0);
  it.painter.fade(it.ink.faded(down ? 1 : 0), it.ink.faded(down ? 0 : 1));
}

/// Rows of stones that fill a box, each in a shade of its own.
void drawBricks(const Shape& it) {
  const double left = it.at(0) - it.at(2) / 2, right = left + it.at(2), top = it.at(1) - it.at(3) / 2;
  const double width = it.at(4), height = it.at(5), shift = it.at(6, width / 2);
  constexpr double kJoint = 3;
  it.painter.box(it.at(0), it.at(1), it.at(2), it.at(3), 0);
  // The dark ground shows through as joints, since each stone is drawn kJoint smaller than its
  // place. Black gets the ink's opacity, so that mixing leaves the opacity as it was.
  it.painter.plain(it.ink.mixed(paint("black").faded(it.ink.a), 0.5));
  for (int row = 0; row < std::lround(it.at(3) / height); ++row) {
    // Odd rows start further left. With left -50, width 40 and shift 20 the first stone would span
    // -70 to -30 and is cut to -50 to -30. The stone width must be above 0, because it is what
    // moves x on.
    for (double x = left - row % 2 * shift; x < right; x += width) {
      const double from = std::max(x, left), to = std::min(x + width, right), y = top + (row + 0.5) * height;
      // A number from 0 to below 1 that depends on the place alone, so a wall looks the same each
      // time it is drawn.
      const double chance = std::fmod(std::abs(std::sin(x * 12.9 + y * 78.2) * 437.5), 1);
      const Paint stone = it.ink.darker(chance * 0.2);
      it.painter.box((from + to) / 2, y, to - from - kJoint, height - kJoint, 6);
      it.painter.plain(stone.lighter(0.18));
      // It is 3 less high but sits 1.5 lower, so both lower edges meet and a light rim of 3 stays
      // visible at the top.
      it.painter.box((from + to) / 2, y + 1.5, to - from - kJoint, height - kJoint - 3, 6);
      it.painter.fade(stone, stone.darker(0.1));
    }
  }
}

/// Lets all that is drawn so far run out towards the edge of an ellipse.
void drawVignette(const Shape& it) {
  cairo_t* const pen = it.painter.pen();
  // Only the opacity of this pattern counts: full up to 0.45 of the way to the edge, none from the
  // edge on.
  cairo_pattern_t* kept = cairo_pattern_create_radial(0, 0, 0.45, 0, 0, 1);
  cairo_pattern_add_color_stop_rgba(kept, 0, 0, 0, 0, 1);
  cairo_pattern_add_color_stop_rgba(kept, 1, 0, 0, 0, 0);
  it.painter.enter(it.at(0), it.at(1), 1);
  // The scale makes an ellipse of the unit circle. It has to come before cairo_set_source, which
  // ties the pattern to the coordinates of that moment.
  cairo_scale(pen, it.at(2), it.at(3));
  cairo_set_source(pen, kept);
  // This keeps what is on the picture only as far as the pattern is opaque, frames and earlier
  // motifs included. The leave below brings back the usual operator for later shapes.
  cairo_set_operator(pen, CAIRO_OPERATOR_DEST_IN);
  cairo_paint(pen);
  it.painter.leave();
  cairo_pattern_destroy(kept);
}

void drawWords(const Shape& it) {
  std::istringstream in(it.words);
  double x, y, size;
  std::string words;
  // Read from the words and not from the numbers, because a text may itself begin with a digit.
  // The rest of the line is the text, with its inner blanks.
  std::getline(in >> x >> y >> size >> std::ws, words);
  it.painter.words(x, y, size, words, it.ink, paint("brown").faded(it.plain ? 0 : 1));
}

/// Beams around the middle that fade towards their ends.
void drawRays(const Shape& it) {
  constexpr int kRays = 12;
  const double x = it.at(0), y = it.at(1), radius = it.at(2);
  cairo_t* const pen = it.painter.pen();
  cairo_pattern_t* light = cairo_pattern_create_radial(x, y, 0, x, y, radius);
  cairo_pattern_add_color_stop_rgba(light, 0, it.ink.r, it.ink.g, it.ink.b, it.ink.a);
  cairo_pattern_add_color_stop_rgba(light, 1, it.ink.r, it.ink.g, it.ink.b, 0);
  for (int i = 0; i < kRays; ++i) {
    // Wide and narrow beams take turns. They start 30 degrees (0.52) apart and are at most 0.26
    // wide, so they don't touch.
    const double angle = 2 * std::numbers::pi * i / kRays, half = i % 2 ? 0.07 : 0.13;
    cairo_move_to(pen, x, y);
    cairo_arc(pen, x, y, radius, angle - half, angle + half);
    cairo_close_path(pen);
  }
  cairo_set_source(pen, light);
  cairo_fill(pen);
  cairo_pattern_destroy(light);
}

void drawSpark(const Shape& it) {
  it.painter.glow(it.at(0), it.at(1), it.at(2) * 0.7, it.ink.faded(0.7));
  it.painter.star(it.at(0), it.at(1), it.at(2), 4, 0.14);
  it.painter.plain(it.ink);
}

/// The shapes of a motif; motifs/README.md says what their numbers mean.
constexpr struct {
  // The second word of a line has to equal this. Nested motifs have no row here, as drawShapes
  // sorts them out before.
  std::string_view name;
  void (*draw)(const Shape&);
} kShapes[] = {
    {"ball", drawBall},     {"box", drawBox},           {"star", drawStar},   {"path", drawPath},
    {"ring", drawRing},     {"glow", drawGlow},         {"line", drawLine},   {"text", drawWords},
    {"ray", drawRays},      {"spark", drawSpark},       {"curve", drawCurve}, {"fade", drawFade},
    {"bricks", drawBricks}, {"vignette", drawVignette},
};

/// "gold@40" is gold at 40 per cent.
Paint inkOf(const std::string& color, const std::map<std::string, std::string>& dyes) {
  const size_t mark = color.find('@');
  const Paint ink = paint(std::string_view(color).substr(0, mark));
  // A dye is looked up without the opacity, and its own colour is resolved without dyes, so
  // "red>blue blue>red" swaps the two instead of going round. Opacities multiply: "steel@40" dyed
  // with "gold@50" is gold at 20 per cent. The replaced name must be in the palette too, since it
  // is looked up first.
  const auto dye = dyes.find(color.substr(0, mark));
  return (dye == dyes.end() ? ink : inkOf(dye->second, {}))
      .faded(mark == color.npos ? 1 : std::stod(color.substr(mark + 1)) / 100);
}

/// "gold~ ball 0 0 27"
void drawShape(Painter& painter, const std::string& line, const std::map<std::string, std::string>& dyes) {
  std::istringstream in(line);
  std::string color, name;
  in >> color >> name;
  Shape shape{painter, {}, color.ends_with('~'), {}, {}};
  // The mark has to go before the colour is looked up, or it would count as part of the name.
  if (shape.plain) color.pop_back();
  shape.ink = inkOf(color, dyes);
  std::getline(in, shape.words);
  std::istringstream numbers(shape.words);
  // Stops at the first word that is no number, so "0 0 30 Hello" gives three.
  for (double value; numbers >> value;) shape.numbers.push_back(value);
  const auto* known = std::ranges::find_if(kShapes, [&](const auto& row) { return row.name == name; });
  if (known == std::end(kShapes)) throw std::runtime_error("no shape \"" + name + "\"");
  known->draw(shape);
}

}  // namespace

Motifs::Motifs(const std::string& text) {
  std::istringstream in(text);
  for (std::string line; std::getline(in, line);) {
    if (line.empty() || line[0] == '#') continue;
    // A leading blank makes a line a shape of the motif above; any other line holds one or more
    // names for a new motif. A '#' counts as a remark only in the first column.
    if (line[0] == ' ') {
      if (motifs_.empty()) throw std::runtime_error("a shape before the first name: " + line);
      motifs_.back().push_back(line);
      continue;
    }
    std::istringstream names(line);
    // The names get the index that the motif will have once it is added below, so adding it first
    // would shift them by one.
    for (std::string name; names >> name;)
      if (!byName_.emplace(name, motifs_.size()).second) throw std::runtime_error("two motifs " + name);
    motifs_.emplace_back();
  }
}

std::string Motifs::firstOf(std::initializer_list<std::string> names) const {
  const auto* found = std::ranges::find_if(names, [this](const std::string& name) { return has(name); });
  return found == names.end() ? "" : *found;
}

void Motifs::draw(Painter& painter, std::string_view name, double x, double y, double scale) const {
  painter.enter(x, y, scale);
  drawShapes(painter, name, {});
  painter.leave();
}

void Motifs::drawShapes(Painter& painter, std::string_view name, const Dyes& dyes) const {
  const auto it = byName_.find(name);
  if (it == byName_.end()) throw std::runtime_error("no motif " + std::string(name));
  // The order of the lines is the order of drawing, so later shapes cover earlier ones. Parts may
  // nest as long as no motif leads back to itself.
  for (const std::string& line : motifs_[it->second]) {
    if (line.starts_with("  motif "))
      drawPart(painter, line, dyes);
    else
      drawShape(painter, line, dyes);
  }
}

/// "motif sword 0 0 0.9 45 steel>gold"
void Motifs::drawPart(Painter& painter, const std::string& line, const Dyes& dyes) const {
  std::istringstream in(line);
  std::string word, name;
  double x, y, scale, degrees = 0;
  if (!(in >> word >> name >> x >> y >> scale)) throw std::runtime_error("a part stops short:" + line);
  // A copy, so that swaps reach the parts within this one but not its neighbours.
  Dyes own = dyes;
  while (in >> word) {
    const size_t mark = word.find('>');
    // A word without '>' is the angle; angle and swaps may come in either order.
    if (mark == word.npos) {
      degrees = std::stod(word);
      continue;
    }
    const std::string color = word.substr(mark + 1);
    // The new colour goes through the dyes from outside: if those turn gold into ice, "steel>gold"
    // here draws steel as ice. Asking own instead would make the result depend on the order of the
    // swaps.
    own[word.substr(0, mark)] = dyes.contains(color) ? dyes.at(color) : color;
  }
  painter.enter(x, y, std::abs(scale));
  cairo_rotate(painter.pen(), degrees * std::numbers::pi / 180);
  // A negative scale mirrors left and right. Coming after the turn, it acts on the motif first, so
  // the angle keeps its direction: clockwise, as y grows downward.
  if (scale < 0) cairo_scale(painter.pen(), -1, 1);
  drawShapes(painter, name, own);
  painter.leave();
}

void Motifs::drawFitted(Painter& painter, std::string_view name, double x, double y, double size) const {
  draw(painter, name, x, y, size / kFullSize);
}

}  // namespace art
