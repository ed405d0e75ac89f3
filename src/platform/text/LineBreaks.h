#pragma once
#include <span>
#include <string_view>
#include <vector>

namespace platform {

/// The letters of one line, from `first` up to, but not including, `end`. The line break or the spaces
/// that ended it belong to no line.
struct LineSpan {
  size_t first = 0;
  size_t end = 0;
};

/// Breaks a text into lines at "\n" and, with a `width` above 0, where it gets too long: at spaces and
/// between any two Chinese characters, but never so that a line starts with closing punctuation or ends
/// with an opening bracket. A word longer than the line is cut.
std::vector<LineSpan> breakLines(std::u32string_view text, std::span<const double> advances, double width);

}  // namespace platform
