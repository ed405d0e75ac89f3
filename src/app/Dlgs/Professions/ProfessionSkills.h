#pragma once
#include <optional>
#include <vector>

#include "app/app.h"

// Which skills a profession's stars open.
namespace app {

struct ArmInfo;

struct ProfessionSkill {
  int skillID = 0;
  int skillLev = 1;
  bool isLock = false;
  int unlockLev = 0;  ///< the star that opens it
};

/// All skills of a profession, in the sheet's order. An open one gains a level with each further star, up to
/// its highest; a locked one is at level 1.
std::vector<ProfessionSkill> skillsOf(const ArmInfo& profession);

/// The skill that the next star opens; of several, the last.
std::optional<int> skillOfNextStar(const ArmInfo& profession);

}  // namespace app
