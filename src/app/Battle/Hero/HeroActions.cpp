/*
 * Plays the hero's part in an exchange of blows. For his own skill it picks an animation by weapon
 * and then settles the buffs that follow. For a blow, a self-destruct or a trap it takes the
 * values held for that moment, lets him flinch and ends with the death check of HeroDeath.
 */
#include "app/Battle/Hero/HeroActions.h"

#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Media/SoundHelper.h"
#include "platform/base/Random.h"

namespace app {

using enum eBuff_How_Add;
using enum eHP_When_Update;
using enum Passive_Skill_Type;

namespace {

constexpr std::string_view kPlainAttack = "gongji_jian_01";
constexpr double kHpAfterShield = 0.3;  ///< between the two numbers of one blow
constexpr int kShieldHint = 5;          ///< the page of the help book on shields
constexpr double kShieldHintDelay = 0.8;

/// One of the animations that the skill has for the hero's kind of weapon.
std::string chooseAction(const HeroData& hero, int skillID) {
  // A skill without a row, or without animations for this kind of weapon, falls back to the plain
  // attack, so there is always something to play.
  const auto row = config.find<SkillActionRow>(skillID);
  if (!row) return std::string(kPlainAttack);
  const EquipKind worn = hero.getCurWuQiLeiXing();
  // The table is looked up by weapon kind, and nth counts from 1: with three animations the draw
  // gives 1, 2 or 3.
  const Pieces& actions = row->acTable.nth(int(worn == EquipKind::None ? hero.getMorenWuQiLeiXing() : worn));
  return actions.empty() ? std::string(kPlainAttack) : actions.nth(random(1, actions.size()));
}

}  // namespace

HeroActions::HeroActions(RunParts& run) : RunPart(run, "heroActions") {}

// Not a coroutine itself: the sound and the shield happen during the call, and the caller gets the
// actor's own task to wait for. An unknown skill still plays an action, but without sound or
// effect.
Task HeroActions::heroBattle(int skillID) {
  const auto skill = config.find<SkillRow>(skillID);
  if (skill && int(skill->sound) != 0) soundhelper.simplePlayEffect(skill->sound);
  // Its shield comes before its action.
  if (skillID == SkillId::WaterMirror) run_.heroVitals->updateHudunByWhen(HP_Update_Use_Skill);
  return run_.heroActor->heroBattle(chooseAction(run_.ui->CurHero(), skillID),
                                    skill ? skill->effectid1T : EffectRef(), skillID);
}

// Additions come before removals, so a buff that is both given and ended by this exchange does not
// stay behind. The tasks of CheckBuffByType are not awaited, so their pause holds up nothing here.
void HeroActions::heroSkillBuff() {
  HeroEffects& effects = *run_.heroEffects;
  effects.CheckBuffByType(Hero_Active_Skill_Added);
  effects.CheckBuffByType(ATT_UNDERTACK_Add);
  effects.checkRemoveBuff(eBuff_How_End::ATT_UNDERTACK_END);
  effects.CheckSkillByType(Skill_Condition_ByAtt_Type);
  effects.CheckSkillByType(Skill_Condition_BySkillAtt_Type);
  effects.CheckSkillByType(Skill_Condition_UsePoint_Num_Type);
}

Task HeroActions::heroHurtShow(SpellInfo blow, std::function<void()> done) {
  // If blow 2 arrives while he still flinches from blow 1, blows_ is 2 when blow 1 resumes, so
  // blow 1 skips the follow-up and leaves it to blow 2. The callback and the death check still run
  // for both.
  const int number = ++blows_;
  showBlow(blow);
  const auto skill = config.find<SkillRow>(blow.spellerSkillID);
  co_await run_.heroActor->heroBattle(ArmatureType::injury, skill ? skill->effectid2T : EffectRef());
  if (number == blows_) followUpBlow();
  if (done) done();
  run_.heroDeath->createFuhuoDlg();
}

// Bypasses showBlow and blows_: a self-destruct has no miss, dodge or crit marks, and no buffs
// follow it up.
Task HeroActions::ZibaoProcess(int armorHurt, int hpHurtVal) {
  takeDamage(armorHurt, hpHurtVal);
  co_await run_.heroActor->playTheAction(ArmatureType::injury);
  run_.heroDeath->createFuhuoDlg();
}

Task HeroActions::hurtByTrap() {
  // Taken before the flinch, because the death check at the end goes by his current hit points.
  run_.heroVitals->updateCurHPByWhen(HP_Update_Answer_Question);
  co_await run_.heroActor->heroBattle(ArmatureType::injury);
  run_.heroDeath->createFuhuoDlg();
}

// A miss, a dodge or an immunity returns before takeDamage, so no damage number appears and no
// held value is taken. A crit only adds its mark and goes on to the damage.
void HeroActions::showBlow(const SpellInfo& blow) {
  HeroPopups& popups = *run_.heroPopups;
  if (blow.isHit != 1) return popups.showHitMark(HitMark::Miss);
  if (blow.isShan == BlowLuck::ByChance || blow.isShan == BlowLuck::ByGauge) {
    popups.showHitMark(HitMark::Dodge);
    if (blow.isShan == BlowLuck::ByGauge) run_.gauges->PlayGongjiTexiao(GaugeKind::Dodge);
    return;
  }
  if (blow.isCrit == BlowLuck::ByChance) {
    const bool resisted = blow.isDikang != 0;
    popups.showHitMark(resisted ? HitMark::CritResisted : HitMark::Crit);
    if (!resisted) run_.heroEffects->CheckSkillByType(Skill_Condition_Attack_LianBaoYa_Type);
  }
  if (blow.skillAddBuffID == BuffId::Immune) return popups.showImmunity();

  takeDamage(blow.armorHurt, blow.hurtVal);
  if (blow.armorHurt < 0) ShakeHelpIcon(*this, kShieldHint, kShieldHintDelay);
}

/// The numbers are those of the blow; the bars move to the values that the server holds.
void HeroActions::takeDamage(int armorHurt, int hurtVal) {
  // Losses are negative. With armorHurt -20 and hurtVal -5, the -20 appears at once and the -5
  // follows 0.3 seconds later, while both bars are updated without delay. The number is captured
  // by value because the delayed call outlives this function.
  const auto showHurt = [this, hurtVal] { run_.floaters->hpNumShow(hurtVal, HP_Update_Skill_End); };
  if (armorHurt < 0) {
    run_.floaters->armorNumShow(armorHurt);
    run_.heroVitals->updateHudunByWhen(HP_Update_Skill_End);
    after(kHpAfterShield, showHurt);
  } else {
    showHurt();
  }
  if (hurtVal != 0) run_.heroVitals->updateCurHPByWhen(HP_Update_Skill_End);
}

// CheckBuffByType takes everything held for its moment, so the last of several overlapping blows
// also brings the buffs of the earlier ones.
void HeroActions::followUpBlow() {
  HeroEffects& effects = *run_.heroEffects;
  effects.CheckBuffByType(ATT_UNDERTACK_Add);
  effects.checkRemoveBuff(eBuff_How_End::ATT_UNDERTACK_END);
  effects.CheckBuffByType(Monster_By_Hurt_Added);
  effects.CheckXueMaiByType(Skill_Condition_Under_Attack_Type);
  effects.CheckSkillByType(Skill_Condition_Under_Attack_Type);
}

}  // namespace app
