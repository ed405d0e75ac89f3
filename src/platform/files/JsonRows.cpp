#include "platform/files/JsonRows.h"

#include <simdjson.h>

#include <algorithm>
#include <cstring>

#include "platform/files/Json.h"

namespace platform {

/// Finds the places of all brackets, commas, colons and values in a text. `JsonRows` walks along them.
struct JsonRows::Scanner {
  std::unique_ptr<simdjson::internal::dom_parser_implementation> parser;

  /// False when a quote stays open or the UTF-8 is invalid. After the last place stands the end of the text.
  bool scan(const std::string& text) {
    constexpr size_t kLeast = 1 << 16;
    if (!parser || parser->capacity() < text.size()) {
      const auto& processor = simdjson::get_active_implementation();
      if (processor->create_dom_parser_implementation(std::max(text.size(), kLeast), 1, parser)) return false;
    }
    const auto* bytes = reinterpret_cast<const uint8_t*>(text.data());
    return !parser->stage1(bytes, text.size(), simdjson::stage1_mode::regular);
  }

  /// One that has done its work is kept, so that many small files need no new memory.
  static std::unique_ptr<Scanner>& spare() {
    static thread_local std::unique_ptr<Scanner> scanner;
    return scanner;
  }
};

JsonRows::JsonRows(std::string& text) : text_(text), scanner_(std::move(Scanner::spare())) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.erase(0, kByteOrderMark.size());
  text.reserve(text.size() + simdjson::SIMDJSON_PADDING);
  if (!scanner_) scanner_ = std::make_unique<Scanner>();
  broken_ = !scanner_->scan(text);
  if (broken_) return;
  bytes_ = text.data();
  next_ = scanner_->parser->structural_indexes.get();
  escapes_ = std::memchr(bytes_, '\\', text.size());
  constexpr size_t kUsualNames = 32;
  names_.reserve(kUsualNames);
  broken_ = *take() != '[';
}

JsonRows::~JsonRows() {
  constexpr size_t kMostKept = 1 << 18;
  if (scanner_->parser && scanner_->parser->capacity() <= kMostKept) Scanner::spare() = std::move(scanner_);
}

/// The next bracket, comma or colon, or the start of a value; 0 at the end of the text.
inline const char* JsonRows::take() {
  return bytes_ + *next_++;
}

/// The next entry of a list or an object, whose brackets are given; nothing after the last one.
inline const char* JsonRows::takeEntry(char start, char end) {
  const char* entry = take();
  if (*entry == end) return nullptr;
  const bool isFirst = bytes_[next_[-2]] == start;
  broken_ = isFirst == (*entry == ',');
  return isFirst ? entry : take();
}

bool JsonRows::nextRow() {
  if (broken_) return false;
  const char* row = takeEntry('[', ']');
  broken_ |= row ? *row != '{' : *take() != 0;
  nextName_ = 0;
  return row && !broken_;
}

bool JsonRows::nextCell() {
  while (!broken_) {
    const char* name = takeEntry('{', '}');
    if (!name) return false;
    broken_ |= *name != '"' || *take() != ':';
    if (broken_ || !readCell()) continue;
    readName(name + 1);
    return true;
  }
  return false;
}

/// False for what is neither a number nor a text.
inline bool JsonRows::readCell() {
  const char* const cell = take();
  cell_.isNumber = *cell == '-' || (*cell >= '0' && *cell <= '9');
  if (!cell_.isNumber && *cell != '"') {
    skip(cell);
    return false;
  }
  const char* end = bytes_ + *next_;
  while (static_cast<unsigned char>(end[-1]) <= ' ') --end;
  cell_.text = cell_.isNumber ? std::string_view(cell, end) : std::string_view(cell + 1, end - 1);
  if (escapes_) decode();
  return true;
}

void JsonRows::skip(const char* value) {
  if (*value != '[' && *value != '{') {
    const auto is = [value](std::string_view word) { return !std::strncmp(value, word.data(), word.size()); };
    broken_ = !is("null") && !is("true") && !is("false");
    return;
  }
  for (int open = 1; open > 0 && !broken_;) {
    const char next = *take();
    if (next == '[' || next == '{') ++open;
    if (next == ']' || next == '}') --open;
    broken_ = next == 0;
  }
}

/// Escapes are rare, so `Json` decodes them.
void JsonRows::decode() {
  if (cell_.isNumber || cell_.text.find('\\') == cell_.text.npos) return;
  const Json plain = Json::parse({cell_.text.data() - 1, cell_.text.size() + 2});
  broken_ = !plain.isText();
  const std::string_view decoded = plain.view();
  char* const place = text_.data() + (cell_.text.data() - bytes_);
  std::copy(decoded.begin(), decoded.end(), place);
  cell_.text = {place, decoded.size()};
}

static uint64_t firstEight(const char* bytes) {
  uint64_t eight;
  std::memcpy(&eight, bytes, sizeof eight);
  return eight;
}

inline bool JsonRows::Name::is(const char* name) const {
  if ((firstEight(name) ^ start) & mask) return false;
  return size <= 8 || std::strncmp(name + 8, text + 8, size - 8) == 0;
}

/// Rows may leave cells out, but keep the order of the others: so nearly always the next name comes.
inline void JsonRows::readName(const char* name) {
  if (nextName_ == names_.size() || !names_[nextName_].is(name)) findName(name);
  column_ = names_[nextName_++].column;
}

void JsonRows::findName(const char* name) {
  const auto next = names_.begin() + nextName_;
  const auto isIt = [name](const Name& known) { return known.is(name); };
  auto found = std::find_if(next, names_.end(), isIt);
  if (found == names_.end()) found = std::find_if(names_.begin(), next, isIt);
  if (found == next) {
    const auto size = uint32_t(std::strchr(name, '"') + 1 - name);
    const uint64_t mask = size < 8 ? (uint64_t(1) << size * 8) - 1 : ~uint64_t(0);
    found = names_.insert(next, {name, firstEight(name), mask, size, uint32_t(names_.size())});
  }
  nextName_ = found - names_.begin();
}

std::string_view JsonRows::name() const {
  const Name& name = names_[nextName_ - 1];
  return {name.text, name.size - 1};
}

size_t JsonRows::mostRows() const {
  size_t rows = 0;
  const char* const end = text_.data() + text_.size();
  for (const char* c = text_.data(); (c = static_cast<const char*>(std::memchr(c, '{', end - c))); ++c)
    ++rows;
  return rows;
}

}  // namespace platform
