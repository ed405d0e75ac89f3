#pragma once

namespace app {

/// Rows of the privilege sheet that the code knows by name.
struct PrivilegeId {
  enum Row : int {
    DrawDiscount = 1,
    EliteSpouse = 2,          ///< free summons of quality 3
    TrialTemple = 3,          ///< more rewards
    ExtraordinarySpouse = 4,  ///< free summons of quality 4
    ShopDiscount = 5,         ///< on goods for temple coins
    TrialTrack = 6,           ///< the second reward of each level
    FamilyRoad = 7,           ///< the second reward of each level
    HeroFund = 8,
    FamilyFund = 9,
  };
};

// What is left of a price with the discounts, in percent.
inline constexpr int kDrawDiscountPercent = 90;
inline constexpr int kShopDiscountPercent = 80;

}  // namespace app
