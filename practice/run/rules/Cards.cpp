/*
 * Manages the hero's skill cards and the offers that bring him new ones. The cards lie in
 * `zhuanJingInfo`, where a `skillPos` above 0 is a slot of the deck and 0 is outside it. Whatever
 * adds, removes or moves a card calls `deckChanged`, which reports the deck and brings the set
 * buffs in line. Offers come from the pile, as a free reward or at prices, told apart by `areFree`
 * and `arePriced`; `takeOffer` handles all three and passes the skill to `gainCard`.
 */
#include "practice/run/rules/Cards.h"

#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/run/rules/Buffs.h"

namespace practice::run {

namespace {

constexpr int kBreakable = 1;  ///< column `type2`
constexpr int kKinds = 6;
constexpr int kDamageTypeSets = 10;  ///< the set of a damage type has its number and this
constexpr int kTopLevel = 3;
constexpr int kMostOffers = kBaseOffers + kBonusOffers;
constexpr int kPileSize = 18;
constexpr int kOfferPrice = 1;

// The list is a copy, but its pointers lead to the hero's own cards, so `merge` can raise a card
// through it.
Cards copiesOf(const HeroInfo& hero, int skillID, int level) {
  Cards copies = hero.zhuanJingInfo;
  std::erase_if(copies,
                [=](const auto& card) { return card->skillID != skillID || card->skillLev != level; });
  return copies;
}

// Uses the first free slot. A skill that the deck already holds is refused, as is a card when the
// slots are full; it then stays with the hero at position 0.
bool putIntoDeck(HeroInfo& hero, SkillCardInfo& card) {
  const auto isTwin = [&](const auto& other) {
    return other->skillID == card.skillID && other->skillPos > 0;
  };
  if (std::ranges::any_of(hero.zhuanJingInfo, isTwin)) return false;
  for (int slot = 1; slot <= kDeckSlots && card.skillPos == 0; ++slot)
    if (!cardInSlot(hero, slot)) card.skillPos = slot;
  return card.skillPos > 0;
}

/// The copy that is in the deck rises, and the others go.
bool merge(HeroInfo& hero, int skillID, int level) {
  Cards copies = copiesOf(hero, skillID, level);
  if (copies.size() < 3) return false;
  // Descending positions put the copy in the deck first: 0, 4, 0 becomes 4, 0, 0, and the card in
  // slot 4 keeps its place.
  std::ranges::stable_sort(copies, std::greater{}, &SkillCardInfo::skillPos);
  ++copies[0]->skillLev;
  std::erase(hero.zhuanJingInfo, copies[1]);
  std::erase(hero.zhuanJingInfo, copies[2]);
  return true;
}

// Skills of other types are left out, so they cannot be moved, sold or given away by id.
std::shared_ptr<SkillCardInfo> findCard(Play& play, uint32_t onlyID) {
  for (const auto& card : play.hero().zhuanJingInfo)
    if (const auto row = play.sheets.find<SkillRow>(card->skillID);
        card->onlyID == onlyID && row && row->type1 == kCardSkill)
      return card;
  return nullptr;
}

/// How many of a set's thresholds the deck reaches.
int tierOf(Play& play, int setID) {
  const auto set = play.sheets.find<SkillJCRow>(setID);
  if (!set) return 0;
  // Set 13 counts the cards in the deck whose `shanghaileixing` is 3, set 3 those whose
  // `jinengleixing` is 3. With thresholds of 2, 4 and 6, five cards reach tier 2.
  const auto column = setID > kDamageTypeSets ? &SkillRow::shanghaileixing : &SkillRow::jinengleixing;
  int cards = 0;
  for (int slot = 1; slot <= kDeckSlots; ++slot) {
    const auto card = cardInSlot(play.hero(), slot);
    if (const auto row = card ? play.sheets.find<SkillRow>(card->skillID) : nullptr)
      cards += (*row).*column == setID % kDamageTypeSets;
  }
  return int(std::ranges::count_if(set->tiaojian, [=](double needed) { return cards >= needed; }));
}

double setBonus(Play& play, int setID) {
  const int tier = tierOf(play, setID);
  // A missing set also has tier 0, so the row exists when it is read.
  return tier == 0 ? 0 : double(play.sheets.find<SkillJCRow>(setID)->xiaoguo.nth(tier));
}

void discardOffers(Offers& offers) {
  // Skills from the pile go back to it by way of the discards; free and priced ones were drawn
  // apart from it. Callers set the flags of new offers after this call, because it resets them.
  if (!offers.areFree && !offers.arePriced)
    offers.discardPile.insert(offers.discardPile.end(), offers.skills.begin(), offers.skills.end());
  offers.skills.clear();
  offers.areFree = offers.arePriced = false;
}

int priceOf(Play& play, int skillID) {
  const auto skill = play.sheets.find<SkillRow>(skillID);
  const auto prices = skill ? play.sheets.find<SkillKuRow>(skill->xiyoudu) : nullptr;
  return prices ? prices->duihuan : 0;
}

}  // namespace

std::shared_ptr<SkillCardInfo> cardInSlot(const HeroInfo& hero, int slot) {
  const auto card = std::ranges::find(hero.zhuanJingInfo, slot, &SkillCardInfo::skillPos);
  // Cards outside the deck share position 0, so slot 0 must not find one.
  return slot > 0 && card != hero.zhuanJingInfo.end() ? *card : nullptr;
}

std::shared_ptr<SkillCardInfo> makeCard(int skillID, int level, int slot) {
  auto card =
      std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = skillID, .skillLev = level, .skillPos = slot});
  completeOnlyID(card->onlyID);
  return card;
}

std::vector<int> drawSkills(Play& play, int count, int kind) {
  std::vector<int> skills;
  for (const SkillRow& row : play.sheets.rows<SkillRow>())
    if (row.type1 == kCardSkill && (kind == 0 || row.jinengleixing == kind)) skills.push_back(row.id);
  return play.dice.some(skills, count);
}

void deckChanged(Play& play) {
  play.report.cards.deck();
  for (const SkillJCRow& set : play.sheets.rows<SkillJCRow>()) {
    const tagBuff bonus{.buffId = set.buffid, .effectVal = int(setBonus(play, set.id))};
    // The amount held is compared with the amount due, so a set that has not changed sends
    // nothing.
    if (amountOf(heroBuffs(play), bonus.buffId) == bonus.effectVal) continue;
    if (bonus.effectVal > 0) {
      buffHeroNow(play, bonus);
    } else {
      unbuffHeroNow(play, bonus.buffId);
    }
  }
}

TakeOutcome gainCard(Play& play, int skillID) {
  HeroInfo& hero = play.hero();
  putIntoDeck(hero, *hero.zhuanJingInfo.emplace_back(makeCard(skillID)));
  // Three copies of one level make one of the next, which may in turn be the third of its level.
  // With a top level of 3 there are at most two merges, and TakeOutcome has to keep the values 0,
  // 1 and 2 for these results.
  int merges = 0;
  while (merges + 1 < kTopLevel && merge(hero, skillID, merges + 1)) ++merges;
  deckChanged(play);
  play.player.publish(CardTaken{skillID});
  return TakeOutcome(merges);
}

bool giveCardAway(Play& play, uint32_t onlyID) {
  const auto card = findCard(play, onlyID);
  if (!card) return false;
  std::erase(play.hero().zhuanJingInfo, card);
  deckChanged(play);
  return true;
}

bool moveCard(Play& play, uint32_t onlyID, bool intoDeck) {
  const auto card = findCard(play, onlyID);
  if (!card || (card->skillPos > 0) == intoDeck) return false;
  if (!intoDeck) {
    card->skillPos = 0;
  } else if (!putIntoDeck(play.hero(), *card)) {
    return false;
  }
  deckChanged(play);
  return true;
}

void coolCards(Play& play, int rounds) {
  bool changed = false;
  for (const auto& card : play.hero().zhuanJingInfo) {
    const auto row = play.sheets.find<SkillRow>(card->skillID);
    // Breakable cards do not recover with rounds, and cards outside the deck keep their cooldown.
    if (card->cdTime == 0 || card->skillPos == 0 || (row && row->type2 == kBreakable)) continue;
    card->cdTime = std::max(0, card->cdTime - rounds);
    changed = true;
  }
  if (changed) play.report.cards.cooldowns();
}

void readyCard(Play& play, int skillID) {
  const auto row = play.sheets.find<SkillRow>(skillID);
  if (!row || row->type2 == kBreakable) return;
  for (const auto& card : play.hero().zhuanJingInfo)
    if (card->skillID == skillID && card->skillPos > 0) card->cdTime = 0;
  play.report.cards.cooldowns();
}

double deckBonusFor(Play& play, const SkillRow& skill) {
  return setBonus(play, skill.jinengleixing) + setBonus(play, kDamageTypeSets + skill.shanghaileixing);
}

void dealOffers(Play& play) {
  // Without a crystal to pay for a card, the offers are withdrawn instead of dealt.
  if (play.account.role.basicInfo.bs < kOfferPrice) return withdrawOffers(play);
  Offers& offers = play.run.offers;
  discardOffers(offers);
  int count = kBaseOffers;
  for (int kind = 1; kind <= kKinds; ++kind) count += tierOf(play, kind);
  count = std::min(count, kMostOffers);

  std::vector<int>& pile = offers.drawPile;
  // With 2 skills in the pile, 4 to deal and 7 discarded, the 9 are shuffled together, 4 are dealt
  // and 5 remain. The previous offers may already be among the discards and can return.
  const bool reshuffles = int(pile.size()) < count && !offers.discardPile.empty();
  if (reshuffles) {
    pile.insert(pile.end(), offers.discardPile.begin(), offers.discardPile.end());
    offers.discardPile.clear();
    pile = play.dice.shuffled(pile);
  }
  // If the pile is still too small, its rest is dropped for a fresh one.
  if (int(pile.size()) < count) pile = drawSkills(play, kPileSize);
  for (; count > 0 && !pile.empty(); --count, pile.pop_back()) offers.skills.push_back(pile.back());
  play.report.cards.offers(reshuffles);
}

void offerReward(Play& play, int count, int kind) {
  Offers& offers = play.run.offers;
  // Asks for as many extra as are on offer, so that enough others remain once those are moved to
  // the end: for 3 cards with 3 on offer it asks for 6 and keeps the first 3.
  std::vector<int> skills = drawSkills(play, count + int(offers.skills.size()), kind);
  // Those on offer come last: whoever pays for a new deal gets others, as far as there are any.
  std::ranges::stable_partition(skills, [&](int skill) { return !std::ranges::count(offers.skills, skill); });
  skills.resize(std::min(skills.size(), size_t(count)));
  discardOffers(offers);
  offers.skills = skills;
  offers.areFree = true;
  offers.kind = kind;
  play.report.cards.offers();
}

void offerAtPrices(Play& play) {
  Offers& offers = play.run.offers;
  discardOffers(offers);
  offers.skills = drawSkills(play, kMostOffers);
  offers.arePriced = true;
  play.report.cards.offers();
}

void withdrawOffers(Play& play) {
  discardOffers(play.run.offers);
  play.report.cards.offers();
}

TakeOutcome takeOffer(Play& play, int place, int skillID) {
  Offers& offers = play.run.offers;
  // Places count from 1. The skill must match too, so a request that refers to an earlier deal is
  // refused; 0 marks a place already sold.
  if (place < 1 || place > int(offers.skills.size()) || offers.skills[place - 1] != skillID || skillID == 0)
    return TakeOutcome::Gone;
  const int price = offers.arePriced ? priceOf(play, skillID) : kOfferPrice;
  if (!offers.areFree && !pay(play.player, {crystals(price)})) return TakeOutcome::LacksCrystals;
  const TakeOutcome outcome = gainCard(play, skillID);
  // At prices, the place is blanked so that the others keep their numbers. Offers from the pile
  // are discarded whole, the taken skill included, so it can turn up again for a merge.
  if (offers.arePriced) {
    offers.skills[place - 1] = 0;
    play.report.cards.offers();
  } else {
    (offers.areFree ? withdrawOffers : dealOffers)(play);
  }
  return outcome;
}

TakeOutcome sellCard(Play& play, uint32_t onlyID) {
  const auto card = findCard(play, onlyID);
  if (!card) return TakeOutcome::Gone;
  // The price depends on the skill and not on its level, so a merged card brings as much as a
  // single one.
  grant(play.player, {crystals(priceOf(play, card->skillID))});
  giveCardAway(play, onlyID);
  return TakeOutcome::Sold;
}

void learnSkill(Play& play, int skillID) {
  const auto row = play.sheets.find<SkillRow>(skillID);
  if (!row) return;
  HeroInfo& hero = play.hero();
  // A skill in the deck rises by one level, up to `lvmax`, without using up copies. Otherwise a
  // new card is added and no merge is tried; a skill that is not a card goes straight to
  // kProfessionSlot.
  const auto used = std::ranges::find_if(
      hero.zhuanJingInfo, [=](const auto& card) { return card->skillID == skillID && card->skillPos > 0; });
  if (used != hero.zhuanJingInfo.end()) {
    (*used)->skillLev = std::min<int>((*used)->skillLev + 1, row->lvmax);
  } else if (row->type1 == kCardSkill) {
    putIntoDeck(hero, *hero.zhuanJingInfo.emplace_back(makeCard(skillID)));
  } else {
    hero.zhuanJingInfo.push_back(makeCard(skillID, 1, kProfessionSlot));
  }
  deckChanged(play);
}

void redealOffers(Play& play) {
  const Offers& offers = play.run.offers;
  // Free offers are drawn again in the same number and kind; otherwise the pile deals.
  if (offers.areFree) return offerReward(play, int(offers.skills.size()), offers.kind);
  dealOffers(play);
}

}  // namespace practice::run
