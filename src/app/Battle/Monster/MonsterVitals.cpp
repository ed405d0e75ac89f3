/*
 * Keeps the hit points and armour in a monster's record in step with what the screen shows. Pushed
 * hit points wait in monsterHpCache_ until their moment is asked for, and are then turned into a
 * change against the record; a strike of the hero brings its own amounts. Both ways lead to
 * hpNumShowM(), which writes the record and the head and then fires either the moments of a hurt
 * or, once, those of a death.
 */
#include "app/Battle/Monster/MonsterVitals.h"

#include <algorithm>
#include <climits>

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"

namespace app {

namespace {

using enum eHP_When_Update;

// The attack types that pick the digits of a loss.
constexpr int kPlainLoss = 0;
// The popups draw type 0 and type 8 with different digits, since they split the types at 4.
constexpr int kBurstLoss = 8;

constexpr double kBurstDelay = 0.2;  ///< until its number and name show

/// The buff whose picture names the burst of a moment.
constexpr struct {
  eHP_When_Update when;
  int buffId;
} kBursts[] = {
    {Hp_Update_Buff_RanShao, BuffId::Burning},
    {Hp_Update_Buff_BingBao, BuffId::Frozen},
    {Hp_Update_Buff_DuBao, BuffId::Poisoned},
    {Hp_Update_Buff_LiuXue, BuffId::Bleeding},
};

// Returns 0 for a moment that is not in the table or a buff without a row.
int burstImage(eHP_When_Update when) {
  for (const auto& burst : kBursts) {
    if (burst.when != when) continue;
    if (const auto row = config.find<SkBuffRow>(burst.buffId)) return row->effect2;
  }
  return 0;
}

// The sum is made in 64 bits so that it cannot overflow, then held between 0 and INT_MAX: 5 with a
// change of -8 gives 0.
void changeBy(int& value, int change) {
  value = int(std::clamp<int64_t>(int64_t(value) + change, 0, INT_MAX));
}

}  // namespace

MonsterVitals::MonsterVitals(Monster& monster) : monster_(monster) {}

// Direct updates are not held here; every other push waits for a call with its moment.
void MonsterVitals::UpdateMonHp(const MonsterHpChanged& push) {
  if (push.updateWhen != HP_Direct_Update) monsterHpCache_.add(push);
}

// A value can be taken once. One below 0 comes out as 0, and an empty result means that nothing
// was held for the moment.
std::optional<int> MonsterVitals::GetServerCurMonHp(eHP_When_Update when) {
  const auto push = monsterHpCache_.take(&MonsterHpChanged::updateWhen, when);
  return push ? std::optional(std::max(push->curHP, 0)) : std::nullopt;
}

// The push holds the new total, not a difference: 28 against a record of 40 gives a change of -12.
// A gain shows its number without the hurt animation.
void MonsterVitals::checkHpByWhenType(eHP_When_Update when) {
  const auto hp = GetServerCurMonHp(when);
  if (!hp) return;
  const int change = *hp - monster_.getMonsterInfo().curHP;
  hpNumShowM(change);
  monster_.popups().hpNumShowImg(change, kPlainLoss);
  if (change < 0) monster_.combat().playActionHurt();
}

// The record changes at once, so that the caller can test for death straight away; the number and
// the name of the burst follow 0.2 seconds later.
void MonsterVitals::checkDirectHp(eHP_When_Update when) {
  const auto hp = GetServerCurMonHp(when);
  const int change = hp ? *hp - monster_.getMonsterInfo().curHP : 0;
  if (change == 0) return;
  hpNumShowM(change);
  after(kBurstDelay, [this, change, when] {
    monster_.popups().hpNumShowImg(change, kBurstLoss);
    monster_.popups().showBuffNameMove(burstImage(when));
  });
}

// Each burst is measured against the record that the one before has already changed: from 50, held
// values of 45 and then 42 show as -5 and -3.
void MonsterVitals::checkHpByBuffRoundStart() {
  for (const auto when : {Hp_Update_Buff_DuBao, Hp_Update_Buff_LiuXue, Hp_Update_Buff_RanShao})
    checkDirectHp(when);
}

void MonsterVitals::ckeckDirectSkillHp(const SpellInfo& strike) {
  // The strike's own amounts count; a pushed value is only used up.
  GetServerCurMonHp(HP_Update_Skill_End);
  // The marks come before the amounts are applied, so the hero's skills for a critical hit run
  // ahead of any death moments of the same strike.
  monster_.popups().monsterShowHurtImg(strike);
  if (strike.armorHurt < 0) {
    changeBy(monster_.getMonsterInfo().curArmor, strike.armorHurt);
    monster_.head().upDateHunDunTxt();
  }
  if (strike.hurtVal != 0) hpNumShowM(strike.hurtVal);
}

// The record is written first because the head and the checks that follow go by it. A monster that
// is still alive fires the hurt checks whatever the sign of the change.
void MonsterVitals::hpNumShowM(int change) {
  changeBy(monster_.getMonsterInfo().curHP, change);
  monster_.head().initHpTxt();
  if (!monster_.IsAlive()) return fireDeathMoments();
  const RunParts& run = monster_.runParts();
  run.team->checkAllMonsterBuff(eBuff_How_Add::Monster_By_Hurt_Added);
  run.heroEffects->CheckBuffByType(eBuff_How_Add::Monster_By_Hurt_Added);
}

void MonsterVitals::cleanHudun_before() {
  monster_.getMonsterInfo().curArmor = 0;
  monster_.head().initHudunTxt();
}

void MonsterVitals::fireDeathMoments() {
  // Later changes to a dead monster come through here again; the flag lets the moments fire once
  // and is not set back for the life of this object.
  if (std::exchange(deathMomentsFired_, true)) return;
  const RunParts& run = monster_.runParts();
  // The hero's held hit points are applied first, then buffs gained by the death are added, then
  // buffs that end with it are removed, and the hero's own passives come last.
  run.heroVitals->updateCurHPByWhen(HP_Update_Monster_Deaded);
  run.team->checkAllMonsterBuff(eBuff_How_Add::Monster_Deaded_Added_Buff);
  run.heroEffects->CheckBuffByType(eBuff_How_Add::Monster_Deaded_Added_Buff);
  run.heroEffects->checkRemoveBuff(eBuff_How_End::SPELLER_DEADED_END);
  run.team->CheckRemoveBuffByType(eBuff_How_End::REDUCTION_END);
  run.heroEffects->CheckXueMaiByType(Passive_Skill_Type::Skill_Condition_Monster_Die_Type);
  run.heroEffects->CheckSkillByType(Passive_Skill_Type::Skill_Condition_Monster_Die_Type);
}

}  // namespace app
