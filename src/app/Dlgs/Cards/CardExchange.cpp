#include "app/Dlgs/Cards/CardExchange.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Network/Client.h"

namespace app {

void sendEquip(const Card& card) {
  client.sendMsg(EquipCard{.skillPos = 0, .onlyID = card.onlyID});
}

void sendUnequip(const Card& card) {
  client.sendMsg(EquipCard{.skillPos = card.skillPos, .onlyID = card.onlyID});
}

void sendTake(int place, int skillID) {
  client.sendMsg(TakeCard{uint32_t(place), uint32_t(skillID)});
}

void sendSell(const Card& card) {
  client.sendMsg(TakeCard{0, card.onlyID});
}

void sendFirstLearning(uint32_t heroID) {
  client.sendMsg(TakeCard{heroID, kLearnedSkillsRow});
}

void sendRefresh(OfferOf offer, uint32_t heirID) {
  client.sendMsg(RefreshOffer{int(offer), heirID});
}

void sendLearn(int skillID) {
  client.sendMsg(LearnSkill{kLearnedSkillsRow, 1, skillID});
}

void sendCooldownReset(int skillID) {
  client.sendMsg(LearnSkill{.target = skillID});
}

void sendOfferLock() {
  client.sendMsg(LearnSkill{});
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
