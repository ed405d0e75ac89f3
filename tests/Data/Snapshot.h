/*
 * Turns nested values into one line of text and builds records whose members are set. Both halves
 * pick an overload by type and recurse: numbers, strings and wrappers have their own, and a plain
 * aggregate is walked through Boost.PFR in the order of its declaration. A field added to a record
 * therefore joins in without a change here, while a field of a type that no overload takes stops
 * the build.
 */
#pragma once
#include <boost/pfr.hpp>
#include <map>
#include <memory>
#include <optional>
#include <sstream>
#include <string>
#include <vector>

#include "platform/base/OrderedMap.h"
#include "platform/net/Codec.h"

// Writes records down, so that a test can say in one line what a push has changed.

/// 5, [1, 2], {a, b}, {1: x}. A missing record is "-".
class RecordText {
 public:
  template <class T>
  static std::string of(const T& value) {
    RecordText text;
    text.write(value);
    return text.out_.str();
  }

 private:
  template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
  void write(T value) {
    // Widened first, since a stream would print a uint8_t as a character: 65 reads 65, not A.
    // Fractions are cut, so 2.9 reads 2, and a bool reads 0 or 1.
    out_ << +static_cast<int64_t>(value);
  }
  void write(const std::string& text) { out_ << text; }
  template <class T>
  void write(const platform::Local<T>& local) {
    write(local.value);
  }
  template <class T>
  void write(const std::optional<T>& value) {
    value ? write(*value) : void(out_ << '-');
  }
  template <class T>
  void write(const std::shared_ptr<T>& record) {
    record ? write(*record) : void(out_ << '-');
  }
  template <class T>
  void write(const std::vector<T>& list) {
    each('[', list, [this](const T& item) { write(item); });
  }
  template <class Key, class Value>
  void write(const platform::OrderedMap<Key, Value>& map) {
    writeMap(map);
  }
  template <class Key, class Value>
  void write(const std::map<Key, Value>& map) {
    writeMap(map);
  }
  template <class T>
    requires std::is_aggregate_v<T>
  void write(const T& record) {
    out_ << '{';
    boost::pfr::for_each_field(record, [this](const auto& member, size_t place) {
      if (place > 0) out_ << ", ";
      write(member);
    });
    out_ << '}';
  }

  template <class Map>
  void writeMap(const Map& map) {
    each('{', map, [this](const auto& entry) {
      write(entry.first);
      out_ << ": ";
      write(entry.second);
    });
  }
  template <class List, class Write>
  void each(char open, const List& list, const Write& one) {
    const char* comma = "";
    out_ << open;
    for (const auto& item : list) {
      out_ << comma;
      one(item);
      comma = ", ";
    }
    // Derived from the opening sign: [ is closed by ], and whatever else was opened by }.
    out_ << (open == '[' ? ']' : '}');
  }

  std::ostringstream out_;
};

/// Gives every member of a record something other than its first value: numbers are 7, lists have one entry.
struct FillRecord {
  template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
  void operator()(T& number) const {
    number = static_cast<T>(7);
  }
  void operator()(std::string& text) const { text = "seven"; }
  // Left as it is: a Local member keeps its first value in a filled record.
  template <class T>
  void operator()(platform::Local<T>&) const {}
  template <class T>
  void operator()(std::shared_ptr<T>& record) const {
    record = std::make_shared<T>();
    (*this)(*record);
  }
  // Appends rather than replaces, so filling the same list twice leaves two entries.
  template <class T>
  void operator()(std::vector<T>& list) const {
    (*this)(list.emplace_back());
  }
  template <class Key, class Value>
  void operator()(platform::OrderedMap<Key, Value>& map) const {
    (*this)(map[static_cast<Key>(7)]);
  }
  template <class T>
    requires std::is_aggregate_v<T>
  void operator()(T& record) const {
    boost::pfr::for_each_field(record, [this](auto& member) { (*this)(member); });
  }
};

template <class T>
T filled() {
  T record{};
  FillRecord{}(record);
  return record;
}
