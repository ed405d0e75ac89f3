#include "app/Battle/Arena/FightScript.h"

#include <algorithm>
#include <cmath>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/app.h"
#include "platform/base/Random.h"

namespace app {

namespace {

constexpr int kFullLife = 100;
/// An ordinary hit takes this much less than its even share, so that only the last one empties a bar.
constexpr int kLeastSpared = 4, kMostSpared = 7;

/// By the difference of the powers, in percent of their mean.
constexpr struct {
  double differenceAbove;
  int strikes;
} kLengths[] = {{150, 1}, {50, 3}, {15, 5}, {10, 7}, {5, 9}, {0, 11}};
constexpr int kLengthAmongEquals = 13;

enum Aim { Facing = 1, Line = 2, Rank = 3, Everybody = 4 };

/// The groups of slots that a skill tries in turn. It hits those in the first that holds anybody.
std::vector<std::vector<int>> groupsOf(int aim, int striker) {
  switch (aim) {
    case Facing:
      return {{striker}};
    case Line:
      return {{1, 4}, {2, 5}, {3, 6}};
    case Rank:
      return {{1, 2, 3}, {4, 5, 6}};
    case Everybody:
      return {{1, 2, 3, 4, 5, 6}};
    default:
      return {};
  }
}

Row<SkillZuDuiRow> drawSkill() {
  return config.find<SkillZuDuiRow>(random(1, std::max(getSkillZuDuiCount(config), 1)));
}

/// A side in the course of the fight.
struct Team {
  const std::vector<int>& slots;
  int hitsToFall;  ///< over which its life is spread
  int life = kFullLife;
  int strikes = 0;

  void takeHit() {
    const int share = (kFullLife + hitsToFall - 1) / hitsToFall;
    life = std::max(0, life - share + random(kLeastSpared, kMostSpared));
  }
};

}  // namespace

int fightLength(int64_t power, int64_t otherPower) {
  const int64_t sum = power + otherPower;
  const double difference = sum == 0 ? 0 : double(std::abs(power - otherPower)) * 200 / double(sum);
  for (const auto& length : kLengths)
    if (difference > length.differenceAbove) return length.strikes;
  return kLengthAmongEquals;
}

std::vector<int> chooseTargets(int aim, int striker, const std::vector<int>& occupied) {
  if (occupied.empty()) return {};
  for (std::vector<int> group : groupsOf(aim, striker)) {
    std::erase_if(group, [&](int slot) { return std::ranges::count(occupied, slot) == 0; });
    if (!group.empty()) return group;
  }
  if (aim == Facing) return {pick(occupied)};
  return {pick(occupied), pick(occupied)};
}

std::vector<Strike> scriptFight(const FightSide& player, const FightSide& opponent, bool playerWins,
                                bool playerStarts) {
  const int length = fightLength(player.power, opponent.power);
  const bool winnerStarts = playerWins == playerStarts;
  Team winner{(playerWins ? player : opponent).slots, winnerStarts ? length : length + 1};
  Team loser{(playerWins ? opponent : player).slots, length};

  std::vector<Strike> script;
  for (bool winnersTurn = winnerStarts; winner.strikes < length; winnersTurn = !winnersTurn) {
    Team& striking = winnersTurn ? winner : loser;
    Team& struck = winnersTurn ? loser : winner;
    const size_t turn = striking.strikes++;
    const bool isLast = winner.strikes == length;
    if (striking.slots.empty() && !isLast) continue;

    struck.takeHit();
    Strike& strike = script.emplace_back();
    strike.byPlayer = winnersTurn == playerWins;
    strike.lifeLeft = isLast ? 0 : struck.life;
    if (!striking.slots.empty()) {
      strike.striker = striking.slots[turn % striking.slots.size()];
      strike.skill = drawSkill();
    }
    strike.targets =
        chooseTargets(strike.skill ? int(strike.skill->aim) : Facing, strike.striker, struck.slots);
  }
  return script;
}

}  // namespace app
