/*
 * Keeps the lists of buffs on the hero and on monsters. `makeBuff` works out a buff, `put` and
 * `drop` change a list, and the buff and unbuff functions add the report of the change. Ageing
 * goes through the same functions, so a shorter duration reaches the list as a replacement of the
 * old buff.
 */
#include "practice/run/rules/Buffs.h"

#include "app/Common/Config/SkillTables.h"

namespace practice::run {

namespace {

constexpr int kMostRunes = 5;
constexpr int kSetBonus = 46;  ///< column `type`; the deck gives such a buff, and nothing else ends it

struct BuffRule {
  int id;
  int rounds;
  int amount;
  int percentOfPower = 0;  ///< added to the amount
};

/// A buff that is not listed lasts three rounds with the amount 10.
constexpr BuffRule kRules[] = {
    {BuffId::Embers, 2, 1, 20},      {BuffId::Burning, 2, 1, 25}, {BuffId::Poisoned, 3, 1, 20},
    {BuffId::Bleeding, 2, 1, 20},    {BuffId::Frozen, 3, 2, 30},  {BuffId::Regenerating, 3, 2, 20},
    {BuffId::Hardened, 3, 1, 30},    {BuffId::Weakness, 3, 20},   {BuffId::Stunned, 2, 1},
    {BuffId::Petrified, 2, 1},       {BuffId::Stealth, 2, 1},     {BuffId::Thorns, 3, 30},
    {BuffId::Immune, 0, 1},          {BuffId::Haste, 0, 1},       {BuffId::Plating, 0, 1},
    {BuffId::Strength, 0, 1},        {BuffId::IronWall, 0, 1},    {BuffId::Enraged, 0, 30},
    {BuffId::StolenGold, 0, 5, 300},
};

bool drop(Buffs& buffs, int buffID) {
  return std::erase_if(buffs, [=](const tagBuff& buff) { return buff.buffId == buffID; }) > 0;
}

// `buffs` has to be a copy: `renew` and `end` change the original list, which could invalidate a
// loop over it. A buff with 3 rounds is renewed with 2 and with 1, then ended at 0.
template <class Renew, class End>
void age(Buffs buffs, Renew renew, End end) {
  for (tagBuff& buff : buffs) {
    if (buff.buffCd <= 0) continue;
    if (--buff.buffCd > 0) {
      renew(buff);
    } else {
      end(buff.buffId);
    }
  }
}

}  // namespace

// Burning with a power of 200 gets 1 + 200 * 25 / 100 = 51 for two rounds. Weakness takes no share
// of the power and stays at 20.
tagBuff makeBuff(int buffID, int power) {
  const auto* rule = std::ranges::find(kRules, buffID, &BuffRule::id);
  if (rule == std::end(kRules)) return {buffID, 3, 10};
  return {buffID, rule->rounds, rule->amount + power * rule->percentOfPower / 100};
}

bool hasBuff(const Buffs& buffs, int buffID) {
  return amountOf(buffs, buffID) > 0;
}

int amountOf(const Buffs& buffs, int buffID) {
  const auto buff = std::ranges::find(buffs, buffID, &tagBuff::buffId);
  // The floor of 1 keeps a held buff with amount 0 apart from a missing one; `hasBuff` relies on
  // it.
  return buff == buffs.end() ? 0 : std::max(1, buff->effectVal);
}

void put(Buffs& buffs, const tagBuff& buff) {
  const auto held = std::ranges::find(buffs, buff.buffId, &tagBuff::buffId);
  if (held == buffs.end()) return buffs.push_back(buff);
  *held = buff;
}

std::vector<int> buffsThat(bool harm, const Buffs& buffs, const Config& sheets) {
  std::vector<int> ids;
  for (const tagBuff& buff : buffs) {
    // A buff without a row in the sheet counts as neither harmful nor helpful.
    const auto row = sheets.find<SkBuffRow>(buff.buffId);
    if (row && row->type != kSetBonus && (row->buffordebuff == 0) == harm) ids.push_back(buff.buffId);
  }
  return ids;
}

Buffs& heroBuffs(Play& play) {
  return play.account.heroes.heroBuffs;
}

void buffHero(Play& play, tagBuff buff, BuffMoment moment) {
  const bool isRune = buff.buffId == BuffId::Strength || buff.buffId == BuffId::IronWall;
  // Runes pile up: the amount passed in is replaced by the held amount plus 1, so 0 becomes 1 and
  // 5 stays 5. The round update is left out, or ageing would add a rune.
  if (isRune && moment != BuffMoment::Round_Update_Added)
    buff.effectVal = std::min(kMostRunes, amountOf(heroBuffs(play), buff.buffId) + 1);
  put(heroBuffs(play), buff);
  play.report.hero.buff(buff, moment);
}

// No push changes a buff on arrival, but setting the hit points does so for those that wait for it.
void buffHeroNow(Play& play, const tagBuff& buff) {
  buffHero(play, buff, BuffMoment::Hero_HP_Change_Added);
  play.report.hero.hp(HpMoment::HP_Direct_Update);
}

void unbuffHero(Play& play, int buffID, EndMoment moment) {
  if (drop(heroBuffs(play), buffID)) play.report.hero.buffEnded(buffID, moment);
}

// The hit points are sent even if the buff was not held.
void unbuffHeroNow(Play& play, int buffID) {
  unbuffHero(play, buffID, EndMoment::HERO_HP_CHANGE_TO_END);
  play.report.hero.hp(HpMoment::HP_Direct_Update);
}

void buffMonster(Play& play, Monster& monster, const tagBuff& buff, BuffMoment moment, int caster) {
  // A new monster takes no buffs. `unbuffMonster` has the same check, so ageing leaves such a
  // monster's list untouched.
  if (monster.isNew()) return;
  put(monster.buffs, buff);
  play.report.monsters.buff(monster, buff, moment, caster);
}

void unbuffMonster(Play& play, Monster& monster, int buffID, EndMoment moment) {
  if (!monster.isNew() && drop(monster.buffs, buffID))
    play.report.monsters.buffEnded(monster, buffID, moment);
}

void ageHeroBuffs(Play& play) {
  age(
      heroBuffs(play), [&](const tagBuff& buff) { buffHero(play, buff, BuffMoment::Round_Update_Added); },
      [&](int id) { unbuffHero(play, id, EndMoment::CD_TIME_OUT_END); });
}

void ageMonsterBuffs(Play& play, Monster& monster) {
  age(
      monster.buffs,
      [&](const tagBuff& buff) {
        buffMonster(play, monster, buff, BuffMoment::Round_Update_Added, monster.grid);
      },
      [&](int id) { unbuffMonster(play, monster, id, EndMoment::CD_TIME_OUT_END); });
}

}  // namespace practice::run
