/*
 * Binds the player, his account and the account's run once, so that derived classes read their
 * live state and send to that player.
 */
#pragma once
#include <vector>

#include "app/Common/Constants/Moments.h"
#include "app/Network/messages/Board.h"
#include "practice/Player.h"
#include "practice/run/Run.h"

namespace practice::run {

using HpMoment = eHP_When_Update;
using BuffMoment = eBuff_How_Add;
using EndMoment = eBuff_How_End;
using ExpMoment = eExp_And_LevelUp;
using Trigger = Passive_Skill_Type;
using Items = std::vector<std::shared_ptr<ItemInfo>>;

/// What every part of a `Report` reads, and whom it tells.
class Reporter {
 public:
  explicit Reporter(Player& player) : player_(player), account_(*player.account), run_(account_.own<Run>()) {}

 protected:
  // Looked up on every call, so a replaced hero is noticed; there must be one.
  const HeroInfo& hero() const { return *account_.hero(); }

  // Keep this order: members are initialised as declared, and `run_` is taken from `account_`.
  Player& player_;
  Account& account_;
  Run& run_;
};

}  // namespace practice::run
