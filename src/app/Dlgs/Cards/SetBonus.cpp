/*
 * Works out which set bonuses a group of cards earns and words them. `countSets` tallies the cards
 * by set, `tierOfCount` turns a tally into a tier, and `setBonuses` looks up the value of that
 * tier. `tierOfHero` goes the other way, from a buff of the current hero back to a tier.
 */
#include "app/Dlgs/Cards/SetBonus.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Data/HeroDataMgr.h"

namespace app {

// Counts the thresholds that are met: 7 cards against 3, 6 and 8 meet two, which is tier 2.
int tierOfCount(int cards, const TierCounts& tiers) {
  return int(std::ranges::count_if(tiers, [cards](int needed) { return cards >= needed; }));
}

std::map<int, int> countSets(std::span<const int> skillIDs) {
  std::map<int, int> counts;
  for (const int id : skillIDs) {
    const auto skill = config.find<SkillRow>(id);
    if (!skill) continue;
    // One card can count towards two sets, its kind and its damage type. A value of 0 or less
    // counts towards none.
    if (skill->jinengleixing > 0) ++counts[setOfKind(skill->jinengleixing)];
    if (skill->shanghaileixing > 0) ++counts[setOfDamage(skill->shanghaileixing)];
  }
  return counts;
}

std::vector<tagBuff> setBonuses(std::span<const int> skillIDs, const TierCounts& tiers) {
  std::vector<tagBuff> bonuses;
  // The map is sorted by set number, which puts kinds below 10 ahead of the damage types.
  for (const auto [set, cards] : countSets(skillIDs)) {
    const auto row = config.find<SkillJCRow>(set);
    const int tier = tierOfCount(cards, tiers);
    if (row && tier > 0)
      bonuses.push_back(
          {.buffId = row->buffid, .buffCd = cards, .effectVal = int(row->xiaoguo.nth(tier).valueOr(0))});
  }
  return bonuses;
}

/// The server may report the tier itself or the value that the tier gives.
int tierOfHero(int set) {
  const auto row = config.find<SkillJCRow>(set);
  const tagBuff* buff = row ? herodatamgr.getBuffById(row->buffid) : nullptr;
  if (!buff) return 0;
  // A value from 1 to 3 is taken as the tier before the row is searched; a value such as 20 is
  // looked up among the tier values.
  if (buff->effectVal >= 1 && buff->effectVal <= kSetTiers) return buff->effectVal;
  for (int tier = 1; tier <= kSetTiers; ++tier)
    if (row->xiaoguo.nth(tier) == buff->effectVal) return tier;
  return 0;
}

std::string GetShuoMing(int set, int tier, SetWording wording) {
  const auto row = config.find<SkillJCRow>(set);
  if (!row) return {};
  // Set numbers from 10 up stand for damage types: set 13 is damage type 3.
  const bool ofDamage = set >= setOfDamage(0);
  const std::string_view name = ofDamage ? eStrong_Week_Name(set - setOfDamage(0)) : eShuxing_Week_Name(set);
  const bool inRun = wording == SetWording::InRun;
  // `at` throws for a tier outside 1 to 3, so a caller must not pass the 0 that means no tier.
  const std::string head =
      concat((inRun ? kRunTiers : kBeforeRunTiers).at(tier - 1), " 张", name, "：", row->explainT.nth(1));
  const std::string value = row->xiaoguo.nth(tier).text();
  const std::string second = concat(row->explainT.nth(2));
  // Only a text of three pieces has a place for the condition.
  if (!inRun && ofDamage && row->explainT.size() >= 3)
    return concat(head, row->tiaojian.nth(tier).text(), second, value, row->explainT.nth(3));
  // Damage sets get the percent sign here in both wordings. Kind sets get it only before a run,
  // and not if the next piece already begins with one.
  const bool addsPercent = ofDamage || (!inRun && !second.starts_with('%'));
  return concat(head, value, addsPercent ? "%" : "", second);
}

}  // namespace app
