#include "platform/files/Json.h"

#include <simdjson.h>

#include <charconv>
#include <cmath>
#include <memory>
#include <utility>

namespace platform {

using simdjson::internal::tape_ref;
using simdjson::internal::tape_type;

/// Counted without locks: a JSON text stays on the thread that parsed it.
struct Json::Document {
  simdjson::dom::document content;
  int references = 0;

  tape_ref at(size_t place) const { return {&content, place}; }

  /// One document that is no longer held is kept for the next text, so that many small files need no new
  /// memory.
  static std::unique_ptr<Document>& spare() {
    static thread_local std::unique_ptr<Document> document;
    return document;
  }
  static Document* take() { return spare() ? spare().release() : new Document; }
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
  static thread_local simdjson::dom::parser parser;
  Document* document = Document::take();
  if (parser.parse_into_document(document->content, text.data(), text.size()).error()) {
    Document::giveBack(document);
    return {};
  }
  return Json(document, 1);  // place 0 is the frame around the text
}

Json::Json(Document* document, size_t place) : document_(document) {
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
void Json::moveTo(size_t place) {
  place_ = uint32_t(place);
  const tape_ref value = document_->at(place);
  const auto becomeNumber = [this](double number) {
    kind_ = Kind::Number;
    number_ = number;
  };
  const auto becomeFlag = [this](bool flag) {
    kind_ = Kind::Flag;
    number_ = flag;
  };
  switch (value.tape_ref_type()) {
    case tape_type::STRING:
      kind_ = Kind::Text;
      text_ = value.get_string_view();
      break;
    case tape_type::INT64:
      becomeNumber(double(value.next_tape_value<int64_t>()));
      break;
    case tape_type::UINT64:
      becomeNumber(double(value.next_tape_value<uint64_t>()));
      break;
    case tape_type::DOUBLE:
      becomeNumber(value.next_tape_value<double>());
      break;
    case tape_type::TRUE_VALUE:
      becomeFlag(true);
      break;
    case tape_type::FALSE_VALUE:
      becomeFlag(false);
      break;
    case tape_type::START_OBJECT:
      kind_ = Kind::Object;
      break;
    case tape_type::START_ARRAY:
      kind_ = Kind::List;
      break;
    default:
      kind_ = Kind::Absent;
      break;
  }
}

Json Json::operator[](std::string_view key) const {
  if (kind_ != Kind::Object) return {};
  const size_t end = document_->at(place_).after_element() - 1;
  for (size_t place = place_ + 1; place < end; place = document_->at(place + 1).after_element()) {
    if (document_->at(place).get_string_view() == key) return Json(document_, place + 1);
  }
  return {};
}

Json Json::operator[](size_t index) const {
  if (kind_ != Kind::List) return {};
  const size_t end = document_->at(place_).after_element() - 1;
  for (size_t place = place_ + 1; place < end; place = document_->at(place).after_element()) {
    if (index-- == 0) return Json(document_, place);
  }
  return {};
}

size_t Json::size() const {
  if (kind_ != Kind::List && kind_ != Kind::Object) return 0;
  const size_t count = document_->at(place_).scope_count();
  if (count < simdjson::internal::JSON_COUNT_MASK) return count;
  size_t walked = 0;  // the stored count stops at 16 million
  for (auto entry = begin(); entry != end(); ++entry) ++walked;
  return walked;
}

Json::Iterator Json::begin() const {
  if (kind_ != Kind::List && kind_ != Kind::Object) return Iterator(nullptr, 0, 0, false);
  return Iterator(document_, place_ + 1, document_->at(place_).after_element() - 1, isObject());
}

Json::Iterator::Iterator(Document* document, size_t first, size_t end, bool hasKeys)
    : place_(first), end_(end), hasKeys_(hasKeys) {
  if (first == end) return;
  member_.value.document_ = document;
  ++document->references;
  read();
}

void Json::Iterator::read() {
  if (place_ >= end_) return;
  if (hasKeys_) member_.key = member_.value.document_->at(place_).get_string_view();
  member_.value.moveTo(place_ + hasKeys_);
}

Json::Iterator& Json::Iterator::operator++() {
  place_ = member_.value.document_->at(member_.value.place_).after_element();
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
  if (text_.back() != '{' && text_.back() != '[') text_ += ',';
  if (open_.back() != '{') return;
  write(key);
  text_ += ':';
}

void JsonWriter::write(std::string_view text) {
  // One broken character would make the whole file unreadable.
  std::string repaired;
  if (!simdjson::validate_utf8(text.data(), text.size())) {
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
      text_ += value.isObject() ? '{' : '[';
      open_ += text_.back();
      for (const auto& [key, entry] : value) add(key, entry);
      end();
      break;
  }
}

}  // namespace platform
