#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace platform {

/// Pixels in memory, red first, four bytes each, from the top row down; not multiplied by their opacity.
struct Pixels {
  int width = 0;
  int height = 0;
  std::vector<uint8_t> rgba;
};
/// Of a picture file by its path; without pixels if it is missing or broken.
Pixels readPixels(const std::string& path);
bool savePng(const Pixels& pixels, const std::string& path);

}  // namespace platform
