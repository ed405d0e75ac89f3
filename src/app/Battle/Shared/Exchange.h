#pragma once
#include "app/Network/messages/Fight.h"

namespace app {

/// A blow and its answer, whoever began. A side whose `spellerSkillID` is 0 did nothing.
struct Exchange {
  SpellInfo attck;          ///< what the hero does
  SpellInfo counterattack;  ///< what the monster does
};

}  // namespace app
