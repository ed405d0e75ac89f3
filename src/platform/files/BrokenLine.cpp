/*
 * Finds the line at which a JSON text breaks, and words the fault for a file that could not be
 * used. The walk builds no data: `value` picks a method by the next character, and `members` calls
 * `value` again for what is inside brackets. All share the position `at`; the first failure ends
 * the walk and leaves it near the break, where `findBrokenLine` counts the line breaks before it.
 */
#include "platform/files/BrokenLine.h"

#include <algorithm>
#include <cctype>
#include <cstring>
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"

namespace platform {

namespace {

/// Walks through a JSON text only to see where it breaks.
struct Walk {
  // Each level of brackets is a nested call, so this also bounds the stack: the 1001st open
  // bracket fails.
  static constexpr int kDeepest = 1000;  ///< no file needs more brackets in one another

  std::string_view text;
  size_t at = 0;
  int depth = 0;

  char next() {
    while (at < text.size() && std::string_view(" \t\r\n").find(text[at]) != std::string_view::npos) ++at;
    return at < text.size() ? text[at] : '\0';
  }
  bool take(char it) { return next() == it && ++at; }

  bool string() {
    if (!take('"')) return false;
    const size_t start = at;
    for (; at < text.size() && text[at] != '"'; ++at) {
      if (text[at] == '\n') return at = start, false;
      // Skips the character after a backslash, so that \" does not end the string.
      if (text[at] == '\\') ++at;
    }
    return at++ < text.size();
  }

  bool plain() {
    const size_t start = at;
    while (at < text.size() &&
           (std::isalnum(static_cast<unsigned char>(text[at])) || strchr("+-.", text[at])))
      ++at;
    const std::string_view word = text.substr(start, at - start);
    // The last character decides: "-1.5e3" passes, "1." does not.
    const bool isNumber = !word.empty() && (std::isdigit(static_cast<unsigned char>(word.back())));
    if (isNumber || word == "true" || word == "false" || word == "null") return true;
    at = start;
    return false;
  }

  bool members(char close, bool keyed) {
    if (depth == kDeepest) return false;
    ++at;
    ++depth;
    if (!take(close)) {
      // A comma demands another value, so "[1,]" fails at the closing bracket.
      do {
        if (keyed && !(string() && take(':'))) return false;
        if (!value()) return false;
      } while (take(','));
      if (!take(close)) return false;
    }
    --depth;
    return true;
  }

  bool value() {
    switch (next()) {
      case '{':
        return members('}', true);
      case '[':
        return members(']', false);
      case '"':
        return string();
      default:
        return plain();
    }
  }
};

}  // namespace

int findBrokenLine(std::string_view json) {
  Walk walk{json};
  if (walk.value() && walk.next() == '\0') return 0;
  int line = 1;
  // An unclosed string leaves `at` beyond the end, hence the minimum. In "[1", a line break and
  // "2]", the walk stops at the 2 and the answer is 2.
  for (size_t i = 0; i < std::min(walk.at, json.size()); ++i) line += json[i] == '\n';
  return line;
}

void reportUnreadable(const std::string& file, std::string_view text) {
  if (text.empty()) return reportFault(file + " is missing");
  if (const int line = findBrokenLine(text))
    return reportFault(concat(file, ", line ", line, ": this is no JSON"));
  reportFault(file + ": its content has the wrong form");
}

}  // namespace platform
