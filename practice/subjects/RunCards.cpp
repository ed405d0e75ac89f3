#include "practice/Goods.h"
#include "practice/Offspring.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/wire/Requests.h"

// Taking offered cards, and arranging the deck.
namespace practice::run {

namespace {

constexpr int kRefused = 2;
constexpr int kNoRefreshItem = 3;
constexpr int kRefreshItem = 80;
constexpr int kChild = 1;
constexpr int kReward = 2;
constexpr int kPack = 3;

void onTakeCard(Player& player, const TakeCard& request) {
  TakeCardResult reply{int(Taken::NotOffered), int(request.index), int(request.skillID)};
  if (!isOnRun(*player.account)) return player.tell(reply);
  Play play(player);
  reply.result = int(takeOffer(play, reply.index, reply.skillID));
  // A room whose offer is taken must not make it again after a login.
  const bool isTaken = reply.result <= int(Taken::MergedTwice);
  if (isTaken && play.run.room && play.room().offersCards) play.room().puzzle->isOpened = 1;
  play.reply(reply);
}

void refreshChild(Player& player, uint32_t onlyID) {
  Account& account = *player.account;
  const auto child = account.heroes.unSelectHeros.get(onlyID);
  if (!child || !account.hero()) return player.tell(RefreshOfferResult{kRefused});
  if (!pay(player, {item(kRefreshItem)})) return player.tell(RefreshOfferResult{kNoRefreshItem});
  inheritCards(*child, *account.hero(), player.sheets(), account.own<FamilyDice>());
  player.tell(account.heroes);
  player.tell(RefreshOfferResult{0});
}

void onRefresh(Player& player, const RefreshOffer& request) {
  if (request.type == kChild) return refreshChild(player, request.onlyID);
  const bool hasOffers = isOnRun(*player.account) && !player.account->own<Run>().offers.skills.empty();
  if (!hasOffers || (request.type != kReward && request.type != kPack))
    return player.tell(RefreshOfferResult{kRefused});
  if (!pay(player, {item(kRefreshItem)})) return player.tell(RefreshOfferResult{kNoRefreshItem});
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

/// Of the request's forms, only the reset of a cooldown comes from a screen that can be opened.
void onReadyCard(Play& play, const LearnSkill& request) {
  if (std::exchange(play.run.mayReadyCard, false)) readyCard(play, request.target);
  play.reply(LearnSkillResult{0});
}

const Registration subject({
    .name = "run cards",
    .answers = {answer(onTakeCard), answer(onRefresh), answer(onEquipCard),
                answerInRoom(onReadyCard, LearnSkillResult{0})},
});

}  // namespace

}  // namespace practice::run
