#include "app/Common/Config/Conversions.h"

#include <algorithm>
#include <charconv>

namespace app {

Texts Config::splitString(std::string_view input, std::string_view delimiter) {
  Texts pieces;
  if (input.empty()) return pieces;
  const auto cut = [&](size_t from) { return delimiter.empty() ? input.npos : input.find(delimiter, from); };
  size_t count = 1;
  for (size_t end = cut(0); end != input.npos; end = cut(end + delimiter.size())) ++count;
  pieces.reserve(count);
  for (size_t start = 0;;) {
    const size_t end = cut(start);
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
  const char* piece = text.data();
  const char* const end = piece + text.size();
  for (const char* c = piece; c != end; ++c) {
    if (*c != separator) continue;
    use(std::string_view(piece, size_t(c - piece)));
    piece = c + 1;
  }
  use(std::string_view(piece, size_t(end - piece)));
}

bool isDigit(char c) {
  return c >= '0' && c <= '9';
}

/// A decimal number, with blanks around it and a sign if need be. Nothing for any other text.
Number parseNumber(std::string_view text) {
  while (!text.empty() && (text.front() == ' ' || text.front() == '\t')) text.remove_prefix(1);
  while (!text.empty() && (text.back() == ' ' || text.back() == '\t')) text.remove_suffix(1);
  if (text.empty()) return {};
  const bool negative = text.front() == '-';
  if (negative || text.front() == '+') text.remove_prefix(1);

  constexpr size_t kSurelyWhole = 15;  // so many digits fit into a double
  double number = 0;
  size_t digits = 0;
  while (digits < text.size() && digits < kSurelyWhole && isDigit(text[digits])) {
    number = number * 10 + (text[digits++] - '0');
  }
  if (digits < text.size() || digits == 0) {
    // The parser would take "inf", "nan" and a second sign, too.
    if (digits == 0 && (text.size() < 2 || text.front() != '.')) return {};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return {};
  }
  return Number(negative ? -number : number);
}

Whole whole(Number number) {
  if (number.absent()) return {};
  constexpr double kMost = std::numeric_limits<int>::max();
  return Whole(int(std::clamp<double>(number, -kMost, kMost)));
}

/// The text of a cell; a number counts as its decimal text.
class TextOf {
 public:
  explicit TextOf(const Json& cell) : written_(cell.isNumber() ? numberText(cell.number()) : std::string()) {
    text_ = cell.isNumber() ? std::string_view(written_) : cell.view();
  }
  TextOf(const TextOf&) = delete;
  operator std::string_view() const { return text_; }

 private:
  std::string written_;
  std::string_view text_;
};

/// Adds the numbers of a text to a list. Pieces that are no number leave no entry.
template <class ListOf, class Convert>
void addNumbers(ListOf& list, std::string_view text, char separator, Convert toEntry) {
  list.reserve(text.empty() ? 0 : size_t(std::count(text.begin(), text.end(), separator)) + 1);
  forPieces(text, separator, [&](std::string_view piece) {
    if (const Number number = parseNumber(piece); number.present()) list.add(toEntry(number));
  });
}

template <class ListOf, class Convert>
void readNumbers(const Json& cell, ListOf& field, Convert toEntry) {
  if (cell.isNumber()) {
    field.add(toEntry(Number(cell.number())));
  } else {
    addNumbers(field, cell.view(), '|', toEntry);
  }
}

/// "id|count"; either may be missing.
Reward parseReward(std::string_view text) {
  Whole parts[2];
  size_t position = 0;
  forPieces(text, '|', [&](std::string_view piece) {
    if (position < 2) parts[position++] = whole(parseNumber(piece));
  });
  Reward reward;
  reward.id = parts[0];
  reward.num = parts[1];
  return reward;
}

}  // namespace

void read(const Json& cell, Number& field) {
  field = cell.isNumber() ? Number(cell.number()) : parseNumber(cell.view());
}

void read(const Json& cell, Whole& field) {
  field = whole(cell.isNumber() ? Number(cell.number()) : parseNumber(cell.view()));
}

void read(const Json& cell, std::string& field) {
  field = cell.isNumber() ? numberText(cell.number()) : cell.text();
}

void read(const Json& cell, Numbers& field) {
  readNumbers(cell, field, [](Number number) { return number; });
}

void read(const Json& cell, Wholes& field) {
  readNumbers(cell, field, whole);
}

void read(const Json& cell, Texts& field) {
  field = Config::splitString(TextOf(cell), "|");
}

void read(const Json& cell, Reward& field) {
  field = parseReward(TextOf(cell));
}

void read(const Json& cell, List<Reward>& field) {
  forPieces(TextOf(cell), ',', [&](std::string_view group) { field.add(parseReward(group)); });
}

void read(const Json& cell, List<Wholes>& field) {
  forPieces(TextOf(cell), '|', [&](std::string_view group) {
    Wholes numbers;
    addNumbers(numbers, group, ',', whole);
    field.add(std::move(numbers));
  });
}

void read(const Json& cell, EffectRef& field) {
  size_t position = 0;
  forPieces(TextOf(cell), '|', [&](std::string_view piece) {
    if (position == 0) field.id = whole(parseNumber(piece));
    if (position == 1) field.name = piece;
    ++position;
  });
}

void read(const Json& cell, Color& field) {
  const Wholes parts = as<Wholes>(cell);
  const auto part = [&](int position) { return uint8_t(std::clamp<int>(parts.nth(position), 0, 255)); };
  field = {part(1), part(2), part(3)};
}

void fillLocalized(const Json& cell, void* field, int, const Config& config) {
  const Whole id = as<Whole>(cell);
  if (id.present()) *static_cast<std::string*>(field) = config.localize(id);
}

void fillPicture(const Json& cell, void* field, int, const Config& config) {
  *static_cast<Row<ImageRow>*>(field) = config.getImage(as<Whole>(cell));
}

void fillPicturePath(const Json& cell, void* field, int, const Config& config) {
  if (const auto image = config.getImage(as<Whole>(cell))) *static_cast<std::string*>(field) = image->path;
}

void fillSecondNumber(const Json& cell, void* field, int, const Config&) {
  *static_cast<Whole*>(field) = as<Wholes>(cell).nth(2);
}

void fillFirstText(const Json& cell, void* field, int, const Config&) {
  const TextOf text(cell);
  *static_cast<std::string*>(field) = std::string_view(text).substr(0, std::string_view(text).find('|'));
}

void fillJoined(const Json& cell, void* field, int before, const Config&) {
  auto& list = *static_cast<Wholes*>(field);
  Wholes numbers = as<Wholes>(cell);
  if (!before) std::swap(numbers, list);
  for (const Whole number : list) numbers.add(number);
  list = std::move(numbers);
}

void fillGiven(const Json&, void* field, int, const Config&) {
  *static_cast<bool*>(field) = true;
}

}  // namespace conversion
}  // namespace app
