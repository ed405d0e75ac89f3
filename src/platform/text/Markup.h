#pragma once
#include <string_view>
#include <vector>

#include "platform/text/TextStyle.h"

namespace platform {

/// The runs of a markup text: `div` with fontname, fontsize, fontcolor, outline ("1,#000000"), glow and
/// shadow ("2,-2,4,#000000": right, up, softness, colour), and `img` with src, scale, rotate and visible.
/// Values may stand in quotes. Unknown elements show their text, unknown attributes do nothing.
std::vector<TextRun> parseMarkup(std::string_view markup, const TextStyle& base);

}  // namespace platform
