#pragma once

namespace app {

/// Rows of the unlock sheet: the features that open as the player passes gates.
struct FeatureId {
  enum Row : int {
    FamilyHall = 1,
    TrialTemple = 2,
    DailyRealm = 3,
    Tower = 4,
    Professions = 5,
    Shop = 6,
    Merging = 7,
    Arena = 8,
    HallOfHeroes = 9,
    HeroTab = 10,
    TerritoryTab = 11,
    Sweep = 14,
  };
};

}  // namespace app
