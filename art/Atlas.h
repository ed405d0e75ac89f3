#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "art/Painter.h"

namespace art {

/// Many small drawings packed into one picture, so that whatever shows them is drawn in one go.
class Atlas {
 public:
  /// Draws with the origin at the middle of a rectangle of its own. A name that is there already is kept.
  void add(const std::string& name, int width, int height, std::function<void(Painter&)> draw);
  bool has(const std::string& name) const { return places_.contains(name); }
  /// Pixels that the drawings take, gaps included.
  double area() const;

  /// Finds a place for every drawing; call it before the two below.
  void pack();
  void draw(const std::string& path) const;
  /// What an animation needs to know: the picture's file, seen from the animation, and the parts it names.
  std::string describe(const std::string& picture, const std::vector<std::string>& names) const;

 private:
  struct Drawing {
    std::string name;
    int width, height;
    std::function<void(Painter&)> draw;
    int x = 0, y = 0;
  };
  std::vector<Drawing> drawings_;
  std::map<std::string, size_t> places_;
  int width_ = 0, height_ = 0;
};

}  // namespace art
