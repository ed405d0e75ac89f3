/*
 * Sends the hero's cards and the run's offers as they stand in the model, so a change must be made
 * there before it is reported.
 */
#include "practice/run/wire/CardReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void CardReport::deck() {
  player_.tell(HeroCardsChanged{hero().onlyID, hero().zhuanJingPoint, hero().zhuanJingInfo});
  player_.tell(SkillBarChanged{deckRecord(hero())});
}

void CardReport::cooldowns() {
  HeroCardEntriesChanged push{hero().onlyID};
  // Only cards with a position above 0 are sent; if there are none, no message goes out.
  for (const auto& card : hero().zhuanJingInfo)
    if (card->skillPos > 0) push.zjSks.push_back(card);
  if (!push.zjSks.empty()) player_.tell(push);
}

void CardReport::offers(bool reshuffled) {
  const Offers& offers = run_.offers;
  player_.tell(
      CardOffers{reshuffled, offers.skills, pileRecord(offers.drawPile), pileRecord(offers.discardPile)});
}

}  // namespace practice::run
