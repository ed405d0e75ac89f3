#pragma once
#include <array>
#include <memory>
#include <set>
#include <vector>

#include "app/Network/messages/Hall.h"

namespace app {

struct ArenaOpponent;

/// Up to six hall heroes as they stand now. Slots 1 to 3 are the first rank, 4 to 6 the second.
class Lineup {
 public:
  static constexpr int kSlots = 6;

  /// One of the player's own.
  explicit Lineup(LineupKind kind);
  explicit Lineup(const ArenaOpponent& opponent);

  /// Nothing for an empty slot, and for one whose hero has no record.
  const HallHero* hero(int slot) const { return heroes_.at(slot - 1).get(); }
  /// The slots that name a hero, with or without a record, in their order.
  const std::vector<int>& occupied() const { return occupied_; }
  int64_t power() const;

 private:
  template <class Find>
  void fill(const OrderedMap<int, uint32_t>& group, Find find);

  std::array<std::shared_ptr<HallHero>, kSlots> heroes_;
  std::vector<int> occupied_;
};

/// Who is in the hall now.
std::set<uint32_t> hallMembers();

/// All hall heroes, the strongest first. The shared list stays in this order.
const std::vector<std::shared_ptr<HallHero>>& hallByPower();

}  // namespace app
