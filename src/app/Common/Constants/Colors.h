#pragma once
#include <string_view>

#include "app/app.h"
#include "platform/base/Color.h"

namespace app {

namespace COLOR {
inline constexpr Color BLACK{79, 59, 31};  ///< outline of nearly every text, and the shade behind dialogs
inline constexpr Color GREEN{175, 251, 119};
// For the trails of projectiles; no screen reads them.
inline constexpr Color PURPLE{211, 137, 253};
inline constexpr Color WHITE{255, 253, 232};
inline constexpr Color RED{186, 18, 22};
inline constexpr Color GOLD{255, 215, 0};
}  // namespace COLOR

/// Colours of the numbers in skill texts, as the markup writes them.
namespace skTipColor {
inline constexpr std::string_view RED = "#9b4242";
inline constexpr std::string_view GREEN = "#449414";
inline constexpr std::string_view YELLOW = "#a09025";
inline constexpr std::string_view PURPLE = "#6f44a3";
inline constexpr std::string_view BLUE = "#4273a1";

/// By the colour code of the skill row.
constexpr std::string_view byCode(int code) {
  constexpr std::string_view kByCode[] = {BLUE, RED, GREEN, YELLOW, PURPLE, BLUE};
  return code >= 0 && code < 6 ? kByCode[code] : BLUE;
}
}  // namespace skTipColor

namespace FONT {
/// For names over the objects of the board. No label uses it: all take the default font.
inline constexpr std::string_view CN_TTF = "fzcyjt.ttf";
}  // namespace FONT

}  // namespace app
