#pragma once
#include <algorithm>
#include <vector>

#include "practice/Account.h"

// The dozen other families that fill the boards and defend in the arena.
namespace practice {

struct Rival {
  uint32_t roleID;
  std::string nickName;
  int huizhangID;
  int level;
  int64_t gold;
  int mazeLayer;
  int towerFloor;
  int score;
  int zhenxing;
  int heroes;  ///< all of them defend
  int power;   ///< of the strongest
};

/// Each account has its own, so that its fights change their scores.
std::vector<Rival>& rivalsOf(Account& account);
/// Null for an unknown id.
Rival* findRival(Account& account, uint32_t roleID);

/// His defence, with the heroes in the first slots.
OpponentLineup lineupOf(const Rival& rival);
int powerOf(const OpponentLineup& lineup);
/// The power of one of the player's line-ups.
int powerOf(const OrderedMap<int, uint32_t>& group, const HallRecord& hall);
HallRankInfo arenaEntryOf(const Rival& rival);

/// Sorts the others and the player by a value. Answers the player's entry with his place as its `roleID`.
/// With a value of 0 he is not on the board.
template <class Entry, class Value>
Entry rank(std::vector<Entry>& board, Entry own, Value Entry::* value) {
  if (own.*value > 0) board.push_back(own);
  std::ranges::stable_sort(board, std::greater{}, value);
  const auto at = std::ranges::find(board, own.roleID, &Entry::roleID);
  own.roleID = own.*value > 0 ? uint32_t(at - board.begin() + 1) : 0;
  return own;
}

/// The ladder of the arena, by score.
HallRanks ladderOf(Account& account);
/// The same families by the power of their whole hall.
HallRanks hallBoardOf(Account& account);

}  // namespace practice
