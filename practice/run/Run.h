#pragma once
#include <map>
#include <optional>
#include <vector>

#include "practice/run/Dice.h"
#include "practice/run/Room.h"

namespace practice::run {

/// One layer of a run.
struct Stop {
  int roomID = 0;
  int reward = 0;  ///< the element that appears when the room is cleared

  /// The reward that the door and the room card announce. They have no picture for a chest.
  int promise() const { return reward == ElementId::ClearChest ? 0 : reward; }
};

using Cards = std::vector<std::shared_ptr<SkillCardInfo>>;

/// The cards from which the player may take one, and the piles behind them.
struct Offers {
  std::vector<int> skills;
  bool areFree = false;    ///< a reward, not a purchase
  bool arePriced = false;  ///< as before a run: each has its own price, and a take leaves the others
  int kind = 0;            ///< of a reward: the kind of card that it offers; 0 for any
  std::vector<int> drawPile;
  std::vector<int> discardPile;
};

/// A run as the server holds it: `account.own<Run>()`. The hero's hit points, shield, buffs and cards are
/// those of the account.
struct Run {
  int mapID = 0;  ///< 0: there is no run
  RunMode mode = RunMode::Gate;
  Dice dice;
  std::vector<Stop> route;
  int layer = 0;  ///< from 0; between rooms, the coming one
  uint32_t roomOnlyID = 0;
  std::optional<Room> room;  ///< none between rooms
  Offers offers;
  /// Loot that found no room in the warehouse, by cell. The player may be asked about it after he has left.
  std::map<int, std::vector<std::shared_ptr<ItemInfo>>> waitingLoot;
  tagAdventrueCountInfo statistics;
  std::optional<Cards> ownCards;  ///< the hero's own, while he plays the temple's deck
  bool usedLastResort = false;
  bool hasFallen = false;     ///< a blow has been fatal, or would have been
  bool mayReadyCard = false;  ///< the skill that resets a cooldown waits for the player's choice
  int killerGrid = kNoGrid;   ///< the monster whose turn the hero's death has cut short

  bool isOn() const { return mapID != 0; }
  const Stop& stop() const { return route.at(size_t(layer)); }
  bool isOnLastLayer() const { return layer + 1 >= int(route.size()); }
  /// Energy, and the gauges of critical hits, dodges, combos and suppression.
  tagAdvRoom& gauges() { return statistics.roomCountInfo; }
  const tagAdvRoom& gauges() const { return statistics.roomCountInfo; }
};

/// Where the family's last hero fell: `account.own<Grave>()`.
struct Grave {
  int mapID = 0;
  int layer = 0;  ///< from 0
};

}  // namespace practice::run
