#pragma once
#include <array>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <string>
#include <string_view>

namespace platform {

/// A parsed JSON text, or any value inside it. Values are cheap to copy and keep the whole text alive.
/// What is missing, or of another kind than asked for, gives the fallback: reading never throws.
///
///     const Json manifest = Json::parse(files.read("project.manifest"));
///     const std::string version = manifest["version"].text("0");
///     for (const auto& [name, asset] : manifest["assets"]) fetch(name, asset["size"].number());
class Json {
 public:
  enum class Kind : uint8_t { Absent, Flag, Number, Text, List, Object };
  struct Member;
  class Iterator;

  /// An absent value.
  Json() = default;
  Json(const Json& other);
  Json(Json&& other) noexcept;
  Json& operator=(Json other) noexcept;
  ~Json();

  /// Invalid JSON gives an absent value.
  static Json parse(std::string_view text);

  Kind kind() const { return kind_; }
  bool isAbsent() const { return kind_ == Kind::Absent; }  ///< also for null
  bool isNumber() const { return kind_ == Kind::Number; }
  bool isText() const { return kind_ == Kind::Text; }
  bool isList() const { return kind_ == Kind::List; }
  bool isObject() const { return kind_ == Kind::Object; }

  double number(double fallback = 0) const { return isNumber() ? number_ : fallback; }
  /// A number without its fraction; one that no `int` can hold gives the nearest that it can.
  int whole(int fallback = 0) const;
  bool flag(bool fallback = false) const { return kind_ == Kind::Flag ? number_ != 0 : fallback; }
  std::string text(std::string_view fallback = {}) const { return std::string(isText() ? text_ : fallback); }
  /// The text in place, without a copy: it ends with the last value that holds this JSON.
  std::string_view view() const { return isText() ? text_ : std::string_view(); }

  /// The member of an object; the first one when the key occurs twice.
  Json operator[](std::string_view key) const;
  /// The entry of a list, counted from 0. It walks the list: to read all entries, iterate.
  Json operator[](size_t index) const;
  /// Entries of a list or members of an object.
  size_t size() const;

  /// Entries and members in the order of the text; the entries of a list have empty keys.
  Iterator begin() const;
  std::default_sentinel_t end() const { return {}; }

 private:
  struct Document;
  /// The bytes of one of the parser's values or iterators, so that its heavy header stays out of this one.
  using Place = std::array<std::byte, 2 * sizeof(void*)>;

  Json(Document* document, Place place);
  void moveTo(Place place);
  void swap(Json& other) noexcept;

  Document* document_ = nullptr;
  Place place_{};
  Kind kind_ = Kind::Absent;
  double number_ = 0;
  std::string_view text_;
};

struct Json::Member {
  std::string_view key;
  Json value;
};

class Json::Iterator {
 public:
  const Member& operator*() const { return member_; }
  const Member* operator->() const { return &member_; }
  Iterator& operator++();
  bool operator==(std::default_sentinel_t) const { return atEnd_; }

 private:
  friend class Json;
  Iterator() = default;
  Iterator(Document* document, Place first, Place end, bool hasKeys);
  void read();

  Place place_{};
  Place end_{};
  bool hasKeys_ = false;
  bool atEnd_ = true;
  Member member_;
};

/// Writes a JSON text piece by piece; commas are inserted automatically.
///
///     JsonWriter out;
///     out.object().add("account", name).add("muted", true).list("flags").add(1).add(0).end().end();
class JsonWriter {
 public:
  /// Open an object or a list, inside an object under a key; `end` closes the innermost one.
  JsonWriter& object(std::string_view key = {});
  JsonWriter& list(std::string_view key = {});
  JsonWriter& end();

  /// The next member of the open object.
  template <class T>
  JsonWriter& add(std::string_view key, const T& value) {
    separate(key);
    write(value);
    return *this;
  }
  /// The next entry of the open list.
  template <class T>
  JsonWriter& add(const T& value) {
    separate({});
    write(value);
    return *this;
  }

  const std::string& text() const { return text_; }

 private:
  JsonWriter& open(std::string_view key, char bracket);
  void separate(std::string_view key);
  void write(std::string_view text);
  void write(const std::string& text) { write(std::string_view(text)); }
  void write(const char* text) { write(std::string_view(text)); }
  void write(bool flag) { text_ += flag ? "true" : "false"; }
  void write(double number);
  void write(std::integral auto number) { text_ += std::to_string(number); }
  void write(const Json& value);

  std::string text_;
  std::string open_;  ///< the brackets still to be closed, the innermost last
};

}  // namespace platform
