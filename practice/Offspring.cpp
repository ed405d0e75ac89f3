/*
 * Draws new people from rows of the sheets, the account's state and the dice. Candidates and
 * children both start in `makePerson`, which settles body, name and avatars, and then get their
 * profession, quality and talents. Quality has to be set before whatever depends on it: it decides
 * how many talents and cards are dealt and how high a child's growth points can roll. What a child
 * inherits is copied from the parents, who are only read.
 */
#include "practice/Offspring.h"

#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/HeroTraits.h"
#include "practice/Gear.h"
#include "practice/Hero.h"
#include "practice/run/rules/Cards.h"

namespace practice {

namespace {

using run::Dice;

constexpr int kMostTalents = 5;
constexpr int kMostCards = 4;
constexpr int kAptitudePerHallLevel = 2;

/// The ids of the rows that fit.
template <class SheetRow, class Fits>
std::vector<int> idsOf(const Config& sheets, Whole SheetRow::* id, Fits fits) {
  // The pointer to member lets one template serve sheets whose id column is spelled `ID` or `id`.
  // The ids keep the order of the sheet, and the list is empty if no row fits.
  std::vector<int> ids;
  for (const SheetRow& row : sheets.rows<SheetRow>())
    if (fits(row)) ids.push_back(row.*id);
  return ids;
}

/// The sheet has more names than there are people in one choice.
bool isNameTaken(const Account& account, const std::string& name) {
  return account.hero()->heroName == name ||
         std::ranges::count(account.spouses.spouseInfos, name, &SpouseInfo::heroName) > 0 ||
         std::ranges::any_of(account.heroes.unSelectHeros,
                             [&](const auto& child) { return child.second->heroName == name; });
}

/// What candidates and children have alike.
template <class Person>
std::shared_ptr<Person> makePerson(int sex, const Account& account, const Config& sheets, Dice& dice) {
  const auto person = std::make_shared<Person>();
  completeOnlyID(person->onlyID);
  person->heroID =
      dice.pick(idsOf(sheets, &HeroRow::ID, [&](const HeroRow& row) { return row.gende == sex; }));
  // Draws again until the name is free among the hero, the candidates and the children still to be
  // chosen from.
  do {
    const HeroNameRow names = dice.pick(sheets.rows<HeroNameRow>());
    person->heroName = sex == kMale ? names.name1 : names.name2;
  } while (isNameTaken(account, person->heroName));
  for (const int type : {2, 3, 4, 5})
    person->avatars.push_back(
        dice.pick(idsOf(sheets, &AvatarRow::id, [&](const AvatarRow& row) { return row.type == type; })));
  return person;
}

/// One that the family has unlocked.
int anyProfession(const Account& account, Dice& dice) {
  std::vector<int> unlocked;
  for (const auto& [id, profession] : account.professions.arms)
    if (profession->armStar > 0) unlocked.push_back(id);
  // With nothing unlocked, profession 1 stands in, so the dice never have to pick from an empty
  // list.
  return unlocked.empty() ? 1 : dice.pick(unlocked);
}

/// By the chances that the family's stars in the profession give, as the choice of a spouse shows them.
int rollQuality(const Account& account, const Config& sheets, Dice& dice, int armID) {
  const auto row = sheets.find<ArmLiveupRow>(account.professions.arms.get(armID)->armStar);
  double roll = dice.roll(1, 100);
  // Takes each chance off the roll until nothing is left. With chances of 50, 30 and 20, a roll of
  // 65 leaves 15 after the first and -15 after the second, which gives quality 2.
  for (int quality = 1; row && quality <= kQualities; ++quality)
    if ((roll -= row->spoujvs.nth(quality)) <= 0) return quality;
  // Reached when the stars have no row, or when the chances add up to less than the roll.
  return 1;
}

std::vector<int> withoutDoubles(std::vector<int> ids) {
  // `unique` drops only neighbours that are equal, hence the sort. A talent that both parents have
  // thus enters the draw once.
  std::ranges::sort(ids);
  ids.erase(std::ranges::unique(ids).begin(), ids.end());
  return ids;
}

/// One for each step of its quality, as far as the parents have them.
void inheritTalents(HeroInfo& child, const HeroInfo& hero, const SpouseInfo* spouse, Dice& dice) {
  std::vector<int> talents = hero.jichengAttrs.tianfuIDs;
  if (spouse) talents.insert(talents.end(), spouse->tianfus.begin(), spouse->tianfus.end());
  child.jichengAttrs.tianfuIDs = dice.some(withoutDoubles(talents), std::min(child.pinzhi, kMostTalents));
}

/// What the parent has gained, and more: it makes up for the cards and the equipment that go with him.
void inheritGains(HeroInfo& child, const HeroInfo& hero) {
  using enum eEffect_Attribute;
  // `gains` refers to the child's own copy, so the parent keeps his figures. The additions pile up
  // over generations: from 0, hit points go to 60, then 120, then 180.
  auto& gains = child.jichengAttrs.jichengAttrs = hero.jichengAttrs.jichengAttrs;
  gains[EFFECT_ATTRIBUTE_HP] += 60;
  gains[EFFECT_ATTRIBUTE_ALL_ATTACK] += 15;
  gains[EFFECT_ATTRIBUTE_MAX_HUJIA] += 10;
}

/// What the legends of dismissed heroes add to an aptitude, counted from 0.
int aptitudeFromLegends(const Account& account, int aptitude) {
  // The map counts aptitudes from 1, hence the + 1. Level 1 adds nothing, and level 4 adds 2 * 3 =
  // 6.
  return kAptitudePerHallLevel * (account.guardians.feiwuMap.get(aptitude + 1).lev - 1);
}

std::vector<int> heritableCards(const HeroInfo& hero, const Config& sheets) {
  std::vector<int> cards;
  for (const auto& card : hero.zhuanJingInfo)
    if (const auto row = sheets.find<SkillRow>(card->skillID); row && row->type1 == run::kCardSkill)
      cards.push_back(row->id);
  return withoutDoubles(cards);
}

}  // namespace

bool hasOtherCardsFor(const HeroInfo& child, const HeroInfo& hero, const Config& sheets) {
  // False as well when the parent has no card to hand down.
  return std::ranges::any_of(heritableCards(hero, sheets),
                             [&](int skill) { return !std::ranges::count(child.jichengSkill, skill); });
}

void inheritCards(HeroInfo& child, const HeroInfo& hero, const Config& sheets, Dice& dice) {
  child.jichengSkill = dice.some(heritableCards(hero, sheets), std::min(child.pinzhi, kMostCards));

  // Only cards in the profession slot survive, so a second deal replaces the first instead of
  // adding to it.
  std::erase_if(child.zhuanJingInfo, [](const auto& card) { return card->skillPos != kProfessionSlot; });
  int slot = 0;
  for (const int skill : child.jichengSkill) child.zhuanJingInfo.push_back(run::makeCard(skill, 1, ++slot));
}

std::shared_ptr<SpouseInfo> makeCandidate(const Account& account, const Config& sheets, Dice& dice,
                                          std::optional<int> quality) {
  const auto body = sheets.find<HeroRow>(account.hero()->heroID);
  // A hero whose row is not found counts as male here, so the candidate is female.
  const int sex = body && body->gende != kMale ? kMale : kFemale;
  const auto candidate = makePerson<SpouseInfo>(sex, account, sheets, dice);
  candidate->sex = sex;
  candidate->armID = candidate->heroArm = anyProfession(account, dice);
  // The doubled entries are weights: qualities 1 and 2 each have two places in five, quality 3 has
  // one.
  candidate->pinzhi = quality ? *quality : dice.pick({1, 1, 2, 2, 3});
  candidate->spouseID = dice.pick(
      idsOf(sheets, &HaoganRow::ID, [&](const HaoganRow& row) { return row.pinzhi == candidate->pinzhi; }));
  candidate->tianfus =
      dice.some(idsOf(sheets, &TianfuRow::ID, [](const TianfuRow&) { return true; }), candidate->pinzhi);
  return candidate;
}

std::shared_ptr<HeroInfo> makeChild(const Account& account, const Config& sheets, Dice& dice,
                                    const SpouseInfo* spouse) {
  const auto child = makePerson<HeroInfo>(dice.pick({kMale, kFemale}), account, sheets, dice);
  child->heroArm = spouse ? spouse->armID : anyProfession(account, dice);
  // The profession must be known by now, since its stars choose the row of chances.
  child->pinzhi = rollQuality(account, sheets, dice, child->heroArm);
  child->xingzuoXues = {dice.roll(1, 12), dice.roll(101, 104)};
  // Quality 3 rolls 3 to 21 for each point, before the legends add their share.
  for (int i = 0; i < kGrowthPoints; ++i)
    child->liveupPoints.push_back(dice.roll(child->pinzhi, 7 * child->pinzhi) +
                                  aptitudeFromLegends(account, i));
  teachProfessionSkills(*child, account, sheets);
  inheritTalents(*child, *account.hero(), spouse, dice);
  inheritGains(*child, *account.hero());
  inheritCards(*child, *account.hero(), sheets, dice);

  // Comes last because the child starts with full hit points and shield: gains added after this
  // would not raise `curHP`.
  const HeroStats stats = statsOf(*child, account, sheets);
  child->curHP = stats.maxHp;
  child->huDun = stats.maxShield;
  return child;
}

}  // namespace practice
