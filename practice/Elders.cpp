/*
 * Reckons what heroes are worth in the hall: offerFor() makes a hall hero out of a hero, and
 * guardianBonus() turns one that guards a slot into a bonus. A hall hero keeps its own numbers in
 * attr8 and those of its equipment in addAttr8, while zhanli holds the power of both.
 * reckonPiece() therefore has to change addAttr8 and zhanli together.
 */
#include "practice/Elders.h"

#include <algorithm>
#include <cmath>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Data/Lists.h"
#include "app/Data/Quantities.h"
#include "practice/HeroStats.h"

namespace practice {

namespace {

using enum eEffect_Attribute;

constexpr int kCardGrades = 3;
constexpr int kAptitudeSlots = 6;
constexpr double kPointsPerIdlePercent = 3;

/// The entries of equipment that count in the hall. Those in percent don't.
constexpr struct {
  eEffect_Attribute attribute;
  int Attr8::* number;
} kEntries[] = {
    {EFFECT_ATTRIBUTE_HP, &Attr8::maxHP},
    {EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, &Attr8::attack},
    {EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, &Attr8::moli},
    {EFFECT_ATTRIBUTE_REFUN_ATTACK, &Attr8::refun},
    {EFFECT_ATTRIBUTE_MAX_HUJIA, &Attr8::maxHudun},
    {EFFECT_ATTRIBUTE_HUJIA_ZENGFU, &Attr8::huidun},
    {EFFECT_ATTRIBUTE_DODGE, &Attr8::shanbi},
    {EFFECT_ATTRIBUTE_CRIT, &Attr8::baoji},
};

// An entry without a row, or with an attribute that kEntries doesn't list, changes nothing.
void reckonEntry(HallHero& hero, const EquipEntry& entry, int sign, const Config& sheets) {
  const auto row = sheets.find<MagicAttrRow>(entry.entryID);
  for (const auto& [attribute, number] : kEntries)
    if (row && row->isPer == 0 && row->effectAttri == int(attribute))
      hero.addAttr8.*number += sign * entry.attriVal;
}

}  // namespace

// For example, 100 maxHP, 10 attack and 4 baoji give 400 + 150 + 20 = 570.
int powerOf(const Attr8& numbers) {
  return 4 * (numbers.maxHP + numbers.maxHudun) +
         15 * (numbers.attack + numbers.moli + numbers.refun + numbers.huidun) +
         5 * (numbers.shanbi + numbers.baoji);
}

HallOffer offerFor(const HeroInfo& hero, const Account& account, const Config& sheets) {
  HallOffer offer;
  // A card adds one percent for each of its stars. The skill of the profession is no card.
  for (const auto& card : hero.zhuanJingInfo) {
    if (card->skillPos == kProfessionSlot) continue;
    // Level 0 counts as one star and level 5 as three, so the grade stays within 1 to 3.
    const int grade = std::clamp(card->skillLev, 1, kCardGrades);
    ++offer.skillToNum[grade];
    offer.zhanliAdder += grade;
  }
  // The hall counts equipment apart, so that it can be taken off again.
  HeroInfo bare = hero;
  // Only the copy loses its equipment; the original's pieces are still needed below.
  bare.equips.clear();
  const HeroStats stats = statsOf(bare, account, sheets);
  const Attr8 numbers{stats.maxHp,     stats.attack, stats.magic, stats.counter,
                      stats.maxShield, stats.regain, stats.dodge, stats.crit};
  offer.newVahalla =
      std::make_shared<HallHero>(HallHero{.onlyID = hero.onlyID,
                                          .heroID = hero.heroID,
                                          .heroName = hero.heroName,
                                          .heroArm = hero.heroArm,
                                          .pinzhi = hero.pinzhi,
                                          .avatars = hero.avatars,
                                          .equips = hero.equips,
                                          .attr8 = numbers,
                                          .zhanli = powerOf(numbers) * (100 + offer.zhanliAdder) / 100,
                                          .curLevel = hero.curLevel + 1});
  // Comes after the percentage for cards, which thus raises only the hero's own power: 570 with 6
  // percent becomes 604, and the pieces add to that.
  for (const auto& piece : hero.equips) reckonPiece(*offer.newVahalla, *piece, 1, sheets);
  return offer;
}

std::shared_ptr<HallHero> findHallHero(const Account& account, uint32_t onlyID) {
  return findBy(account.hall.valhallaHeroInfo, &HallHero::onlyID, onlyID);
}

// The slot must be one that has a guarded quantity. Equipment counts as much as the hero's own
// number.
int worthAsGuardian(const HallHero& hero, int slot) {
  const auto number = guardedQuantity(slot)->hallNumber;
  return hero.attr8.*number + hero.addAttr8.*number;
}

// Gives 0 if the slot's guardian is not in the hall or its level has no row.
int guardianBonus(const Account& account, int slot, const Config& sheets) {
  const FamilyGuard guard = account.guardians.familyGuards.get(slot);
  const auto guardian = findHallHero(account, guard.vahallaID);
  const auto level = sheets.find<ShouhuRow>(guard.lev);
  if (!guardian || !level) return 0;
  const int worth = worthAsGuardian(*guardian, slot);
  const double percent = level->turnVals.nth(slot);
  // With a worth of 250 and a table value of 10, slots up to 6 give 10 percent, 25, rounded down;
  // later slots give 250 / 3 + 10, rounded up to 94.
  return int(slot <= kAptitudeSlots ? worth * percent / 100
                                    : std::ceil(worth / kPointsPerIdlePercent + percent));
}

// A sign of 1 puts the piece on and -1 takes it off. The share is reckoned from the piece as it is
// now, so take it off before its entries or level change, or a remainder stays behind.
void reckonPiece(HallHero& hero, const WornEquip& piece, int sign, const Config& sheets) {
  for (const EquipEntry& entry : piece.equipBaseEntrys) reckonEntry(hero, entry, sign, sheets);
  for (const EquipEntry& entry : piece.equipPinzhiEntrys) reckonEntry(hero, entry, sign, sheets);
  hero.zhanli += sign * getEquipZhanli(sheets, piece.equipID, piece.level);
}

// Sends the line-ups as they stand, so call it after changing them.
void tellLineups(Player& player) {
  const HallRecord& hall = player.account->hall;
  player.tell(LineupsChanged{hall.vahallaInfo, hall.valhallaGroup, hall.valhallaOwnGroup});
}

}  // namespace practice
