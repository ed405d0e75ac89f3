/*
 * Collects drawings by name, packs them onto shelves of one picture and paints them into it. add()
 * only stores a size and a function to draw with; pack() gives each its corner and sets the
 * picture's size, which draw() and describe() then use. A drawing added after pack() stays at 0,0
 * until the next pack().
 */
#include "art/Atlas.h"

#include <algorithm>
#include <numeric>

#include "platform/files/Json.h"

namespace art {

namespace {
constexpr int kGap = 2;  // keeps neighbours from shining through when a picture is turned
}

void Atlas::add(const std::string& name, int width, int height, std::function<void(Painter&)> draw) {
  // emplace() fails for a known name, so index and list grow together.
  if (places_.emplace(name, drawings_.size()).second)
    drawings_.push_back({name, width, height, std::move(draw)});
}

double Atlas::area() const {
  double area = 0;
  for (const Drawing& it : drawings_) area += double(it.width + kGap) * (it.height + kGap);
  return area;
}

/// Shelf by shelf, the highest drawings first.
void Atlas::pack() {
  std::vector<size_t> order(drawings_.size());
  std::iota(order.begin(), order.end(), 0);
  // Stable, so equal heights keep the order they were added in.
  std::ranges::stable_sort(order, std::greater{}, [this](size_t i) { return drawings_[i].height; });
  int widest = 0;
  for (const Drawing& it : drawings_) widest = std::max(widest, it.width + 2 * kGap);
  // Area 100000 asks for 105000 pixels: 256 squared is 65536, so 512.
  for (width_ = 256; width_ < widest || double(width_) * width_ < area() * 1.05;) width_ *= 2;
  int x = kGap, y = kGap, shelf = 0;
  for (const size_t i : order) {
    Drawing& it = drawings_[i];
    if (x + it.width + kGap > width_) {
      x = kGap;
      y += shelf + kGap;
      shelf = 0;
    }
    it.x = x;
    it.y = y;
    x += it.width + kGap;
    shelf = std::max(shelf, it.height);
  }
  height_ = y + shelf + kGap;
}

void Atlas::draw(const std::string& path) const {
  Painter painter(width_, height_);
  for (const Drawing& it : drawings_) {
    painter.enter(it.x + it.width / 2.0, it.y + it.height / 2.0, 1);
    cairo_rectangle(painter.pen(), -it.width / 2.0, -it.height / 2.0, it.width, it.height);
    // Nothing may paint over a neighbour.
    cairo_clip(painter.pen());
    it.draw(painter);
    painter.leave();
  }
  painter.save(path);
}

std::string Atlas::describe(const std::string& picture, const std::vector<std::string>& names) const {
  platform::JsonWriter out;
  out.object().add("picture", picture).object("parts");
  for (const std::string& name : names) {
    const Drawing& it = drawings_[places_.at(name)];
    out.list(name).add(it.x).add(it.y).add(it.width).add(it.height).end();
  }
  return out.end().end().text();
}

}  // namespace art
