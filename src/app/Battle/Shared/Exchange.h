#pragma once
#include "app/Network/messages/Fight.h"

namespace app {

inline bool didStrike(const SpellInfo& side) {
  return side.spellerSkillID != 0;
}

/// A blow and its answer, whoever began.
struct Exchange {
  SpellInfo attck;          ///< what the hero does
  SpellInfo counterattack;  ///< what the monster does

  /// The monster would have answered, had the hero not suppressed it.
  bool isSuppressed() const { return !didStrike(counterattack) && counterattack.isHit == 1; }
};

}  // namespace app
