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
  void write(T value) { out_ << +static_cast<int64_t>(value); }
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
    out_ << (open == '[' ? ']' : '}');
  }

  std::ostringstream out_;
};

/// A record in which nothing has its first value: every number is 7, every list has one entry.
template <class T>
T filled() {
  T value{};
  struct Fill {
    template <class N>
    requires std::is_arithmetic_v<N> || std::is_enum_v<N>
    void operator()(N& number) const { number = static_cast<N>(7); }
    void operator()(std::string& text) const { text = "seven"; }
    template <class L>
    void operator()(platform::Local<L>&) const {}
    template <class R>
    void operator()(std::shared_ptr<R>& record) const {
      record = std::make_shared<R>();
      (*this)(*record);
    }
    template <class I>
    void operator()(std::vector<I>& list) const {
      (*this)(list.emplace_back());
    }
    template <class K, class V>
    void operator()(platform::OrderedMap<K, V>& map) const {
      (*this)(map[static_cast<K>(7)]);
    }
    template <class R>
    requires std::is_aggregate_v<R>
    void operator()(R& record) const {
      boost::pfr::for_each_field(record, [this](auto& member) { (*this)(member); });
    }
  };
  Fill{}(value);
  return value;
}
