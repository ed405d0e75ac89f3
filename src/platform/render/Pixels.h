#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "platform/base/Math.h"

namespace platform {

/// Pixels in memory, red first, four bytes each, from the top row down; not premultiplied.
struct Pixels {
  int width = 0;
  int height = 0;
  std::vector<uint8_t> rgba;
};
/// A picture with more pixels in a row or column counts as broken: no phone could show it.
constexpr int kLongestSide = 8192;
/// Of a picture file by its path; without pixels if it is missing or broken.
Pixels readPixels(const std::string& path);
/// With premultiplied alpha, as textures hold them.
Pixels premultiplied(Pixels pixels);
/// Read from the file's header; nothing for any other kind of picture.
Vec2 sizeOfPng(const std::string& path);
bool savePng(const Pixels& pixels, const std::string& path);

}  // namespace platform
