/*
 * Reads a JSON list of objects row by row with simdjson's on-demand parser, leaving numbers and
 * texts as views into the caller's string. `nextRow` collects the cells of one row, and `nextCell`
 * then steps through them. Names are remembered in the order in which cells come, so that a name
 * usually matches the next expected one without a search. Cells with escapes are decoded over
 * their own characters. An error sets `broken_`, which ends the reading.
 */
#include "platform/files/JsonRows.h"

#include <simdjson.h>

#include <algorithm>
#include <cstring>

#include "platform/files/Json.h"

namespace platform {

namespace ondemand = simdjson::ondemand;

/// Where the parser stands in the text.
struct JsonRows::Cursor {
  ondemand::parser parser;
  ondemand::document document;
  ondemand::array_iterator row, end;

  /// One that has done its work is kept, so that many small files need no new memory.
  static std::unique_ptr<Cursor>& spare() {
    static thread_local std::unique_ptr<Cursor> cursor;
    return cursor;
  }
};

JsonRows::JsonRows(std::string& text) : text_(text), cursor_(std::move(Cursor::spare())) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.erase(0, kByteOrderMark.size());
  // The parser may read beyond the end of the text, so spare capacity must exist there. Growing
  // can move the characters, so it comes before any pointer into them is taken.
  text.reserve(text.size() + simdjson::SIMDJSON_PADDING);
  if (!cursor_) cursor_ = std::make_unique<Cursor>();
  auto& [parser, document, row, end] = *cursor_;
  ondemand::array rows;
  // The chain stops at the first error, so a text whose top value is not a list is broken before
  // the first row.
  broken_ = parser.iterate(text.data(), text.size(), text.capacity()).get(document) || document.get(rows) ||
            rows.begin().get(row) || rows.end().get(end);
  // Searched once for the whole text, so that files without a backslash skip the test in every
  // cell.
  escapes_ = text.find('\\') != text.npos;
  constexpr size_t kUsualNames = 32;
  names_.reserve(kUsualNames);
  cells_.reserve(kUsualNames);
}

JsonRows::~JsonRows() {
  constexpr size_t kMostKept = 1 << 18;
  if (cursor_->parser.capacity() <= kMostKept) Cursor::spare() = std::move(cursor_);
}

/// Reads a whole row in one flat loop: calls into the parser for each cell would cost a sixth more.
[[gnu::flatten]] bool JsonRows::nextRow() {
  if (broken_) return false;
  auto& [parser, document, row, end] = *cursor_;
  if (row == end) {
    broken_ = document.current_location().error() != simdjson::OUT_OF_BOUNDS;  // something follows the list
    return false;
  }
  // Only the count is reset; the cells keep their storage and are overwritten by the next row.
  count_ = 0;
  at_ = kBeforeFirst;
  nextName_ = 0;
  for (auto member : (*row).get_object()) {
    ondemand::field field;
    broken_ |= std::move(member).get(field) != simdjson::SUCCESS;
    if (broken_) return false;
    readCell(field.key().raw(), field.value().raw_json_token());
  }
  ++row;
  return !broken_;
}

/// Passes over what is neither a number nor a text.
inline void JsonRows::readCell(const char* name, std::string_view token) {
  // The first character decides the kind. A token can carry the blanks that follow it, which are
  // cut off before its quotes are dropped. Skipped values return early and never reach `columnOf`,
  // so a name gets a column only once it has a number or text.
  const char first = *token.data();
  const bool isNumber = first == '-' || (first >= '0' && first <= '9');
  if (!isNumber && first != '"') {
    const auto is = [token](std::string_view start) { return token.starts_with(start); };
    broken_ = !is("[") && !is("{") && !is("null") && !is("true") && !is("false");
    return;
  }
  while (static_cast<unsigned char>(token.back()) <= ' ') token.remove_suffix(1);
  if (count_ == cells_.size()) cells_.emplace_back();
  Cell& cell = cells_[count_++];
  cell.value.text = isNumber ? token : std::string_view(token.data() + 1, token.size() - 2);
  cell.value.isNumber = isNumber;
  cell.column = columnOf(name);
  if (escapes_) decode(cell.value);
}

/// Escapes are rare, so `Json` decodes them.
[[gnu::noinline]] void JsonRows::decode(JsonCell& cell) {
  if (cell.isNumber || cell.text.find('\\') == cell.text.npos) return;
  // The view is widened by one character on each side to take in the quotes again, which makes it
  // a complete JSON text.
  const Json plain = Json::parse({cell.text.data() - 1, cell.text.size() + 2});
  broken_ = !plain.isText();
  const std::string_view decoded = plain.view();
  char* const place = text_.data() + (cell.text.data() - text_.data());
  std::copy(decoded.begin(), decoded.end(), place);
  cell.text = {place, decoded.size()};
}

// Reads eight bytes even when the name is shorter; the padding behind the text leaves room for
// that.
static uint64_t firstEight(const char* bytes) {
  uint64_t eight;
  std::memcpy(&eight, bytes, sizeof eight);
  return eight;
}

inline bool JsonRows::Name::is(const char* name) const {
  // The XOR leaves the differing bits, and the mask drops those after the name. As the closing
  // quote counts as part of it, `id"` does not match `idx"`.
  if ((firstEight(name) ^ start) & mask) return false;
  return size <= 8 || std::strncmp(name + 8, text + 8, size - 8) == 0;
}

/// Rows may leave cells out, but keep the order of the others: so nearly always the next name comes.
inline uint32_t JsonRows::columnOf(const char* name) {
  // With id, name and price known, a row without name fails at position 1; `findName` moves on to
  // position 2, and the next guess is 3.
  if (nextName_ == names_.size() || !names_[nextName_].is(name)) findName(name);
  return names_[nextName_++].column;
}

[[gnu::noinline]] void JsonRows::findName(const char* name) {
  const auto next = names_.begin() + nextName_;
  const auto isIt = [name](const Name& known) { return known.is(name); };
  auto found = std::find_if(next, names_.end(), isIt);
  if (found == names_.end()) found = std::find_if(names_.begin(), next, isIt);
  // `next` itself is known not to match, so ending there means that both searches failed and the
  // name is new.
  if (found == next) {
    const auto size = uint32_t(std::strchr(name, '"') + 1 - name);
    // Three bytes, as in `id"`, give the mask 0xFFFFFF. From eight on all bits count, since
    // shifting by 64 is undefined.
    const uint64_t mask = size < 8 ? (uint64_t(1) << size * 8) - 1 : ~uint64_t(0);
    // The position follows the order of the cells, but the column is the count of names so far. If
    // name first appears between id (0) and price (1), it gets position 1 and column 2, and price
    // keeps its column.
    found = names_.insert(next, {name, firstEight(name), mask, size, uint32_t(names_.size())});
  }
  nextName_ = found - names_.begin();
}

std::string_view JsonRows::name() const {
  const Name& name = *std::ranges::find(names_, column(), &Name::column);
  return {name.text, name.size - 1};
}

// Every row opens one brace, but braces in texts and nested objects count too: [{"a":"{"}] gives 2
// for one row.
size_t JsonRows::mostRows() const {
  size_t rows = 0;
  const char* const end = text_.data() + text_.size();
  for (const char* c = text_.data(); (c = static_cast<const char*>(std::memchr(c, '{', end - c))); ++c)
    ++rows;
  return rows;
}

}  // namespace platform
