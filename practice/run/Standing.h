#pragma once
#include <map>
#include <string>

#include "practice/Account.h"

namespace practice::run {

/// All that the screen of a run must agree on with the server once an exchange has been played. A test fills
/// one from the client and compares it with `standingOf`.
struct Standing {
  struct Foe {
    int monsterID;
    int hp;
    int intent;
    bool isVisible;
    std::map<int, int> buffs;  ///< amounts by id
    bool operator==(const Foe&) const = default;
  };

  int hp = 0;
  int shield = 0;
  int energy = 0;
  int64_t gold = 0;
  std::map<int, int> cooldowns;  ///< by slot of the deck
  std::map<int, int> buffs;      ///< amounts by id
  std::map<int, int> walls;      ///< by cell; every ordinary wall is 1
  std::map<int, int> objects;    ///< by cell, those that no wall covers
  std::map<int, Foe> monsters;   ///< by cell

  bool operator==(const Standing&) const = default;
};

/// The account must have a hero. Between rooms the board is empty.
Standing standingOf(Account& account);
std::map<int, int> amountsOf(const std::vector<tagBuff>& buffs);
/// One line for each part, so that a failed comparison shows as a diff.
std::string describe(const Standing& standing);

}  // namespace practice::run
