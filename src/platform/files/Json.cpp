/*
 * Parses JSON with simdjson and hands out values that share one reference-counted document, and
 * builds JSON text in the other direction. `parse` fills a document, and `moveTo` decodes the
 * value at one place in it. Indexing and iterating find further places and decode them the same
 * way, so nothing is converted before it is reached. `JsonWriter` appends to a single string, and
 * its stack of open brackets decides where commas, keys and closing brackets go.
 */
#include "platform/files/Json.h"

#include <simdjson.h>

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <limits>
#include <memory>
#include <utility>

namespace platform {

namespace dom = simdjson::dom;
using std::bit_cast;

/// Counted without locks: a JSON text stays on the thread that parsed it.
struct Json::Document {
  dom::document content;
  // The number of `Json` values that point here, the one inside each iterator included. At zero
  // the document is given back.
  int references = 0;

  /// One document that is no longer held is kept for the next text, so that many small files need no new
  /// memory.
  static std::unique_ptr<Document>& spare() {
    static thread_local std::unique_ptr<Document> document;
    return document;
  }
  // Taking the spare leaves its slot empty, so a second text parsed while the first is still held
  // gets a document of its own.
  static Document* take() { return spare() ? spare().release() : new Document; }
  // A document with a capacity of up to 262144 becomes the spare and replaces one already there; a
  // larger one is freed, so that one big file does not occupy memory for good.
  static void giveBack(Document* document) {
    constexpr size_t kMostKept = 1 << 18;
    if (document->content.capacity() <= kMostKept) {
      spare().reset(document);
    } else {
      delete document;
    }
  }
};

Json Json::parse(std::string_view text) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.remove_prefix(kByteOrderMark.size());
  // The parser keeps its buffers between calls. Results go into the separate document, so parsing
  // the next text leaves earlier values intact.
  static thread_local dom::parser parser;
  Document* document = Document::take();
  if (parser.parse_into_document(document->content, text.data(), text.size()).error()) {
    Document::giveBack(document);
    return {};
  }
  // `bit_cast` compiles only while simdjson's element has exactly the size of `Place`.
  return Json(document, bit_cast<Place>(document->content.root()));
}

Json::Json(Document* document, Place place) : document_(document) {
  ++document_->references;
  moveTo(place);
}

Json::Json(const Json& other)
    : document_(other.document_),
      place_(other.place_),
      kind_(other.kind_),
      number_(other.number_),
      text_(other.text_) {
  if (document_) ++document_->references;
}

Json::Json(Json&& other) noexcept : Json() {
  swap(other);
}

// `other` is already a copy or a moved value, so the swap cannot fail, and the old document is
// released when `other` ends. This also makes `value = value["key"]` work: the member holds the
// document before the old value lets go.
Json& Json::operator=(Json other) noexcept {
  swap(other);
  return *this;
}

void Json::swap(Json& other) noexcept {
  std::swap(document_, other.document_);
  std::swap(place_, other.place_);
  std::swap(kind_, other.kind_);
  std::swap(number_, other.number_);
  std::swap(text_, other.text_);
}

Json::~Json() {
  if (document_ && --document_->references == 0) Document::giveBack(document_);
}

/// Becomes the value at another place of the same text, and decodes it.
void Json::moveTo(Place place) {
  // `document_` stays as it is, so the place must belong to the document already held. A number or
  // text from an earlier place may remain in its field; the accessors look at `kind_` first.
  place_ = place;
  const auto value = bit_cast<dom::element>(place);
  switch (value.type()) {
    case dom::element_type::STRING:
      kind_ = Kind::Text;
      // The view points into the document's own string buffer, not into the text that was parsed.
      text_ = value.get_string().value_unsafe();
      break;
    case dom::element_type::INT64:
    case dom::element_type::UINT64:
    case dom::element_type::DOUBLE:
      kind_ = Kind::Number;
      // Integers become doubles too, so beyond 2^53 neighbours merge: 9007199254740993 reads as
      // 9007199254740992.
      number_ = value.get_double().value_unsafe();
      break;
    case dom::element_type::BOOL:
      kind_ = Kind::Flag;
      number_ = value.get_bool().value_unsafe();
      break;
    case dom::element_type::OBJECT:
      kind_ = Kind::Object;
      break;
    case dom::element_type::ARRAY:
      kind_ = Kind::List;
      break;
    default:
      kind_ = Kind::Absent;
      break;
  }
}

int Json::whole(int fallback) const {
  constexpr std::numeric_limits<int> kLimits;
  // Clamped while still a double, because converting one out of range to `int` is undefined. 3e9
  // gives 2147483647, and -2.7 gives -2.
  return int(std::clamp(number(fallback), double(kLimits.min()), double(kLimits.max())));
}

Json Json::operator[](std::string_view key) const {
  dom::element member;
  // A wrong kind or a missing key gives an absent value, which can be indexed again, so chains
  // like `a["x"]["y"]` need no checks between.
  if (!isObject() || bit_cast<dom::element>(place_).at_key(key).get(member)) return {};
  return Json(document_, bit_cast<Place>(member));
}

Json Json::operator[](size_t index) const {
  dom::element entry;
  if (!isList() || bit_cast<dom::element>(place_).at(index).get(entry)) return {};
  return Json(document_, bit_cast<Place>(entry));
}

size_t Json::size() const {
  if (!isList() && !isObject()) return 0;
  constexpr size_t kMostCounted = 0xFFFFFF;  // by the parser
  const auto value = bit_cast<dom::element>(place_);
  const size_t count =
      isList() ? value.get_array().value_unsafe().size() : value.get_object().value_unsafe().size();
  // The parser's stored count stops at 0xFFFFFF, so that value means "this many or more" and only
  // walking gives the real number.
  if (count < kMostCounted) return count;
  size_t walked = 0;
  for (auto entry = begin(); entry != end(); ++entry) ++walked;
  return walked;
}

Json::Iterator Json::begin() const {
  // A default iterator is already at its end, so a loop over an absent value or a plain number
  // runs zero times.
  if (!isList() && !isObject()) return {};
  const auto over = [this](const auto& entries) {
    return Iterator(document_, bit_cast<Place>(entries.begin()), bit_cast<Place>(entries.end()), isObject());
  };
  const auto value = bit_cast<dom::element>(place_);
  return isList() ? over(value.get_array().value_unsafe()) : over(value.get_object().value_unsafe());
}

Json::Iterator::Iterator(Document* document, Place first, Place end, bool hasKeys)
    : place_(first), end_(end), hasKeys_(hasKeys) {
  member_.value.document_ = document;
  // Counted by hand because `document_` was set directly; the destructor of `member_.value` takes
  // it off again.
  ++document->references;
  read();
}

// The end is tested before decoding, since no entry lies there. Each step overwrites the same
// `member_`, so a reference to it shows the next entry after `++`.
void Json::Iterator::read() {
  if (hasKeys_) {
    const auto member = bit_cast<dom::object::iterator>(place_);
    atEnd_ = member == bit_cast<dom::object::iterator>(end_);
    if (atEnd_) return;
    member_.key = member.key();
    member_.value.moveTo(bit_cast<Place>(member.value()));
  } else {
    const auto entry = bit_cast<dom::array::iterator>(place_);
    atEnd_ = entry == bit_cast<dom::array::iterator>(end_);
    if (!atEnd_) member_.value.moveTo(bit_cast<Place>(*entry));
  }
}

Json::Iterator& Json::Iterator::operator++() {
  place_ = hasKeys_ ? bit_cast<Place>(++bit_cast<dom::object::iterator>(place_))
                    : bit_cast<Place>(++bit_cast<dom::array::iterator>(place_));
  read();
  return *this;
}

JsonWriter& JsonWriter::object(std::string_view key) {
  return open(key, '{');
}

JsonWriter& JsonWriter::list(std::string_view key) {
  return open(key, '[');
}

JsonWriter& JsonWriter::open(std::string_view key, char bracket) {
  // `separate` must still see the parent as the innermost bracket, so the new one is pushed
  // afterwards.
  separate(key);
  text_ += bracket;
  open_ += bracket;
  return *this;
}

JsonWriter& JsonWriter::end() {
  if (open_.empty()) return *this;
  text_ += open_.back() == '{' ? '}' : ']';
  open_.pop_back();
  return *this;
}

void JsonWriter::separate(std::string_view key) {
  if (open_.empty()) return;
  // Only a fresh bracket can end the text in '{' or '[', as a written string ends in its quote.
  // Two members give {"a":1,"b":2}, with a comma before the second alone.
  if (text_.back() != '{' && text_.back() != '[') text_ += ',';
  if (open_.back() != '{') return;
  write(key);
  text_ += ':';
}

void JsonWriter::write(std::string_view text) {
  // One broken character would make the whole file unreadable.
  std::string repaired;
  if (!simdjson::validate_utf8(text.data(), text.size())) {
    // Once the check fails, every byte outside ASCII becomes '?', including those of intact
    // characters.
    for (const char c : text) repaired += static_cast<unsigned char>(c) < 0x80 ? c : '?';
    text = repaired;
  }
  text_ += '"';
  for (const char c : text) {
    if (c == '"' || c == '\\') {
      text_ += '\\';
      text_ += c;
    } else if (static_cast<unsigned char>(c) < 0x20) {
      constexpr char kDigits[] = "0123456789abcdef";
      text_ += "\\u00";
      text_ += kDigits[c >> 4];
      text_ += kDigits[c & 15];
    } else {
      text_ += c;
    }
  }
  text_ += '"';
}

void JsonWriter::write(double number) {
  if (!std::isfinite(number)) {
    text_ += "null";
    return;
  }
  // Whole numbers are written as integers because `to_chars` picks the shortest form, which for
  // 100000 would be 1e+05.
  if (number == std::trunc(number) && std::abs(number) < 1e15) return write(static_cast<long long>(number));
  char digits[32];
  const auto [end, error] = std::to_chars(digits, digits + sizeof digits, number);
  text_.append(digits, end);
}

void JsonWriter::write(const Json& value) {
  switch (value.kind()) {
    case Json::Kind::Absent:
      text_ += "null";
      break;
    case Json::Kind::Flag:
      write(value.flag());
      break;
    case Json::Kind::Number:
      write(value.number());
      break;
    case Json::Kind::Text:
      write(value.view());
      break;
    case Json::Kind::List:
    case Json::Kind::Object:
      // The bracket is written directly: `separate` has already run for this value, and `object`
      // or `list` would run it again.
      text_ += value.isObject() ? '{' : '[';
      open_ += text_.back();
      for (const auto& [key, entry] : value) add(key, entry);
      end();
      break;
  }
}

}  // namespace platform
