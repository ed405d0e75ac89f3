/*
 * Deals with cards on offer and in the deck: taking or selling them, dealing new offers, moving
 * cards, learning skills and readying a card. Most handlers check for a run, but an heir's cards
 * can be refreshed and the deck arranged outside one. Refreshing has three paths: an heir's cards
 * and free offers cost an item, priced offers cost crystals. In each of them the checks come
 * before the payment, so a refused request costs nothing.
 */
#include "app/Common/Constants/ItemIds.h"
#include "practice/Goods.h"
#include "practice/Offspring.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/wire/Requests.h"

// Taking offered cards, and arranging the deck.
namespace practice::run {

namespace {

void onTakeCard(Player& player, const TakeCard& request) {
  // Starts as Gone, which is what a player without a run is told.
  TakeCardResult reply{TakeOutcome::Gone, int(request.index), int(request.skillID)};
  if (!isOnRun(*player.account)) return player.tell(reply);
  Play play(player);
  // Index 0 stands for selling the card; other indexes name the offer to take.
  reply.result =
      reply.index == 0 ? sellCard(play, request.skillID) : takeOffer(play, reply.index, reply.skillID);
  // A room whose offer is taken must not make it again after a login.
  const bool isTaken = reply.result <= TakeOutcome::MergedToLevel3;
  // The test above relies on the order of TakeOutcome: results up to MergedToLevel3 count as
  // taken. The exchange runs only then, so a failed attempt leaves the room's offer in force.
  if (isTaken && play.run.room && std::exchange(play.room().offersCards, false))
    play.room().puzzle->isOpened = 1;
  play.reply(reply);
}

void refreshChild(Player& player, uint32_t onlyID) {
  Account& account = *player.account;
  const auto child = account.heroes.unSelectHeros.get(onlyID);
  // The last condition also protects the loop below, which could never end if the child had no
  // other cards to inherit.
  if (!child || !account.hero() || !hasOtherCardsFor(*child, *account.hero(), player.sheets()))
    return player.tell(RefreshOfferResult{RefreshOutcome::Refused});
  if (!pay(player, {item(ItemId::Refresh)})) return player.tell(RefreshOfferResult{RefreshOutcome::NoItem});
  const std::vector<int> old = child->jichengSkill;
  // Compares without regard to order: after 3 and 7, a draw of 7 and 3 counts as the same and is
  // repeated, while 3 and 8 ends the loop.
  while (std::ranges::is_permutation(child->jichengSkill, old))  // he paid for others
    inheritCards(*child, *account.hero(), player.sheets(), account.own<FamilyDice>());
  player.tell(account.heroes);
  player.tell(RefreshOfferResult{RefreshOutcome::Done});
}

void refreshPriced(Player& player) {
  Play play(player);
  tagAdvRoom& counters = play.run.gauges();
  RefreshOutcome outcome = RefreshOutcome::Done;
  // Locked offers are refused before any crystals are taken.
  if (counters.flushSkLock == 1) {
    outcome = RefreshOutcome::Refused;
  } else if (!pay(player, {crystals(refreshPrice(counters.flushSkNum))})) {
    outcome = RefreshOutcome::LacksCrystals;
  } else {
    // Raised after paying: with the counter at 2, this refresh costs refreshPrice(2) and the next
    // one refreshPrice(3).
    ++counters.flushSkNum;
    offerAtPrices(play);
  }
  play.reply(RefreshOfferResult{outcome, counters.flushSkLock, counters.flushSkNum});
}

void onRefresh(Player& player, const RefreshOffer& request) {
  if (request.type == OfferOf::Heir) return refreshChild(player, request.onlyID);
  const bool hasOffers = isOnRun(*player.account) && !player.account->own<Run>().offers.skills.empty();
  // Priced offers must branch off here, before the item is charged below.
  if (hasOffers && request.type == OfferOf::DeckBeforeRun) return refreshPriced(player);
  if (!hasOffers || (request.type != OfferOf::Reward && request.type != OfferOf::CardPack))
    return player.tell(RefreshOfferResult{RefreshOutcome::Refused});
  if (!pay(player, {item(ItemId::Refresh)})) return player.tell(RefreshOfferResult{RefreshOutcome::NoItem});
  Play play(player);
  redealOffers(play);
  play.reply(RefreshOfferResult{RefreshOutcome::Done});
}

void onEquipCard(Player& player, const EquipCard& request) {
  if (!player.account->hero()) return player.tell(EquipCardResult{EquipCardOutcome::Refused, request.onlyID});
  Play play(player);
  // Only position 0 is told apart; all other positions are passed on alike.
  const bool isMoved = moveCard(play, request.onlyID, request.skillPos == 0);
  play.reply(EquipCardResult{isMoved ? EquipCardOutcome::Done : EquipCardOutcome::Refused, request.onlyID});
}

/// Learns a skill, resets a cooldown, or locks the offers, by the form of the request.
void onLearnSkill(Player& player, const LearnSkill& request) {
  if (!isOnRun(*player.account)) return player.tell(LearnSkillResult{0});
  Play play(player);
  int& lock = play.run.gauges().flushSkLock;
  // A skill ID takes precedence. Without one, target 0 flips the lock between 0 and 1, and any
  // other target names the card to ready. That last form spends its permission in the exchange, so
  // a repeated request readies nothing more.
  if (request.skillID != 0) {
    learnSkill(play, request.skillID);
  } else if (request.target == 0) {
    lock = 1 - lock;
  } else if (std::exchange(play.run.mayReadyCard, false)) {
    readyCard(play, request.target);
  }
  // The lock is a reference into the run, so every form of the request reports its present state.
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
