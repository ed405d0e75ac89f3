/*
 * Turns the text of cells into the typed fields of rows. The read overloads each handle one field
 * type and build on shared helpers, which cut a text at its separators and parse the pieces as
 * numbers. The fill functions take the field as a bare pointer, so its real type has to be the one
 * they cast to. Those that use the config look ids up in it during the load, and find only what
 * its tables hold by then.
 */
#include "app/Common/Config/Conversions.h"

#include <algorithm>
#include <charconv>

namespace app {

/// Calls with each piece of a text. Empty pieces count, but an empty text has none.
template <class Use>
static void forPieces(std::string_view text, char separator, Use use) {
  // An empty text stops here, while "a||" goes on to give "a" and two empty pieces.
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

static size_t countPieces(std::string_view text, char separator) {
  return text.empty() ? 0 : size_t(std::count(text.begin(), text.end(), separator)) + 1;
}

Texts splitString(std::string_view input, std::string_view delimiter) {
  Texts pieces;
  if (input.empty()) return pieces;
  // An empty delimiter would be found at 0 for ever, so it skips the loop and the whole input
  // becomes the one piece.
  for (size_t end; !delimiter.empty() && (end = input.find(delimiter)) != input.npos;) {
    pieces.add(std::string(input.substr(0, end)));
    input.remove_prefix(end + delimiter.size());
  }
  pieces.add(std::string(input));
  return pieces;
}

Pieces::Pieces(std::initializer_list<std::string_view> pieces) {
  std::string whole;
  // The address tells the first piece from an equal later one, so just the first goes without a
  // separator. A piece with "|" inside counts as several afterwards.
  for (const auto& piece : pieces) whole.append(&piece == pieces.begin() ? "" : "|").append(piece);
  whole_ = CellText(whole);
}

std::string Pieces::nth(int position) const {
  std::string found;
  forPieces(whole_, '|', [&](std::string_view piece) {
    // Positions start at 1. The counter meets 0 at the wanted piece alone, and a position past the
    // end leaves the text empty.
    if (--position == 0) found = piece;
  });
  return found;
}

int Pieces::size() const {
  return int(countPieces(whole_, '|'));
}

Pieces::operator Texts() const {
  return splitString(whole_, "|");
}

namespace conversion {
namespace {

bool isDigit(char c) {
  return c >= '0' && c <= '9';
}

/// A decimal number, with blanks around it and a sign if need be. Nothing for any other text.
Number parseNumber(std::string_view text) {
  while (!text.empty() && (text.front() == ' ' || text.front() == '\t')) text.remove_prefix(1);
  while (!text.empty() && (text.back() == ' ' || text.back() == '\t')) text.remove_suffix(1);
  const bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  // The parser would take "inf", "nan" and a second sign, too.
  if (text.empty() || (!isDigit(text.front()) && text.front() != '.')) return {};
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The parser stops at the first character it cannot use, so "12a" is refused for its rest; "1e3"
  // passes as 1000.
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return Number(negative ? -number : number);
}

/// The value of a text of one to nine digits, as most cells are; -1 for any other.
inline int shortWhole(std::string_view text) {
  // Nine digits reach 999999999 at most, which an int holds; a longer text goes to parseNumber
  // instead.
  if (text.empty() || text.size() > 9) return -1;
  int number = 0;
  for (const char c : text) {
    if (!isDigit(c)) return -1;
    number = number * 10 + (c - '0');
  }
  return number;
}

template <class T>
inline Cell<T> numberIn(std::string_view text) {
  if (const int number = shortWhole(text); number >= 0) return Cell<T>(T(number));
  const Number number = parseNumber(text);
  if (number.absent()) return {};
  constexpr double kMost = std::numeric_limits<T>::max();
  // Casting a double that the type cannot hold is undefined, so the clamp comes first: for an int
  // 3000000000 becomes 2147483647, and 2.7 is cut to 2.
  return Cell<T>(T(std::clamp<double>(number, -kMost, kMost)));
}

/// Adds the numbers of a text to a list. Pieces that are no number leave no entry.
template <class T>
void addNumbers(List<T>& list, std::string_view text, char separator) {
  list.reserve(countPieces(text, separator));
  forPieces(text, separator, [&](std::string_view piece) {
    // "1|x|3" gives 1 and 3, so the numbers after a skipped piece move up a position.
    if (const auto number = numberIn<T>(piece); number.present()) list.add(number);
  });
}

/// "id|count"; either may be missing.
Reward parseReward(std::string_view text) {
  Whole parts[2];
  size_t position = 0;
  forPieces(text, '|', [&](std::string_view piece) {
    // An empty piece still uses up its position: "|5" has no id and the count 5. Pieces after the
    // second are dropped.
    if (position < 2) parts[position++] = numberIn<int>(piece);
  });
  Reward reward;
  reward.id = parts[0];
  reward.num = parts[1];
  return reward;
}

}  // namespace

void read(const JsonCell& cell, Number& field) {
  field = numberIn<double>(cell.text);
}

void read(const JsonCell& cell, Whole& field) {
  field = numberIn<int>(cell.text);
}

void read(const JsonCell& cell, CellText& field) {
  field = CellText::within(cell.text);
}

void read(const JsonCell& cell, Numbers& field) {
  addNumbers(field, cell.text, '|');
}

void read(const JsonCell& cell, Wholes& field) {
  addNumbers(field, cell.text, '|');
}

void read(const JsonCell& cell, Pieces& field) {
  field = Pieces(CellText::within(cell.text));
}

void read(const JsonCell& cell, Reward& field) {
  field = parseReward(cell.text);
}

void read(const JsonCell& cell, List<Reward>& field) {
  forPieces(cell.text, ',', [&](std::string_view group) { field.add(parseReward(group)); });
}

void read(const JsonCell& cell, List<Wholes>& field) {
  forPieces(cell.text, '|', [&](std::string_view group) {
    Wholes numbers;
    addNumbers(numbers, group, ',');
    field.add(std::move(numbers));
  });
}

void read(const JsonCell& cell, EffectRef& field) {
  size_t position = 0;
  forPieces(cell.text, '|', [&](std::string_view piece) {
    if (position == 0) field.id = numberIn<int>(piece);
    if (position == 1) field.name = CellText::within(piece);
    ++position;
  });
}

void read(const JsonCell& cell, Color& field) {
  const Wholes parts = as<Wholes>(cell);
  // Clamping first keeps the cast from wrapping: 300 becomes 255, not 44.
  const auto part = [&](int position) { return uint8_t(std::clamp<int>(parts.nth(position), 0, 255)); };
  field = {part(1), part(2), part(3)};
}

void fillLocalized(const JsonCell& cell, void* field, int, const Config& config) {
  const Whole id = as<Whole>(cell);
  if (id.present()) *static_cast<CellText*>(field) = CellText(config.localize(id));
}

void fillPicture(const JsonCell& cell, void* field, int, const Config& config) {
  *static_cast<Row<ImageRow>*>(field) = config.find<ImageRow>(as<Whole>(cell));
}

void fillPicturePath(const JsonCell& cell, void* field, int, const Config& config) {
  if (const auto image = config.find<ImageRow>(as<Whole>(cell))) *static_cast<CellText*>(field) = image->path;
}

// Reads the cell as a reward, so "7|40" gives 40 and a lone "7" leaves the field absent.
void fillSecondNumber(const JsonCell& cell, void* field, int, const Config&) {
  *static_cast<Whole*>(field) = as<Reward>(cell).num;
}

void fillFirstText(const JsonCell& cell, void* field, int, const Config&) {
  *static_cast<CellText*>(field) = CellText::within(cell.text.substr(0, cell.text.find('|')));
}

void fillJoined(const JsonCell& cell, void* field, int before, const Config&) {
  auto& list = *static_cast<Wholes*>(field);
  Wholes numbers = as<Wholes>(cell);
  // The columns may come in either order. With "1|2" marked as first and "3" not, the swap puts
  // what the list already holds in front; without the swap the cell goes in front. Both ways end
  // as 1, 2, 3.
  if (!before) std::swap(numbers, list);
  for (const Whole number : list) numbers.add(number);
  list = std::move(numbers);
}

void fillGiven(const JsonCell&, void* field, int, const Config&) {
  *static_cast<bool*>(field) = true;
}

}  // namespace conversion
}  // namespace app
