/*
 * Reads six hexadecimal digits as one number and shifts the channels out of it; another length or
 * a stray character gives the fallback.
 */
#include "platform/base/Color.h"

#include <charconv>

namespace platform {

Color parseColor(std::string_view text, Color fallback) {
  if (text.starts_with('#')) text.remove_prefix(1);
  if (text.size() != 6 && text.size() != 8) return fallback;
  // Of eight digits the first two go: "80ff0000" becomes "ff0000", which gives 255, 0, 0 with the
  // default alpha of 255.
  text.remove_prefix(text.size() - 6);
  uint32_t digits = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + 6, digits, 16);
  if (error != std::errc() || end != text.data() + 6) return fallback;
  return {uint8_t(digits >> 16), uint8_t(digits >> 8), uint8_t(digits)};
}

}  // namespace platform
