#include "app/Common/Config/Conversions.h"

#include <algorithm>
#include <charconv>
#include <cstdio>

namespace app {

std::string numberText(double number) {
  char text[32];
  std::snprintf(text, sizeof text, "%.14g", number);
  return text;
}

Texts Config::splitString(std::string_view input, std::string_view delimiter) {
  Texts pieces;
  if (input.empty()) return pieces;
  for (size_t start = 0;;) {
    const size_t end = delimiter.empty() ? input.npos : input.find(delimiter, start);
    pieces.add(std::string(input.substr(start, end - start)));
    if (end == input.npos) return pieces;
    start = end + delimiter.size();
  }
}

namespace conversion {
namespace {

/// Calls with each piece of a text. Empty pieces count, but an empty text has none.
template <class Use>
void forPieces(std::string_view text, char separator, Use use) {
  if (text.empty()) return;
  for (size_t start = 0;;) {
    const size_t end = text.find(separator, start);
    use(text.substr(start, end - start));
    if (end == text.npos) return;
    start = end + 1;
  }
}

/// A decimal number, with blanks around it and a sign if need be. Nothing for any other text.
Number parseNumber(std::string_view text) {
  constexpr std::string_view kBlanks = " \t\r\n";
  const size_t first = text.find_first_not_of(kBlanks);
  if (first == text.npos) return {};
  text = text.substr(first, text.find_last_not_of(kBlanks) + 1 - first);
  const bool negative = text.front() == '-';
  if (negative || text.front() == '+') text.remove_prefix(1);
  // The parser below would take "inf", "nan" and a second sign, too.
  if (text.empty() || !(text.front() == '.' || (text.front() >= '0' && text.front() <= '9'))) return {};
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return Number(negative ? -number : number);
}

Whole whole(Number number) {
  if (number.absent()) return {};
  constexpr double kMost = std::numeric_limits<int>::max();
  return Whole(int(std::clamp<double>(number, -kMost, kMost)));
}

/// The pieces of a cell as a list. Pieces that are no number leave no entry.
template <class ListOf, class Convert>
ListOf listOf(const Json& cell, char separator, Convert toEntry) {
  ListOf list;
  if (cell.isNumber()) {
    list.add(toEntry(Number(cell.number())));
    return list;
  }
  const std::string_view text = cell.view();
  list.reserve(text.empty() ? 0 : size_t(std::count(text.begin(), text.end(), separator)) + 1);
  forPieces(text, separator, [&](std::string_view piece) {
    const Number number = parseNumber(piece);
    if (number.present()) list.add(toEntry(number));
  });
  return list;
}

/// "id|count"; either may be missing.
Reward parseReward(std::string_view text) {
  Reward reward;
  int position = 0;
  forPieces(text, '|', [&](std::string_view piece) {
    ++position;
    if (position == 1) reward.id = whole(parseNumber(piece));
    if (position == 2) reward.num = whole(parseNumber(piece));
  });
  return reward;
}

}  // namespace

void read(const Json& cell, Number& field) {
  field = cell.isNumber() ? Number(cell.number()) : parseNumber(cell.view());
}

void read(const Json& cell, Whole& field) {
  field = whole(as<Number>(cell));
}

void read(const Json& cell, std::string& field) {
  field = cell.isNumber() ? numberText(cell.number()) : cell.text();
}

void read(const Json& cell, Numbers& field) {
  field = listOf<Numbers>(cell, '|', [](Number number) { return number; });
}

void read(const Json& cell, Wholes& field) {
  field = listOf<Wholes>(cell, '|', whole);
}

void read(const Json& cell, Texts& field) {
  field = Config::splitString(as<std::string>(cell), "|");
}

void read(const Json& cell, Reward& field) {
  field = parseReward(as<std::string>(cell));
}

void read(const Json& cell, List<Reward>& field) {
  forPieces(as<std::string>(cell), ',', [&](std::string_view group) { field.add(parseReward(group)); });
}

void read(const Json& cell, List<Wholes>& field) {
  forPieces(as<std::string>(cell), '|', [&](std::string_view group) {
    Wholes numbers;
    forPieces(group, ',', [&](std::string_view piece) {
      if (const Whole number = whole(parseNumber(piece)); number.present()) numbers.add(number);
    });
    field.add(std::move(numbers));
  });
}

void read(const Json& cell, EffectRef& field) {
  const Texts pieces = as<Texts>(cell);
  field.id = whole(parseNumber(pieces.nth(1)));
  field.name = pieces.nth(2);
}

void read(const Json& cell, Color& field) {
  const Wholes parts = as<Wholes>(cell);
  const auto part = [&](int position) { return uint8_t(std::clamp<int>(parts.nth(position), 0, 255)); };
  field = {part(1), part(2), part(3)};
}

}  // namespace conversion
}  // namespace app
