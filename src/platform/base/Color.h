#pragma once
#include <cstdint>
#include <string_view>

namespace platform {

struct Color {
  uint8_t r = 255;
  uint8_t g = 255;
  uint8_t b = 255;
  uint8_t a = 255;

  constexpr bool operator==(const Color&) const = default;
};

/// A colour from "#rrggbb" or "#aarrggbb": the last six digits are red, green and blue, without opacity.
Color parseColor(std::string_view text, Color fallback = {});

}  // namespace platform
