#pragma once
#include <algorithm>
#include <concepts>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

namespace app {

/// Pushes that wait, in their order of arrival, until the replay reaches their moment. Each is handed out
/// once, and is gone before the caller sees it, so what the caller does next may take again.
///
///   if (auto push = hp_.take(&MonsterHpChanged::updateWhen, when)) show(push->curHP);
template <class Push>
class Held {
 public:
  void add(Push push) { pushes_.push_back(std::move(push)); }
  void clear() { pushes_.clear(); }

  /// The first that matches.
  std::optional<Push> take(std::predicate<const Push&> auto matches) {
    const auto found = std::ranges::find_if(pushes_, matches);
    if (found == pushes_.end()) return std::nullopt;
    std::optional<Push> push = std::move(*found);
    pushes_.erase(found);
    return push;
  }
  template <class Key>
  std::optional<Push> take(Key Push::* field, const std::type_identity_t<Key>& key) {
    return take([&](const Push& push) { return push.*field == key; });
  }

  /// All that match.
  std::vector<Push> takeAll(std::predicate<const Push&> auto matches) {
    std::vector<Push> taken;
    while (auto push = take(matches)) taken.push_back(std::move(*push));
    return taken;
  }
  template <class Key>
  std::vector<Push> takeAll(Key Push::* field, const std::type_identity_t<Key>& key) {
    return takeAll([&](const Push& push) { return push.*field == key; });
  }
  std::vector<Push> takeAll() { return std::exchange(pushes_, {}); }

  /// What still waits, to look at without taking it.
  const std::vector<Push>& waiting() const { return pushes_; }
  bool empty() const { return pushes_.empty(); }

 private:
  std::vector<Push> pushes_;
};

}  // namespace app
