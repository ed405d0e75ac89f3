#pragma once
#include <cstdint>
#include <vector>

#include "app/Common/Config/Cells.h"

// The server only names the winner of an arena fight. The strikes that lead there are made up here.
namespace app {

struct SkillZuDuiRow;

/// A side as the script needs it.
struct FightSide {
  std::vector<int> slots;  ///< the occupied ones, in their order
  int64_t power = 0;
};

struct Strike {
  bool byPlayer = false;
  int striker = 0;           ///< his slot; 0 when a side without heroes wins
  Row<SkillZuDuiRow> skill;  ///< none without a striker, or when the sheet lacks the row
  std::vector<int> targets;  ///< slots of the other side
  int lifeLeft = 0;          ///< of the other side after the hit, in percent
};

/// How often the winner strikes: the closer the powers, the longer the fight.
int fightLength(int64_t power, int64_t otherPower);

/// Whom a skill with this `aim` hits among the occupied slots of the other side.
std::vector<int> chooseTargets(int aim, int striker, const std::vector<int>& occupied);

/// The sides strike in turn, and the winner's last strike empties the loser's bar. A side without heroes
/// leaves out every strike but that one.
std::vector<Strike> scriptFight(const FightSide& player, const FightSide& opponent, bool playerWins,
                                bool playerStarts);

}  // namespace app
