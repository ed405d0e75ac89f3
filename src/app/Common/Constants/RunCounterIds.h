#pragma once

namespace app {

/// Keys of the run's counters, `tagAdventrueCountInfo::advCountInfo`.
struct RunCounterId {
  enum Key : int {
    Revives = 1,
    KillStreak = 5,   ///< makes the card `SkillId::GrowingBolder` cheaper
    FreeCards = 335,  ///< at 1, every card is free
    AttacksMade = 1000,
    SkillUsed = 1001,     ///< its count is the id of a skill
    ComingReward = 8888,  ///< the element that the room promises
  };
};

}  // namespace app
