/*
 * Walks over the letters once, adding up widths and remembering the last place where a break is
 * allowed. A line that gets too long ends there, and the letters after that place count towards
 * the next line.
 */
#include "platform/text/LineBreaks.h"

namespace platform {

namespace {

constexpr std::u32string_view kNeverFirst = U"，。、；：？！）】》〉」』〕｝”’…—·～％!),.:;?]}%°";
constexpr std::u32string_view kNeverLast = U"（【《〈「『〔｛“‘([{￥$#";

/// Chinese letters and punctuation, between which words need no spaces.
bool isWide(char32_t letter) {
  return letter >= 0x2E80 || (letter >= 0x2010 && letter <= 0x2027);
}

bool mayBreakBetween(char32_t before, char32_t after) {
  // Comes before the test for a space in front, so that a break falls after the last of several
  // spaces.
  if (after == U' ' || kNeverFirst.find(after) != kNeverFirst.npos) return false;
  if (before == U' ') return true;
  if (kNeverLast.find(before) != kNeverLast.npos) return false;
  return isWide(before) || isWide(after);
}

}  // namespace

std::vector<LineSpan> breakLines(std::u32string_view text, std::span<const double> advances, double width) {
  std::vector<LineSpan> lines;
  size_t first = 0;   // of the line under way
  size_t chance = 0;  // the last place in it where the next line may start
  double length = 0;
  const auto endLine = [&](size_t end, size_t next) {
    lines.push_back({first, end});
    first = chance = next;
    length = 0;
  };

  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] == U'\n') {
      endLine(i, i + 1);
      continue;
    }
    if (i > first && mayBreakBetween(text[i - 1], text[i])) chance = i;
    length += advances[i];
    // Spaces may hang over the edge, and a line keeps at least one letter however narrow the width
    // is.
    const bool tooLong = width > 0 && length > width + 0.01 && i > first && text[i] != U' ';
    if (!tooLong) continue;
    // With width 5 and letters 1 wide, "ab cdefg" overflows at "e": the line becomes {0, 2}
    // without its space, and "cde" starts the next with length 3.
    const size_t next = chance > first ? chance : i;
    size_t end = next;
    while (end > first && text[end - 1] == U' ') --end;
    endLine(end, next);
    for (size_t k = next; k <= i; ++k) length += advances[k];
  }
  // So an empty text has one empty line, as does the end of a text after "\n".
  lines.push_back({first, text.size()});
  return lines;
}

}  // namespace platform
