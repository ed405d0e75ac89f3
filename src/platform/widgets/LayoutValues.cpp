/*
 * Turns single JSON values into the types that plans are made of, with one overload of read for
 * each type. The compound ones, for shapes and button faces, go through their keys and hand each
 * value to a simpler overload. Shapes end in a pool that lasts as long as the program, so equal
 * ones become one object. Faults go through the reader, which knows the widget they belong to.
 */
#include <algorithm>
#include <charconv>
#include <cstdlib>

#include "platform/base/Concat.h"
#include "platform/widgets/LayoutReader.h"
#include "platform/widgets/Styles.h"

namespace platform {

namespace {

/// One shape for every look, so that widgets that look the same share it and, by it, their triangles.
std::shared_ptr<const Shapes> shared(Shapes shapes) {
  static auto& all = *new std::vector<std::shared_ptr<const Shapes>>;
  // Compares by value, one after the other, so the cost of reading a shape grows with the number
  // of different ones.
  for (const auto& known : all) {
    if (*known == shapes) return known;
  }
  return all.emplace_back(std::make_shared<const Shapes>(std::move(shapes)));
}

/// "#rrggbb" or "#aarrggbb", here with the opacity.
Color toColor(std::string_view text) {
  constexpr Color kGlaring{255, 0, 255};
  Color color = parseColor(text, kGlaring);
  int opacity = 255;
  // Nine characters mean that two digits of opacity follow the sign: "#80ff0000" gives 128.
  // Shorter texts stay at 255.
  if (text.size() == 9) std::from_chars(text.data() + 1, text.data() + 3, opacity, 16);
  color.a = uint8_t(opacity);
  return color;
}

}  // namespace

void LayoutReader::read(const Json& value, bool& to) {
  // After a fault the target is untouched here and in the overloads for numbers, texts and pairs,
  // so the value of a style or the default stands.
  if (value.kind() != Json::Kind::Flag) return fault("wants true or false where it has none");
  to = value.flag();
}

void LayoutReader::read(const Json& value, int& to) {
  if (!value.isNumber()) return fault("wants a number where it has none");
  to = value.whole();
}

void LayoutReader::read(const Json& value, double& to) {
  if (!value.isNumber()) return fault("wants a number where it has none");
  to = value.number();
}

void LayoutReader::read(const Json& value, std::string& to) {
  if (!value.isText()) return fault("wants a text where it has none");
  to = value.text();
  // Goes on until none is left, which must happen, as a number never contains "{n}". Outside a row
  // the number is 0.
  for (size_t at; (at = to.find("{n}")) != to.npos;) to.replace(at, 3, std::to_string(number_));
}

void LayoutReader::read(const Json& value, Vec2& to) {
  if (!value.isList() || value.size() != 2) return fault("wants a pair of numbers where it has none");
  to = {value[0].number(), value[1].number()};
}

/// As toColor, or a name from the style sheet, which an opacity may follow: "ink 40%".
void LayoutReader::read(const Json& value, Color& to) {
  std::string name;
  read(value, name);
  double opacity = 100;
  if (const size_t space = name.find(' '); space != name.npos) {
    // atof skips the space and stops at the percent sign, so " 40%" gives 40.
    opacity = std::atof(name.c_str() + space);
    name.resize(space);
  }
  if (!name.starts_with('#')) {
    const Json named = styleSheet()["colors"][name];
    if (!named.isText())
      return fault(concat("asks for the colour \"", name, "\", which ", kStyleSheet, " lacks"));
    // The text from the sheet goes straight to toColor and is not looked up again as a name.
    name = named.text();
  }
  to = toColor(name);
  // The percentage scales the opacity that the colour has: "#80ff0000 50%" goes from 128 to 64,
  // and an opaque ink at 40% becomes 102.
  to.a = uint8_t(to.a * std::clamp(opacity / 100, 0.0, 1.0));
}

void LayoutReader::read(const Json& value, std::shared_ptr<const Shapes>& to) {
  Shapes shapes;
  if (value.isObject()) readShape(value, shapes.emplace_back());
  if (value.isList()) {
    for (const auto& [key, one] : value) readShape(one, shapes.emplace_back());
  }
  // The new shapes replace those from a style as a whole; the two are not merged.
  to = shared(std::move(shapes));
}

void LayoutReader::readShape(const Json& value, ShapeStyle& shape) {
  for (const auto& [name, it] : value) {
    // Lets a value stand for a list of one: "fill": "ink" reads like "fill": ["ink"], and the
    // further parts are absent.
    const auto part = [&it](size_t index) { return it.isList() ? it[index] : index == 0 ? it : Json(); };
    if (name == "fill") {
      read(part(0), shape.fill);
      if (!part(1).isAbsent()) read(part(1), shape.fillBelow);
    } else if (name == "line") {
      // A text in second place is the lower colour and moves the width to third: ["ink", 3] and
      // ["ink", "grey", 3] both give a width of 3.
      const bool isGradient = part(1).isText();
      read(part(0), shape.line);
      if (isGradient) read(part(1), shape.lineBelow);
      shape.lineWidth = part(isGradient ? 2 : 1).number(2);
    } else if (name == "shadow") {
      read(part(0), shape.shadow);
      shape.shadowSize = part(1).number(8);
      shape.shadowDrop = part(2).number(0);
    } else if (name == "inset") {
      // Each side falls back on one read before it, so the order matters: 4 gives 4 all round, and
      // [4, 6] gives 4 left and right, 6 at the bottom and top.
      shape.left = part(0).number();
      shape.bottom = part(1).number(shape.left);
      shape.right = part(2).number(shape.left);
      shape.top = part(3).number(shape.bottom);
    } else if (name == "radius") {
      read(it, shape.radius);
    } else if (name == "height") {
      read(it, shape.height);
    } else {
      fault(concat("has a shape with \"", name, "\""));
    }
  }
}

// Unlike a list of shapes, a face is filled in key by key, so a widget may change one part and
// keep the rest from its style.
void LayoutReader::read(const Json& value, ButtonFace& to) {
  for (const auto& [name, it] : value) {
    if (name == "shape")
      read(it, to.shapes);
    else if (name == "picture")
      read(it, to.picture);
    else if (name == "color")
      read(it, to.color);
    else if (name == "outline")
      read(it, to.outline);
    else
      fault(concat("has a look with \"", name, "\""));
  }
}

}  // namespace platform
