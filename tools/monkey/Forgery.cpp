/*
 * Takes a payload apart into a tree of values along its shape, changes a few of them by lot and
 * writes the tree back. Reading and writing mirror each other, and lengths and counts are written
 * from the changed tree, so the result stays well-formed. Each change describes itself in a text,
 * which becomes the record of what was forged.
 */
#include "tools/monkey/Forgery.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstring>

#include "platform/base/Concat.h"

namespace monkey {

using platform::concat;
using practice::run::Dice;

namespace {

constexpr int64_t kIntegers[] = {
    0,       0,       1,      -1, -1, 2, 3, 7, 30, 31, 100, -100, 1000, 9999, 65536, 987654, 1'000'000'000,
    INT_MAX, INT_MAX, INT_MIN};
constexpr int64_t kWideIntegers[] = {INT64_MAX, INT64_MIN, int64_t(1) << 40};
constexpr float kReals[] = {0, -1, 1e-30f, 1e30f, -1e30f, INFINITY, NAN};
// The zero byte needs its explicit length; taken from the literal alone, the view would end before
// it and be empty.
constexpr std::string_view kTexts[] = {
    "",       " ",       "%s%n%d", "\xff\xfe\xe4", "<font color=", "[#99]#1#",
    "a\nb\n", "../../x", "-1",     "1,2;3|",       {"\0", 1},      "很长的名字"};
constexpr int kLongText = 400;  ///< repeats
constexpr int kLongList = 300;

/// A payload taken apart.
struct Value {
  // Points into the caller's shape, which must outlive the value.
  const Shape* shape;
  std::string bytes = {};  ///< of a number or a text
  std::vector<Value> parts = {};
};

// Pads with zeros what the payload lacks: of four bytes wanted with one left, it returns that one
// and three zeros, and the payload is then empty.
std::string take(std::string_view& payload, size_t count) {
  std::string bytes(payload.substr(0, count));
  payload.remove_prefix(bytes.size());
  bytes.resize(count);
  return bytes;
}

// Copies the first bytes in memory, which on a little-endian machine are the low ones. The count
// must not exceed the size of the number.
template <class Number>
std::string bytesOf(Number number, size_t count = sizeof(Number)) {
  return {reinterpret_cast<const char*>(&number), count};
}

// Fills up with zeros and not with the sign, so a two-byte -1 reads as 65535. More bytes than the
// number has would overrun it.
template <class Number>
Number numberIn(const std::string& bytes) {
  Number number = 0;
  std::memcpy(&number, bytes.data(), bytes.size());
  return number;
}

Value read(const Shape& shape, std::string_view& payload) {
  const auto count = [&] { return numberIn<uint32_t>(take(payload, sizeof(uint32_t))); };
  // The count is read before the text is cut off, so the payload has already moved past the
  // length.
  Value value{&shape, take(payload, shape.kind == Shape::Text ? count() : shape.bytes)};
  if (shape.kind == Shape::List)
    for (uint32_t left = count(); left > 0; --left) value.parts.push_back(read(shape.parts[0], payload));
  if (shape.kind == Shape::Record)
    for (const Shape& member : shape.parts) value.parts.push_back(read(member, payload));
  return value;
}

void write(const Value& value, std::string& payload) {
  if (value.shape->kind == Shape::Text) payload += bytesOf(uint32_t(value.bytes.size()));
  if (value.shape->kind == Shape::List) payload += bytesOf(uint32_t(value.parts.size()));
  payload += value.bytes;
  for (const Value& part : value.parts) write(part, payload);
}

std::string changeInteger(Value& value, Dice& dice) {
  int64_t number = dice.pick(kIntegers);
  // A neighbour is often a real id or cell, but the wrong one.
  if (dice.chance(25)) number = numberIn<int64_t>(value.bytes) + dice.pick({-1, 1, 5});
  // Each of these lots overrides the one before, so the last that hits decides.
  if (dice.chance(15)) number = dice.roll(0, 40);
  if (value.bytes.size() == sizeof number && dice.chance(40)) number = dice.pick(kWideIntegers);
  // Cuts the number to the member's width: 65536 in two bytes is stored as 0, while the note still
  // says 65536.
  value.bytes = bytesOf(number, value.bytes.size());
  return concat("=", number);
}

std::string changeText(Value& value, Dice& dice) {
  const std::string_view text = dice.pick(kTexts);
  value.bytes.clear();
  for (int left = dice.chance(25) ? kLongText : 1; left > 0; --left) value.bytes += text;
  return concat("=", value.bytes.size(), " bytes of text");
}

std::string change(Value& value, Dice& dice);

/// New items are copies of the old ones. Their first number, which mostly is a key or an id, may count on.
std::string changeLength(Value& list, Dice& dice) {
  const int had = int(list.parts.size());
  // Three items become 0, 1, 2, 4, 12 or 300; the maximum keeps an empty list from getting the
  // length -1.
  const int length = dice.pick({0, 0, 1, std::max(had - 1, 0), had + 1, had + 9, kLongList});
  const bool countsOn = dice.chance(60);
  std::string_view nothing;
  for (int place = had; place < length; ++place) {
    // The remainder runs over the old items only: with three of them, place 4 copies item 1. An
    // empty list has nothing to copy, so its item is read from an empty payload, all zeros, and
    // then changed.
    Value item = had > 0 ? list.parts[place % had] : read(list.shape->parts[0], nothing);
    if (had == 0) change(item, dice);
    Value* first = &item;
    while (!first->parts.empty()) first = &first->parts[0];
    // The walk may also end at an empty list or record, which holds no number. With three items, a
    // copied 7 at place 3 becomes 11.
    if (countsOn && first->shape->kind == Shape::Integer)
      first->bytes = bytesOf(numberIn<uint64_t>(first->bytes) + place + 1, first->bytes.size());
    list.parts.push_back(std::move(item));
  }
  // Only shortens; a list that has grown is already this long.
  list.parts.resize(length);
  return concat("=", length, " items");
}

/// Walks down to one member, changes it and says how.
std::string change(Value& value, Dice& dice) {
  const Shape::Kind kind = value.shape->kind;
  if (kind == Shape::Integer) return changeInteger(value, dice);
  if (kind == Shape::Text) return changeText(value, dice);
  if (kind == Shape::Real) {
    const float number = dice.pick(kReals);
    value.bytes = bytesOf(number);
    return "=" + std::to_string(number);
  }
  // An empty list has no member to walk down to, so its length is all that can change.
  if (kind == Shape::List && (value.parts.empty() || dice.chance(25))) return changeLength(value, dice);
  if (value.parts.empty()) return {};
  // Of two members the one with more in it, so that a large record gets its share.
  const auto roll = [&] { return dice.roll(0, int(value.parts.size()) - 1); };
  // Only direct parts are compared, and a tie goes to the first. Of a number and a list of five,
  // the number is taken only if both rolls hit it.
  const int one = roll(), other = roll();
  const int place = value.parts[other].parts.size() > value.parts[one].parts.size() ? other : one;
  return concat(".", place, change(value.parts[place], dice));
}

}  // namespace

Forgery forge(const Shape& shape, std::string_view payload, Dice& dice) {
  Value message = read(shape, payload);
  Forgery forgery;
  // All changes work on the same tree, so a later one may hit an item that an earlier one has
  // added, or undo its work.
  for (int left = dice.pick({1, 1, 2, 3, 8}); left > 0; --left)
    forgery.changes += " " + change(message, dice);
  write(message, forgery.payload);
  return forgery;
}

}  // namespace monkey
