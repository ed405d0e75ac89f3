#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "art/Painter.h"

namespace art {

/// The shapes of art/motifs by name.
class Motifs {
 public:
  explicit Motifs(const std::string& text);

  bool has(std::string_view name) const { return byName_.contains(name); }
  /// Draws around a point, 100 wide at scale 1.
  void draw(Painter& painter, std::string_view name, double x, double y, double scale) const;
  /// Draws around a point, as large as a square of that size allows, outlines included.
  void drawFitted(Painter& painter, std::string_view name, double x, double y, double size) const;

 private:
  using Shapes = std::vector<std::string>;

  std::vector<Shapes> motifs_;
  std::map<std::string, size_t, std::less<>> byName_;
};

}  // namespace art
