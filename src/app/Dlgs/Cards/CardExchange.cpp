#include "app/Dlgs/Cards/CardExchange.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Network/Client.h"

namespace app {

void sendEquip(const Card& card) {
  ask(EquipCard{.skillPos = 0, .onlyID = card.onlyID});
}

void sendUnequip(const Card& card) {
  ask(EquipCard{.skillPos = card.skillPos, .onlyID = card.onlyID});
}

bool isOfferPending() {
  return pendingRequests.has<TakeCard>() || pendingRequests.has<RefreshOffer>();
}

bool sendTake(int place, int skillID) {
  return !isOfferPending() && ask(TakeCard{uint32_t(place), uint32_t(skillID)});
}

void sendSell(const Card& card) {
  ask(TakeCard{0, card.onlyID});
}

void sendFirstLearning(uint32_t heroID) {
  client.sendMsg(TakeCard{heroID, kLearnedSkillsRow});
}

void sendRefresh(OfferOf offer) {
  if (!isOfferPending()) ask(RefreshOffer{offer});
}

void sendLearn(int skillID) {
  client.sendMsg(LearnSkill{kLearnedSkillsRow, 1, skillID});
}

void sendCooldownReset(int skillID) {
  client.sendMsg(LearnSkill{.target = skillID});
}

void sendOfferLock() {
  ask(LearnSkill{});
}

std::vector<Card> learnedCards() {
  std::vector<Card> cards;
  if (const auto hero = herodatamgr.currentHero())
    for (const auto& card : hero->getXuexiSkills()) cards.push_back(Card::of(*card));
  return cards;
}

bool isAnyCardOffered() {
  return std::ranges::any_of(playerdata.pveMapInfo.skillIds, [](int id) { return id > 0; });
}

DeckRoom roomInDeck(int skillID) {
  const auto& deck = playerdata.pveMapInfo.skillBar;
  if (std::ranges::any_of(deck,
                          [=](const auto& slot) { return slot.second && slot.second->skillID == skillID; }))
    return DeckRoom::SkillInDeck;
  return deck.size() < std::min<size_t>(learnedCards().size(), kDeckSlots) ? DeckRoom::Free : DeckRoom::Full;
}

std::optional<int> cardPrice(int skillID) {
  const auto skill = config.find<SkillRow>(skillID);
  const auto prices = skill ? config.find<SkillKuRow>(skill->xiyoudu) : nullptr;
  if (!prices) return {};
  return prices->duihuan;
}

}  // namespace app
