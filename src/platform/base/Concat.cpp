/*
 * Formats a double with up to 14 significant digits, so 0.1 + 0.2 reads "0.3".
 */
#include "platform/base/Concat.h"

#include <cstdio>

namespace platform {

std::string numberText(double number) {
  if (number != number) return {};
  char text[32];
  std::snprintf(text, sizeof text, "%.14g", number);
  return text;
}

}  // namespace platform
