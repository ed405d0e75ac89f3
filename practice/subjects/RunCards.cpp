#include "app/Common/Constants/ItemIds.h"
#include "practice/Goods.h"
#include "practice/Offspring.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/wire/Requests.h"

// Taking offered cards, and arranging the deck.
namespace practice::run {

namespace {

constexpr int kTooFewCrystals = 1;
constexpr int kRefused = 2;
constexpr int kNoRefreshItem = 3;

constexpr int kBeforeRun = 0;
constexpr int kChild = 1;
constexpr int kReward = 2;
constexpr int kPack = 3;

void onTakeCard(Player& player, const TakeCard& request) {
  TakeCardResult reply{int(Taken::NotOffered), int(request.index), int(request.skillID)};
  if (!isOnRun(*player.account)) return player.tell(reply);
  Play play(player);
  reply.result =
      int(reply.index == 0 ? sellCard(play, request.skillID) : takeOffer(play, reply.index, reply.skillID));
  // A room whose offer is taken must not make it again after a login.
  const bool isTaken = reply.result <= int(Taken::MergedTwice);
  if (isTaken && play.run.room && std::exchange(play.room().offersCards, false))
    play.room().puzzle->isOpened = 1;
  play.reply(reply);
}

void refreshChild(Player& player, uint32_t onlyID) {
  Account& account = *player.account;
  const auto child = account.heroes.unSelectHeros.get(onlyID);
  if (!child || !account.hero() || !hasOtherCardsFor(*child, *account.hero(), player.sheets()))
    return player.tell(RefreshOfferResult{kRefused});
  if (!pay(player, {item(ItemId::Refresh)})) return player.tell(RefreshOfferResult{kNoRefreshItem});
  const std::vector<int> old = child->jichengSkill;
  while (std::ranges::is_permutation(child->jichengSkill, old))  // he paid for others
    inheritCards(*child, *account.hero(), player.sheets(), account.own<FamilyDice>());
  player.tell(account.heroes);
  player.tell(RefreshOfferResult{0});
}

/// Each refresh costs two crystals more than the last.
void refreshPriced(Player& player) {
  Play play(player);
  tagAdvRoom& counters = play.run.gauges();
  int result = 0;
  if (counters.flushSkLock == 1) {
    result = kRefused;
  } else if (!pay(player, {crystals(2 + 2 * counters.flushSkNum)})) {
    result = kTooFewCrystals;
  } else {
    ++counters.flushSkNum;
    offerAtPrices(play);
  }
  play.reply(RefreshOfferResult{result, counters.flushSkLock, counters.flushSkNum});
}

void onRefresh(Player& player, const RefreshOffer& request) {
  if (request.type == kChild) return refreshChild(player, request.onlyID);
  const bool hasOffers = isOnRun(*player.account) && !player.account->own<Run>().offers.skills.empty();
  if (hasOffers && request.type == kBeforeRun) return refreshPriced(player);
  if (!hasOffers || (request.type != kReward && request.type != kPack))
    return player.tell(RefreshOfferResult{kRefused});
  if (!pay(player, {item(ItemId::Refresh)})) return player.tell(RefreshOfferResult{kNoRefreshItem});
  Play play(player);
  redealOffers(play);
  play.reply(RefreshOfferResult{0});
}

void onEquipCard(Player& player, const EquipCard& request) {
  if (!player.account->hero()) return player.tell(EquipCardResult{kRefused, request.onlyID});
  Play play(player);
  play.reply(
      EquipCardResult{moveCard(play, request.onlyID, request.skillPos == 0) ? 0 : kRefused, request.onlyID});
}

/// Learns a skill, resets a cooldown, or locks the offers, by the form of the request.
void onLearnSkill(Player& player, const LearnSkill& request) {
  if (!isOnRun(*player.account)) return player.tell(LearnSkillResult{0});
  Play play(player);
  int& lock = play.run.gauges().flushSkLock;
  if (request.skillID != 0) {
    learnSkill(play, request.skillID);
  } else if (request.target == 0) {
    lock = 1 - lock;
  } else if (std::exchange(play.run.mayReadyCard, false)) {
    readyCard(play, request.target);
  }
  play.reply(LearnSkillResult{lock});
}

void onStartFromDeck(Player& player, const StartRunFromDeck&) {
  player.tell(StartRunFromDeckResult{});
}

std::string orderPriced(Player& player, Words&) {
  if (!isOnRun(*player.account)) return "there is no run";
  Play play(player);
  offerAtPrices(play);
  return std::to_string(play.run.offers.skills.size()) + " cards are on offer";
}

const Registration subject({
    .name = "run cards",
    .answers = {answer(onTakeCard), answer(onRefresh), answer(onEquipCard), answer(onLearnSkill),
                answer(onStartFromDeck)},
    .orders = {{"priced", "six offers at their own prices, as before a run", toPlayer(orderPriced)}},
});

}  // namespace

}  // namespace practice::run
