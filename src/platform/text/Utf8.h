#pragma once
#include <string>
#include <string_view>

namespace platform {

/// Letters of a UTF-8 text, never its bytes. Every broken byte reads as one U+FFFD.
std::u32string toLetters(std::string_view text);
std::string toUtf8(std::u32string_view letters);

}  // namespace platform
