#pragma once
#include <algorithm>
#include <cmath>
#include <concepts>
#include <initializer_list>
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "app/app.h"
#include "platform/base/Concat.h"
#include "platform/base/SmallVector.h"

// What the cells of the data sheets become: numbers that may be absent, lists counted from 1, rewards.

namespace app {

class Config;

/// A number that the sheet may leave out. In a formula an absent number counts as 0; compared with a number
/// it equals none, not even 0.
template <class T>
class Cell {
 public:
  constexpr Cell() = default;
  /// Explicit, so that `row ? row->jinbi : 0` is a plain number.
  constexpr explicit Cell(T value) : value_(value) {}
  constexpr Cell& operator=(T value) {
    value_ = value;
    return *this;
  }

  constexpr bool present() const { return value_ == value_ && value_ != kAbsent; }
  constexpr bool absent() const { return !present(); }
  constexpr operator T() const
    requires std::is_integral_v<T>
  {
    return valueOr(T());
  }
  /// Converts only to its own type, so that `row ? row->strength : 0` keeps its fraction.
  template <std::same_as<T> N>
    requires std::is_floating_point_v<N>
  constexpr operator N() const {
    return valueOr(N());
  }
  /// A column that names a kind: `MapKind(gate->leixing)`.
  template <class E>
    requires std::is_enum_v<E> && std::is_integral_v<T>
  constexpr explicit operator E() const {
    return E(valueOr(T()));
  }
  constexpr T valueOr(T fallback) const { return present() ? value_ : fallback; }
  std::string text() const { return present() ? numberText(double(value_)) : std::string(); }

  template <class N>
    requires std::is_arithmetic_v<N> || std::is_enum_v<N>
  friend constexpr bool operator==(const Cell& cell, N number) {
    return cell.present() && double(cell.value_) == double(number);
  }
  friend constexpr bool operator==(const Cell& a, const Cell& b) {
    return a.present() == b.present() && T(a) == T(b);
  }

 private:
  static constexpr T kAbsent =
      std::is_integral_v<T> ? std::numeric_limits<T>::min() : std::numeric_limits<T>::quiet_NaN();
  T value_ = kAbsent;
};

/// Ids, codes, counts and money.
using Whole = Cell<int>;
/// Strengths, rates and scales: whatever a formula divides.
using Number = Cell<double>;

/// A text of a sheet. In a row it is a view into the sheet's text, which the row keeps alive; a copy owns its
/// memory.
class CellText : public std::string_view {
 public:
  CellText() = default;
  CellText(const char* text) : CellText(std::string_view(text)) {}
  explicit CellText(std::string_view text) : own_(new char[text.size()]) {
    std::copy(text.begin(), text.end(), own_.get());
    show({own_.get(), text.size()});
  }
  CellText(const CellText& other) : CellText() {
    if (!other.empty()) *this = CellText(std::string_view(other));
  }
  CellText(CellText&&) noexcept = default;
  CellText& operator=(CellText other) noexcept {
    show(other);
    own_ = std::move(other.own_);
    return *this;
  }
  /// A part of a longer text, which must outlive it.
  static CellText within(std::string_view text) {
    CellText part;
    part.show(text);
    return part;
  }

  operator std::string() const { return std::string(begin(), end()); }

 private:
  void show(std::string_view text) { std::string_view::operator=(text); }
  std::unique_ptr<char[]> own_;
};

template <class A, class B>
concept WithCellText = std::same_as<A, CellText> || std::same_as<B, CellText>;

template <class A, class B>
std::string operator+(const A& a, const B& b)
  requires WithCellText<A, B>
{
  return std::string(std::string_view(a)).append(std::string_view(b));
}

/// The values of one cell, counted from 1 as in the rules of the game; outside the list there is nothing.
template <class T>
class List {
 public:
  using Entry = std::conditional_t<std::is_arithmetic_v<T>, Cell<T>, T>;
  using value_type = Entry;
  using const_iterator = const Entry*;

  List() = default;
  List(std::initializer_list<T> entries) : present_(true) {
    for (const T& entry : entries) entries_.push_back(Entry(entry));
  }

  /// The entry at `position`, from 1; an absent number, an empty text or an empty list outside.
  const Entry& nth(int position) const {
    static const Entry nothing{};
    return position >= 1 && position <= size() ? begin()[position - 1] : nothing;
  }
  bool contains(const T& value) const {
    for (const Entry& entry : entries_) {
      if (entry == value) return true;
    }
    return false;
  }

  /// Whether the sheet has the cell at all: an absent list is empty, but an empty cell gives a list.
  bool present() const { return present_; }
  bool empty() const { return size() == 0; }
  int size() const { return int(entries_.size()); }
  const_iterator begin() const { return std::to_address(entries_.begin()); }
  const_iterator end() const { return begin() + size(); }

  void add(Entry entry) {
    present_ = true;
    entries_.push_back(std::move(entry));
  }
  /// Fill one position of a list that several columns share; those between stay absent.
  void put(int position, Entry entry) {
    present_ = true;
    constexpr int kUsualColumns = 6;
    if (empty()) entries_.reserve(kUsualColumns);
    if (position > size()) entries_.resize(size_t(position));
    entries_.begin()[position - 1] = std::move(entry);
  }
  /// Room for so many entries of a cell that is there.
  void reserve(size_t entries) {
    present_ = true;
    entries_.reserve(entries);
  }

 private:
  /// Most lists of numbers are short, and there are very many.
  std::conditional_t<std::is_arithmetic_v<T>, SmallVector<Entry>, std::vector<Entry>> entries_;
  bool present_ = false;
};

using Wholes = List<int>;
using Numbers = List<double>;
using Texts = List<std::string>;

/// The pieces between the delimiters, empty ones too; none for an empty text.
Texts splitString(std::string_view input, std::string_view delimiter);

/// A text in pieces with "|" between them, counted from 1. It is split on demand: `nth` gives one piece, and
/// all are iterated with `for (const auto& piece : Texts(row->bujian))`.
class Pieces {
 public:
  Pieces() = default;
  explicit Pieces(CellText whole) : whole_(std::move(whole)) {}
  Pieces(std::initializer_list<std::string_view> pieces);

  std::string nth(int position) const;  ///< empty outside
  int size() const;
  bool empty() const { return whole_.empty(); }
  operator Texts() const;

 private:
  CellText whole_;
};

/// An amount of an item, or of a profession's fragments. False when the cell is missing or names none.
struct Reward {
  Whole id;
  Whole num;

  Reward() = default;
  Reward(int id, int num) : id(id), num(num) {}
  explicit operator bool() const { return int(id) != 0; }
  bool operator==(const Reward&) const = default;
};

/// An effect (a row of the image table that names a skeletal animation) and the animation to play in it.
/// False when the cell is missing or names none.
struct EffectRef {
  Whole id;
  CellText name;

  explicit operator bool() const { return int(id) != 0; }
  bool operator==(const EffectRef&) const = default;
};

[[noreturn]] void throwMissingRow();

/// A row as `Config::find` hands it out, or nothing. It stays valid when sheets are reloaded. Reading a
/// missing row throws, which ends the current callback.
template <class R>
class Row {
 public:
  Row() = default;
  Row(std::nullptr_t) {}                                       // NOLINT: "no row" is written as for a pointer
  Row(std::shared_ptr<const R> row) : row_(std::move(row)) {}  // NOLINT: as above
  Row(std::shared_ptr<R> row) : row_(std::move(row)) {}        // NOLINT: as above
  /// A row that lies in what `owner` keeps alive.
  Row(const std::shared_ptr<const void>& owner, const R* row) : row_(owner, row) {}

  const R* get() const { return row_.get(); }
  const R* operator->() const { return &**this; }
  const R& operator*() const {
    if (!row_) throwMissingRow();
    return *row_;
  }
  explicit operator bool() const { return row_ != nullptr; }
  bool operator==(const Row&) const = default;

 private:
  std::shared_ptr<const R> row_;
};

}  // namespace app
