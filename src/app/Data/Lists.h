#pragma once
#include <memory>
#include <type_traits>
#include <vector>

#include "app/app.h"

// How the data tables look things up: by place, counted from 1 as the server counts, and by id.
namespace app {

/// The entry at a place, from 1. Outside the list an empty one: 0, "", no record.
template <class T>
T entry(const std::vector<T>& list, int place) {
  return place >= 1 && size_t(place) <= list.size() ? list[size_t(place) - 1] : T{};
}

/// Sets the entry at a place, from 1. A list that is too short grows.
template <class T>
void setEntry(std::vector<T>& list, int place, T value) {
  if (place < 1) return;
  if (list.size() < size_t(place)) list.resize(size_t(place));
  list[size_t(place) - 1] = std::move(value);
}

/// The first record whose member has this value, or nullptr. Valid until the list changes.
template <class List, class T, class Member, class Value>
  requires std::is_same_v<typename List::value_type, T>
auto* findBy(List& list, Member T::* member, const Value& value) {
  for (auto& item : list)
    if (item.*member == value) return &item;
  return decltype(list.data())(nullptr);
}

/// The same for shared records.
template <class T, class Member, class Value>
std::shared_ptr<T> findBy(const std::vector<std::shared_ptr<T>>& list, Member T::* member,
                          const Value& value) {
  for (const auto& item : list)
    if (item.get()->*member == value) return item;
  return nullptr;
}

}  // namespace app
