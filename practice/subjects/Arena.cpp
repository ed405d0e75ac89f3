/*
 * Lets the player pick a rival, fight him and collect the ladder's reward. Asking for a line-up
 * stores that rival in `Matching`, and the fight is against the stored rival, not one named in the
 * fight request. The outcome is a plain comparison of strengths without chance; it moves both
 * scores, from which the places follow. `vahallaGateInfo` holds the day's state: `gateRecode` is
 * the number of free tries left and `curGate` is set once the reward is claimed.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "practice/Elders.h"
#include "practice/Events.h"
#include "practice/Prizes.h"
#include "practice/Results.h"
#include "practice/Rivals.h"
#include "practice/Server.h"

// Fights against the other families, and the daily reward of the ladder. The stronger line-up wins.
namespace practice {

namespace {

constexpr int kFreeTries = 3;
constexpr size_t kOpponents = 4;
constexpr int kFirstScore = 1000;  ///< with which a family enters the ladder
constexpr int kScoreWon = 5, kScoreLost = 3;
constexpr int kPercentPerLevel = 1;  ///< of its formation, added to a line-up's power
constexpr int kCounterPercent = 20;  ///< added when its formation counters the other

struct Matching {
  size_t lists = 0;         ///< how many were sent
  uint32_t challenged = 0;  ///< whose line-up was sent last; a fight uses it up
};

void complete(Account& account, const Config&) {
  int& tries = account.map.vahallaGateInfo.gateRecode;
  if (tries == 0) tries = kFreeTries;
}

void tellTries(Player& player) {
  player.tell(ArenaTriesChanged{player.account->map.vahallaGateInfo});
}

// In the player's own ladder entry the `roleID` field carries his place, hence the cast.
int placeOf(Player& player) {
  return int(ladderOf(*player.account).valRankInfo.roleID);
}

/// One from each quarter of the families, so that there is always a strong and a weak one.
void onAskOpponents(Player& player, const AskOpponents&) {
  const auto& rivals = rivalsOf(*player.account);
  const size_t quarter = rivals.size() / kOpponents;
  // Steps one place up in each quarter with every list, then starts over. With 12 rivals a quarter
  // is 3: the first list takes indexes 2, 5, 8 and 11, the next 1, 4, 7 and 10. There must be at
  // least `kOpponents` rivals, or the modulo would divide by zero.
  const size_t offset = quarter - 1 - player.account->own<Matching>().lists++ % quarter;
  OpponentList reply;
  for (size_t row = 0; row < kOpponents; ++row)
    reply.valhallaList.push_back(arenaEntryOf(rivals[row * quarter + offset]));
  player.tell(reply);
}

// The id is stored even if no such rival exists; the client then gets an empty line-up, and a
// fight finds nobody.
void onAskOpponentLineup(Player& player, const AskOpponentLineup& request) {
  const Rival* rival = findRival(*player.account, request.roleID);
  player.account->own<Matching>().challenged = request.roleID;
  player.tell(rival ? lineupOf(*rival) : OpponentLineup{});
}

// Free tries go first, and a ticket is asked for only when none are left. The free path does not
// go through `pay`, so it sets `hasPaid` itself.
bool payForFight(Player& player) {
  int& tries = player.account->map.vahallaGateInfo.gateRecode;
  if (tries <= 0) return pay(player, {item(ItemId::ArenaTicket)});
  player.hasPaid = true;
  --tries;
  tellTries(player);
  return true;
}

// The result is in hundredths and is not divided, so nothing is lost to rounding; 64 bits leave
// room for the product. Power 1000 with a level 1 formation that counters the other gives 1000 *
// (100 + 1 + 20) = 121000. A formation at level 0 gets no counter bonus.
int64_t strengthOf(int power, const ZhenxingInfo& formation, int otherFormation, const Config& sheets) {
  const auto row = sheets.find<ZhenXingRow>(formation.id);
  const bool counters = row && formation.lev > 0 && row->kezhi == otherFormation;
  return int64_t{power} * (100 + kPercentPerLevel * formation.lev + (counters ? kCounterPercent : 0));
}

// A formation the player does not own takes part with only its id set, while the rival's counts as
// level 1. A tie goes to the rival.
bool beats(const Player& player, int power, int zhenXingID, const Rival& rival) {
  const ZhenxingInfo* owned = player.account->formation(zhenXingID);
  const ZhenxingInfo formation = owned ? *owned : ZhenxingInfo{zhenXingID};
  return strengthOf(power, formation, rival.zhenxing, player.sheets()) >
         strengthOf(powerOf(lineupOf(rival)), {rival.zhenxing, 1}, zhenXingID, player.sheets());
}

void onStartArenaFight(Player& player, const StartArenaFight& request) {
  Account& account = *player.account;
  Rival* rival = findRival(account, account.own<Matching>().challenged);
  const int power = powerOf(account.hall.valhallaOwnGroup, account.hall);
  // Payment is tested last, so a fight without a rival or a line-up costs nothing.
  if (!rival || power == 0 || !payForFight(player))
    return player.tell(StartArenaFightResult{ArenaOutcome::NoFight});
  account.own<Matching>().challenged = 0;

  int& score = account.hall.vahallaInfo.score;
  if (score == 0) score = kFirstScore;
  // Read after a newcomer has received his first score, so entering the ladder does not count as
  // climbing.
  const int placeBefore = placeOf(player);
  const bool won = beats(player, power, request.zhenXingID, *rival);
  // A score of 0 means not ranked and would become `kFirstScore` at the next fight, so a loss
  // stops at 1: 2 - 3 gives 1. The rival's score moves the opposite way, down 3 or up 5.
  score = std::max(1, score + (won ? kScoreWon : -kScoreLost));
  rival->score += won ? -kScoreLost : kScoreWon;
  const int place = placeOf(player);

  tellLineups(player);
  player.publish(ArenaFought{won});
  // The last value is the number of places climbed: from 12 to 9 gives 3, and a fall is negative.
  player.tell(
      StartArenaFightResult{won ? ArenaOutcome::Won : ArenaOutcome::Lost, place, placeBefore - place});
}

void onClaimRankReward(Player& player, const ClaimRankReward&) {
  int& claimed = player.account->map.vahallaGateInfo.curGate;
  const auto tier = getArenaAward(player.sheets(), placeOf(player));
  if (claimed || !tier) return player.tell(ClaimRankRewardResult{kRefused});

  const Prizes prizes = Prizes().gold(tier->jinbi).gems(tier->baoshi).item(tier->item1).item(tier->item2);
  giveOrMail(player, prizes);
  claimed = 1;
  tellTries(player);
  player.tell(ClaimRankRewardResult{0, prizes.list()});
}

// Replaces the record as a whole, which clears `curGate` too and so opens the reward for a new
// claim.
void onDayPassed(Player& player, const DayPassed&) {
  player.account->map.vahallaGateInfo = {.gateRecode = kFreeTries};
  tellTries(player);
}

std::string setTries(Player& player, Words& words) {
  player.account->map.vahallaGateInfo.gateRecode = std::max(0, number(words, kFreeTries));
  tellTries(player);
  return {};
}

std::string setScore(Player& player, Words& words) {
  player.account->hall.vahallaInfo.score = std::max(0, number(words, kFirstScore));
  tellLineups(player);
  return "the player's place is " + std::to_string(placeOf(player));
}

const Registration subject({
    .name = "arena",
    .complete = complete,
    .answers = {answer(onAskOpponents), answer(onAskOpponentLineup), answer(onStartArenaFight),
                answer(onClaimRankReward)},
    .hears = {hear(onDayPassed)},
    .orders = {{"arena 2", "so many free challenges are left in the arena", toPlayer(setTries)},
               {"score 1300", "the player has this score in the arena; 0: he is not ranked",
                toPlayer(setScore)}},
});

}  // namespace

}  // namespace practice
