#pragma once
#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <unordered_map>
#include <utility>
#include <vector>

namespace platform {

/// A map whose entries stay in the order in which they arrived:
/// `for (auto& [key, value] : map)`. Made to be read much more often than changed.
template <class Key, class Value>
class OrderedMap {
 public:
  using Entry = std::pair<Key, Value>;
  using const_iterator = typename std::vector<Entry>::const_iterator;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) set(entry.first, entry.second);
  }

  /// A pointer to the value of a key, or nullptr. Valid until the map changes.
  Value* find(const Key& key) {
    const size_t place = placeOf(key);
    return place < entries_.size() ? &entries_[place].second : nullptr;
  }
  const Value* find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }
  bool contains(const Key& key) const { return find(key) != nullptr; }

  /// The value of a key, or an empty one: 0, "", no record.
  Value get(const Key& key) const {
    const Value* value = find(key);
    return value ? *value : Value{};
  }

  /// The value of a key, which is added at the end when it is new.
  Value& operator[](const Key& key) {
    if (Value* value = find(key)) return *value;
    sorted_ = sorted_ && (entries_.empty() || entries_.back().first < key);
    if (!places_.empty()) places_.emplace(key, entries_.size());
    return entries_.emplace_back(key, Value{}).second;
  }
  void set(const Key& key, Value value) { (*this)[key] = std::move(value); }

  void erase(const Key& key) {
    const size_t place = placeOf(key);
    if (place >= entries_.size()) return;
    entries_.erase(entries_.begin() + ptrdiff_t(place));
    places_.clear();
  }
  void clear() { *this = {}; }
  void reserve(size_t size) { entries_.reserve(size); }

  size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }
  auto begin() { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }

  bool operator==(const OrderedMap& other) const { return entries_ == other.entries_; }

 private:
  static constexpr size_t kFewEntries = 16;

  /// Past the end when the key is missing. Keys mostly arrive in ascending order and are found by binary
  /// search; for many keys in another order an index is kept.
  size_t placeOf(const Key& key) const {
    if (sorted_) {
      if (entries_.empty() || entries_.back().first < key) return entries_.size();
      const auto at = std::lower_bound(entries_.begin(), entries_.end(), key,
                                       [](const Entry& entry, const Key& key) { return entry.first < key; });
      return at->first == key ? size_t(at - entries_.begin()) : entries_.size();
    }
    if (entries_.size() <= kFewEntries) {
      const auto at = std::find_if(entries_.begin(), entries_.end(),
                                   [&](const Entry& entry) { return entry.first == key; });
      return size_t(at - entries_.begin());
    }
    if (places_.empty())
      for (size_t place = 0; place < entries_.size(); ++place) places_.emplace(entries_[place].first, place);
    const auto at = places_.find(key);
    return at == places_.end() ? entries_.size() : at->second;
  }

  std::vector<Entry> entries_;
  mutable std::unordered_map<Key, size_t> places_;
  bool sorted_ = true;
};

}  // namespace platform
