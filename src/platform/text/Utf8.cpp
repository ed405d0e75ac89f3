/*
 * Converts between UTF-8 bytes and whole code points. Decoding takes one letter at a time off the
 * front of the text; encoding derives the lead byte from the number of bytes that follow it.
 */
#include "platform/text/Utf8.h"

namespace platform {

namespace {

constexpr char32_t kBroken = 0xFFFD;

/// Takes one letter off the front of a text that is not empty.
char32_t takeLetter(std::string_view& text) {
  const auto first = static_cast<unsigned char>(text.front());
  text.remove_prefix(1);
  if (first < 0x80) return first;
  const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  // Only the first byte is gone at this point, so a broken sequence costs one U+FFFD and decoding
  // goes on with the very next byte.
  if (first < 0xC2 || first > 0xF4 || text.size() < size_t(more)) return kBroken;
  char32_t letter = first & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    const auto next = static_cast<unsigned char>(text[i]);
    if ((next & 0xC0) != 0x80) return kBroken;
    letter = letter << 6 | (next & 0x3F);
  }
  text.remove_prefix(more);
  return letter;
}

}  // namespace

std::u32string toLetters(std::string_view text) {
  std::u32string letters;
  letters.reserve(text.size());
  while (!text.empty()) letters += takeLetter(text);
  return letters;
}

std::string toUtf8(std::u32string_view letters) {
  std::string text;
  for (const char32_t letter : letters) {
    if (letter < 0x80) {
      text += char(letter);
      continue;
    }
    const int more = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
    // For U+00E9 `more` is 1: the mask gives 0xC0, the top bits 0x03, so the lead is 0xC3 and 0xA9
    // follows.
    text += char((0xFF00 >> (more + 1) & 0xFF) | letter >> 6 * more);
    for (int i = more - 1; i >= 0; i--) text += char(0x80 | (letter >> 6 * i & 0x3F));
  }
  return text;
}

}  // namespace platform
