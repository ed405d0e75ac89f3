#pragma once

namespace app {

/// The steps of the tutorial that more than one screen plays or waits for.
struct StepId {
  enum Value : int {
    FirstRun = 6,     ///< the start button of the adventure page
    TaskClaim = 13,   ///< the first daily task
    FamilyRoad = 14,  ///< from the hub's badge to the first reward, which needs level 2
    FirstGift = 15,
    HallRoster = 27,
    HeroSheet = 37,  ///< from the hero page to the enhance button of a piece
    Enhance = 38,
  };
};

}  // namespace app
