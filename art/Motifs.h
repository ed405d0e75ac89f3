#pragma once
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "art/Painter.h"

namespace art {

/// The shapes of art/motifs by name.
class Motifs {
 public:
  /// The side of a motif's box at scale 1, outlines included.
  static constexpr double kFullSize = 104;

  explicit Motifs(const std::string& text);

  bool has(std::string_view name) const { return byName_.contains(name); }
  /// The same for all names of one motif.
  size_t numberOf(const std::string& name) const { return byName_.at(name); }
  /// The first of these names that has a motif; empty if none has.
  std::string firstOf(std::initializer_list<std::string> names) const;
  /// Draws around a point, 100 wide at scale 1.
  void draw(Painter& painter, std::string_view name, double x, double y, double scale) const;
  /// Draws around a point, as large as a square of that size allows, outlines included.
  void drawFitted(Painter& painter, std::string_view name, double x, double y, double size) const;

 private:
  using Shapes = std::vector<std::string>;
  using Dyes = std::map<std::string, std::string>;  ///< the colour that is drawn in place of another

  void drawShapes(Painter& painter, std::string_view name, const Dyes& dyes) const;
  void drawPart(Painter& painter, const std::string& line, const Dyes& dyes) const;

  std::vector<Shapes> motifs_;
  std::map<std::string, size_t, std::less<>> byName_;
};

}  // namespace art
