#pragma once
#include <algorithm>
#include <bit>
#include <boost/pfr.hpp>
#include <cstdint>
#include <cstring>
#include <memory>
#include <type_traits>
#include <vector>

#include "platform/base/OrderedMap.h"
#include "platform/net/Codec.h"

namespace platform::codec {

static_assert(std::endian::native == std::endian::little, "numbers travel as they lie in memory");

template <class T>
concept Number = std::is_arithmetic_v<T> || std::is_enum_v<T>;

/// Numbers keep their size on the wire, except that a double is sent as a float.
template <Number T>
using Wire = std::conditional_t<std::is_same_v<T, double>, float, T>;

class Writer {
 public:
  template <Number T>
  void operator()(T value) {
    const auto wire = static_cast<Wire<T>>(value);
    bytes.append(reinterpret_cast<const char*>(&wire), sizeof wire);
  }

  void operator()(const std::string& text) {
    count(text.size());
    bytes += text;
  }

  template <class T>
  void operator()(const std::vector<T>& list) {
    count(list.size());
    for (const T& item : list) (*this)(item);
  }

  template <class Key, class Value>
  void operator()(const OrderedMap<Key, Value>& map) {
    count(map.size());
    for (const auto& [key, value] : map) {
      (*this)(key);
      (*this)(value);
    }
  }

  template <class T>
  void operator()(const std::shared_ptr<T>& record) {
    (*this)(record ? *record : T{});
  }

  template <class T>
  void operator()(const Local<T>&) {}

  template <class Record>
    requires std::is_class_v<Record>
  void operator()(const Record& record) {
    boost::pfr::for_each_field(record, [this](const auto& member) { (*this)(member); });
  }

  std::string bytes;

 private:
  void count(size_t size) { (*this)(uint32_t(size)); }
};

/// Reads a payload once from front to back. At the first value that isn't whole the payload counts as ended.
class Reader {
 public:
  explicit Reader(std::string_view payload) : at_(payload.data()), end_(at_ + payload.size()) {}

  template <Number T>
  void operator()(T& value) {
    Wire<T> wire;
    if (left() < sizeof wire) return stop();
    std::memcpy(&wire, at_, sizeof wire);
    at_ += sizeof wire;
    if constexpr (std::is_same_v<T, bool>) {
      value = *(at_ - 1) != 0;
    } else {
      value = static_cast<T>(wire);
    }
  }

  void operator()(std::string& text) {
    const size_t size = count();
    text.assign(at_, size);
    at_ += size;
  }

  /// A truncated list is filled up with empty records. A long list ends where
  /// its bytes do, so that a forged count cannot allocate more records than the message has bytes.
  template <class T>
  void operator()(std::vector<T>& list) {
    size_t size = count();
    if constexpr (Number<T>) size = std::min(size, left() / sizeof(Wire<T>));
    list.reserve(std::min(size, kShortList));
    while (list.size() < size && (left() > 0 || list.size() < kShortList)) (*this)(list.emplace_back());
  }

  /// A key that comes twice keeps its last value.
  template <class Key, class Value>
  void operator()(OrderedMap<Key, Value>& map) {
    const size_t size = count();
    map.reserve(std::min(size, left() / sizeof(Key)));
    for (size_t i = 0; i < size && left() > 0; ++i) {
      Key key{};
      (*this)(key);
      if (cut_) break;
      Value value{};
      (*this)(value);
      map.set(key, std::move(value));
    }
  }

  /// Never leaves a null pointer, so listeners need not check.
  template <class T>
  void operator()(std::shared_ptr<T>& record) {
    record = std::make_shared<T>();
    (*this)(*record);
  }

  template <class T>
  void operator()(Local<T>&) {}

  template <class Record>
    requires std::is_class_v<Record>
  void operator()(Record& record) {
    boost::pfr::for_each_field(record, [this](auto& member) { (*this)(member); });
  }

 private:
  static constexpr size_t kShortList = 64;

  size_t left() const { return size_t(end_ - at_); }
  void stop() {
    at_ = end_;
    cut_ = true;
  }

  /// The length of a text, a list or a map. Each item takes a byte at least, so a count that is larger than
  /// what is left is invalid, and nothing is allocated for it.
  size_t count() {
    uint32_t size = 0;
    (*this)(size);
    if (size <= left()) return size;
    stop();
    return 0;
  }

  const char* at_;
  const char* end_;
  bool cut_ = false;
};

}  // namespace platform::codec

namespace platform {

template <class Message>
std::string Codec<Message>::write(const Message& message) {
  codec::Writer writer;
  writer(message);
  return std::move(writer.bytes);
}

template <class Message>
Message Codec<Message>::read(std::string_view payload) {
  Message message;
  codec::Reader{payload}(message);
  return message;
}

}  // namespace platform
