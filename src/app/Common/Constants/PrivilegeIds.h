#pragma once

namespace app {

/// Rows of the privilege sheet that the code knows by name.
struct PrivilegeId {
  enum Row : int {
    EliteSpouse = 2,          ///< free summons of quality 3
    ExtraordinarySpouse = 4,  ///< free summons of quality 4
    FamilyRoad = 7,           ///< the second reward of each level
  };
};

}  // namespace app
