/*
 * Keeps the hero's hit points and shield in step with the replay. A pushed value is used on
 * arrival, dropped, or queued by its moment until another part asks for that moment or a round's
 * damage over time is due. Applied values end in updateCurHP and updateHudun, which write the
 * record and then set off passive skills and buffs. These two can call each other through values
 * held for HP_Update_HP_Buzu; that ends because each such call takes a push out of a queue.
 */
#include "app/Battle/Hero/HeroVitals.h"

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/HeroData.h"

namespace app {

using enum eHP_When_Update;

namespace {

/// A buff that hurts every round.
struct DamageOverTime {
  eHP_When_Update when;
  int buffID;
  // Upper limit for one round; further held values of that moment stay queued.
  int maxTicks;
  double interval;  ///< before each tick shows; its values count at once
};

/// In the order in which a round takes them.
constexpr DamageOverTime kDamageOverTime[] = {
    {Hp_Update_Buff_LiuXue, BuffId::Bleeding, 1, 0},
    {Hp_Update_Buff_BingBao, BuffId::Frozen, 1, 0},
    {Hp_Update_Buff_DuBao, BuffId::Poisoned, 5, 0.1},
    {Hp_Update_Buff_RanShao, BuffId::Burning, 5, 0.1},
};

constexpr double kHpAfterShield = 0.2;  ///< between the two numbers of one tick

}  // namespace

/// What one tick of such a buff has changed.
struct HeroVitals::Tick {
  eHP_When_Update when;
  int shield = 0;
  int hp = 0;
};

HeroVitals::HeroVitals(RunParts& run) : RunPart(run, "heroVitals") {
  listen<HeroHpHeld>([this](const HeroHpHeld& push) { onCmdUpCurHP(push); });
  listen<HeroShieldHeld>([this](const HeroShieldHeld& push) { onCmdUpCurHudun(push); });
  // What is held for an old record must not overwrite a fresh one.
  listenToAny<HeroList>([this] {
    heroHpCache_.clear();
    heroHudunCache_.clear();
  });
}

const HeroInfo& HeroVitals::hero() const {
  return *run_.ui->CurHero().base;
}

void HeroVitals::onCmdUpCurHP(const HeroHpHeld& push) {
  switch (push.updateWhen) {
    case HP_Direct_Update:
      return updateCurHP(push.curHP);
    // Only the difference floats up: a push of 80 against a record of 100 shows -20.
    case HP_Update_Dig_Grid:
    case HP_Update_Item_Use_End:
    case HP_Update_Shiqi_Buzu:
      // For these the record changes by a push of its own, `HeroHpSet`.
      return run_.floaters->hpNumShow(push.curHP - hero().curHP, push.updateWhen);
    default:
      heroHpCache_.add(push);
  }
}

void HeroVitals::onCmdUpCurHudun(const HeroShieldHeld& push) {
  // Click_Added_Huduan is neither applied nor queued.
  if (push.updateWhen == HP_Direct_Update)
    updateHudun(push.curHudun);
  else if (push.updateWhen != Click_Added_Huduan)
    heroHudunCache_.add(push);
}

bool HeroVitals::updateCurHPByWhen(eHP_When_Update when) {
  const auto push = heroHpCache_.take(&HeroHpHeld::updateWhen, when);
  if (!push) return false;
  // The difference must be taken before the record changes: 70 held against 100 gives -30, while
  // afterwards it would be 0.
  if (when != HP_Update_Skill_End) run_.floaters->hpNumShow(push->curHP - hero().curHP, when);
  updateCurHP(push->curHP);
  return true;
}

bool HeroVitals::updateHudunByWhen(eHP_When_Update when) {
  const auto push = heroHudunCache_.take(&HeroShieldHeld::updateWhen, when);
  if (!push) return false;
  if (when != HP_Update_Skill_End) run_.floaters->armorNumShow(push->curHudun - hero().huDun);
  updateHudun(push->curHudun);
  return true;
}

void HeroVitals::updateCurHP(int newHP) {
  if (newHP > hero().curHP)
    run_.heroPopups->showHealing();
  else if (newHP < hero().curHP)
    updateHudunByWhen(HP_Update_HP_Buzu);
  run_.ui->CurHero().setCurHP(newHP);
  run_.heroEffects->CheckSkillByType(Passive_Skill_Type::Skill_Condition_DecHp_Hero_Type);
  // At zero the passives of lost hit points have still run, but no buffs change and the room is
  // not told.
  if (hero().curHP <= 0) return;

  run_.status->checkWarnIng();
  run_.heroEffects->CheckBuffByType(eBuff_How_Add::Hero_HP_Change_Added);
  run_.heroEffects->checkRemoveBuff(eBuff_How_End::HERO_HP_CHANGE_TO_END);
  if (run_.room) run_.room->heroHpChanged();
}

void HeroVitals::updateHudun(int newHudun) {
  run_.ui->CurHero().setHuDun(newHudun);
  if (newHudun == 0) {
    // An empty shield releases the hit points that were held for this case.
    updateCurHPByWhen(HP_Update_HP_Buzu);
    run_.heroEffects->CheckSkillByType(Passive_Skill_Type::Skill_Condition_HuDun_Zero_Type);
  }
}

void HeroVitals::takeDamageOverTime() {
  for (const DamageOverTime& kind : kDamageOverTime) {
    // Values are applied within the loop, while showTick is not awaited. Three held values of
    // poison count at once but show after 0.1, 0.2 and 0.3 s; the fourth pass finds none and ends
    // this kind.
    for (int count = 1; count <= kind.maxTicks; ++count) {
      const auto tick = applyTick(kind.when);
      if (!tick) break;
      showTick(*tick, kind.buffID, count * kind.interval);
    }
  }
}

std::optional<HeroVitals::Tick> HeroVitals::applyTick(eHP_When_Update when) {
  Tick tick{when};
  const auto shield = heroHudunCache_.take(&HeroShieldHeld::updateWhen, when);
  if (shield) {
    tick.shield = shield->curHudun - hero().huDun;
    updateHudun(shield->curHudun);
  }
  const auto hp = heroHpCache_.take(&HeroHpHeld::updateWhen, when);
  if (hp) {
    // Read after the shield update, because an empty shield may already have changed the hit
    // points. With 100 at first, 90 after the shield and 80 held, this part of the tick is -10.
    tick.hp = hp->curHP - hero().curHP;
    updateCurHP(hp->curHP);
  }
  return shield || hp ? std::optional(tick) : std::nullopt;
}

// Takes the tick by value, since it may go on after the loop that made it has ended.
Task HeroVitals::showTick(Tick tick, int buffID, double delay) {
  if (delay > 0) co_await seconds(delay);
  run_.heroPopups->showBuffExeEffect(buffID);
  if (tick.shield != 0) {
    run_.floaters->armorNumShow(tick.shield);
    co_await seconds(kHpAfterShield);
  }
  run_.floaters->hpNumShow(tick.hp, tick.when);
}

}  // namespace app
