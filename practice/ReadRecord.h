#pragma once
#include <boost/pfr.hpp>
#include <charconv>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "platform/base/OrderedMap.h"
#include "platform/files/Json.h"
#include "platform/net/Codec.h"

// Reads a plain struct from JSON by the names of its members, whatever struct it is.
namespace practice {

/// The compiler writes the name of a member into the name of this function, when it is given the member's
/// address in an object that never exists.
template <auto Member>
consteval std::string_view memberName() {
  std::string_view text = __PRETTY_FUNCTION__;
  text = text.substr(0, text.find_last_not_of("]}") + 1);  // "... [Member = Address<int>{&shown.value.gold}]"
  return text.substr(text.rfind('.') + 1);
}
template <class T>
struct Shown {
  const T value;
};
template <class T>
extern const Shown<T> shown;

template <class T>
struct Address {
  const T* of;
};

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wundefined-var-template"
template <class T, size_t Place>
constexpr std::string_view memberNameOf = memberName<Address{
    &boost::pfr::detail::sequence_tuple::get<Place>(boost::pfr::detail::tie_as_tuple(shown<T>.value))}>();
#pragma clang diagnostic pop

/// What the JSON leaves out keeps its value. A name that the struct lacks is noted with its path, since it is
/// a slip of whoever wrote the file.
class ReadRecord {
 public:
  std::vector<std::string> slips;

  template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
  void operator()(const platform::Json& json, T& value) {
    if constexpr (std::is_same_v<T, bool>) {
      value = json.flag();
    } else {
      expect(json.isNumber(), "a number");
      value = static_cast<T>(int64_t(json.number()));
    }
  }

  void operator()(const platform::Json& json, std::string& text) {
    expect(json.isText(), "a text");
    text = json.text();
  }

  template <class T>
  void operator()(const platform::Json& json, std::vector<T>& list) {
    expect(json.isList(), "a list");
    for (const auto& [none, entry] : json) (*this)(entry, list.emplace_back());
  }

  template <class Key, class Value>
  void operator()(const platform::Json& json, platform::OrderedMap<Key, Value>& map) {
    expect(json.isObject(), "an object");
    for (const auto& [name, entry] : json) {
      int64_t key = 0;
      std::from_chars(name.data(), name.data() + name.size(), key);
      inside(name, [&, &entry = entry] { (*this)(entry, map[static_cast<Key>(key)]); });
    }
  }

  template <class T>
  void operator()(const platform::Json& json, std::shared_ptr<T>& record) {
    record = std::make_shared<T>();
    (*this)(json, *record);
  }

  template <class T>
  void operator()(const platform::Json&, platform::Local<T>&) {}

  template <class Record>
    requires std::is_aggregate_v<Record>
  void operator()(const platform::Json& json, Record& record) {
    expect(json.isObject(), "an object");
    for (const auto& [name, entry] : json) {
      inside(name, [&, &name = name, &entry = entry] {
        if (!readMember(name, entry, record, members<Record>)) slip("is unknown");
      });
    }
  }

 private:
  template <class Record>
  static constexpr std::make_index_sequence<boost::pfr::tuple_size_v<Record>> members{};

  template <class Record, size_t... Place>
  bool readMember(std::string_view name, const platform::Json& json, Record& record,
                  std::index_sequence<Place...>) {
    return ((name == memberNameOf<Record, Place> && ((*this)(json, boost::pfr::get<Place>(record)), true)) ||
            ...);
  }

  template <class Read>
  void inside(std::string_view name, Read read) {
    const size_t before = path_.size();
    path_ += (path_.empty() ? "" : ".") + std::string(name);
    read();
    path_.resize(before);
  }
  void expect(bool right, const char* kind) {
    if (!right) slip(std::string("is not ") + kind);
  }
  void slip(const std::string& what) { slips.push_back((path_.empty() ? "the text" : path_) + " " + what); }

  std::string path_;
};

}  // namespace practice
