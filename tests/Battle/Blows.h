#pragma once
#include "app/Common/Constants/Grid.h"
#include "app/Network/messages/Fight.h"

// The two sides of an exchange, as a test sends them.

inline constexpr int kSwing = 1;   ///< the hero's normal attack
inline constexpr int kBite = 701;  ///< a monster's plain attack

/// The hero hits the monster on a cell.
inline app::SpellInfo hit(int skillID, int grid, int damage) {
  return {.spellerPos = app::kHeroGrid,
          .targetPos = grid,
          .spellerSkillID = skillID,
          .hurtVal = -damage,
          .isHit = 1};
}

/// The monster on a cell hits the hero.
inline app::SpellInfo bite(int grid, int damage) {
  return {.spellerPos = grid,
          .targetPos = app::kHeroGrid,
          .spellerSkillID = kBite,
          .hurtVal = -damage,
          .isHit = 1};
}
