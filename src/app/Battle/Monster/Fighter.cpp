/*
 * Plays one monster's side of a fight: taking the hero's blow, striking him, and dying. Blows go
 * through monsterHurtShow, which applies the values held for them, and only then is it decided
 * whether the monster flinches or dies. Ordinary death and self-destruction share the flag dying_
 * and the task death_, so the first caller starts the death and later ones wait for the same one.
 * Both end in setFinishDead, which takes the monster out of the team before it completes death_
 * and removes the node.
 */
#include "app/Battle/Monster/Fighter.h"

#include "app/Battle/Hero/HeroActions.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/BoardEdits.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Battle/Monster/Passives.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SkillIds.h"

namespace app {

namespace {

using enum Passive_Skill_Type;

constexpr int kCounterNameImage = 4769;

}  // namespace

Fighter::Fighter(Monster& monster) : monster_(monster), run_(monster.runParts()) {}

Task Fighter::fighter(Exchange blow) {
  monster_.popups().addHitAoePos();
  monsterHurtShow(blow.attck);
  co_await monster_.model().playAction(ArmatureType::injury);

  // Asked only after the injury animation, so a further blow that landed meanwhile is taken into
  // account.
  const bool dies = !monster_.canAct();
  if (dies)
    playActionDead();
  else
    hurtPassives();
  if (blow.isSuppressed()) {
    monster_.popups().monsterBeiYazhi();
    if (!dies) run_.heroEffects->CheckSkillByType(Skill_Condition_Attack_LianBaoYa_Type);
  }
  // The counter is started even if the monster dies. The caller then waits for the death; for a
  // survivor it waits for the counter.
  const Task answered = answer(blow.counterattack);
  const Task& last = dies ? death_ : answered;
  co_await last;
}

Task Fighter::fighterHurt(Exchange blow) {
  monster_.popups().addHitAoePos();
  monsterHurtShow(blow.attck);
  // The result covers the death only. The counter below is started but not waited for, unlike in
  // fighter.
  const Task over = playActionImHurt();
  answer(blow.counterattack);
  return over;
}

Task Fighter::attByAcMonsterStep(Exchange blow) {
  // The roles are swapped in the monster phase: counterattack holds the monster's own attack, and
  // attck the hero's reply to it.
  const SpellInfo& attack = blow.counterattack;
  const auto skill = config.find<SkillRow>(attack.spellerSkillID);
  if (skill) monster_.popups().showEffect(skill->effectid1T);
  co_await monster_.model().playAction(skill ? std::string_view(skill->att) : "");

  // The values held for the skill's end are applied once its animation is over and before the hero
  // is struck.
  monster_.vitals().checkHpByWhenType(eHP_When_Update::HP_Update_Monster_Skill_End);
  monster_.buffs().CheckBuffByType(eBuff_How_Add::Hero_Role_CiTiao_Added);
  if (attack.spellerSkillID == SkillId::DragonBreath) run_.boardEdits->removeLongling();
  if (didStrike(attack)) co_await strikeHero(attack);

  // The hero's reply is shown only after he has flinched from the strike above.
  if (!didStrike(blow.attck)) co_return;
  run_.heroPopups->ShowReturnName(blow.attck.spellerSkillID);
  run_.heroEffects->CheckSkillByType(Skill_Condition_Retrun_Attack_Type);
  monsterHurtShow(blow.attck);
  co_await playActionHurt();
}

Task Fighter::playActionHurt() {
  if (monster_.IsAlive()) return flinch();
  // exchange gives back the old value, so only the first call starts the death. die is not awaited
  // but reports through death_, for which several callers can wait.
  if (!std::exchange(dying_, true)) die(death_.done(), /*flinchesFirst=*/true);
  return death_;
}

/// Another blow may kill it meanwhile.
Task Fighter::flinch() {
  co_await monster_.model().playAction(ArmatureType::injury);
  if (!monster_.canAct())
    co_await playActionDead();
  else
    hurtPassives();
}

Task Fighter::playActionImHurt() {
  if (!monster_.canAct()) return playActionDead();
  hurtPassives();
  // An animation that somebody is waiting for is not interrupted by the flinch.
  if (!monster_.model().isAwaited()) monster_.model().showAction(ArmatureType::injury);
  return {};
}

Task Fighter::playActionDead() {
  if (!std::exchange(dying_, true)) die(death_.done(), /*flinchesFirst=*/false);
  return death_;
}

Task Fighter::monsterAttack(const MonsterSelfDestruct& blast) {
  // If the monster is already dying, the blast is not played and the caller waits for the death
  // under way.
  if (!std::exchange(dying_, true)) explode(blast, death_.done());
  return death_;
}

void Fighter::leave() {
  // A death under way does the removal itself, so nothing is done twice. Setting the flag also
  // keeps a later blow from starting a death for a monster that has left.
  if (std::exchange(dying_, true)) return;
  // The node stays for the rest of this call, so that the turn in which it leaves ends in order.
  monster_.setVisible(false).run(removeSelf());
  run_.team->removeMonster(monster_);
}

Task Fighter::die(std::function<void()> done, bool flinchesFirst) {
  // Lives as long as this coroutine, so it spans the animations and all of setFinishDead.
  const Subscription sweep = run_.room->expectSweep();
  if (flinchesFirst) co_await monster_.model().playAction(ArmatureType::injury);
  co_await monster_.model().playDeath(ifhasPassiveSkillDead(monster_));
  setFinishDead(done);
}

Task Fighter::explode(MonsterSelfDestruct blast, std::function<void()> done) {
  // The blast sets the record to zero itself, and the head is redrawn so that it shows this.
  monster_.getMonsterInfo().curHP = 0;
  monster_.head().initHpTxt();
  if (const auto skill = config.find<SkillRow>(blast.skillID))
    monster_.popups().showEffect(skill->effectid1T);
  co_await monster_.model().playDeath("dusi");
  monster_.setVisible(false);
  // Awaited before the death is completed, so whoever waits for death_ also waits for the blast's
  // effect on the hero.
  co_await run_.heroActions->ZibaoProcess(blast.armorHurt, blast.hpHurtVal);
  setFinishDead(done);
}

/// All that follows from its death. Those who wait for it go on before the node is removed.
void Fighter::setFinishDead(const std::function<void()>& done) {
  // Read first, because the room and the clouds need the cell of the monster that is about to go.
  const int grid = monster_.grid();
  monster_.setVisible(false);
  monster_.model().setArmatureHid(false);
  monster_.buffs().checkBack_stealMoney();
  run_.room->monsterDied(grid);
  run_.terrain->ClickOpenClouds(grid);
  // Its own death passive fires while it is still in the team.
  CheckPassiveSkill(monster_, Skill_Condition_Dead_Type);

  AdvMonsterTeam& team = *run_.team;
  // Leaves the team before the checks below, so that their passives and buffs concern the
  // remaining monsters only.
  team.removeMonster(monster_);
  team.checkAllMonsterPassiveSkill(Skill_Condition_Monster_Die_Type);
  team.checkAllMonsterBuff(eBuff_How_Add::Monster_Num_Change_Added);
  team.CheckRemoveBuffByType(eBuff_How_End::MONSTER_NUM_CHANGE_END);
  run_.room->monsterDeathOver();
  done();
  // Comes last, since the steps above still use the monster.
  monster_.remove();
}

/// All that shows the hero's strike, and the values held for it.
void Fighter::monsterHurtShow(const SpellInfo& strike) {
  // A skill without a row shows no effect, but the values and buffs below are still applied.
  if (const auto skill = config.find<SkillRow>(strike.spellerSkillID))
    monster_.popups().showEffect(skill->effectid2T);
  monster_.vitals().ckeckDirectSkillHp(strike);
  // A strike that freezes brings hit points held under the moment of frost as well, which are
  // taken here with the blow.
  if (strike.skillAddBuffID == BuffId::Frozen)
    monster_.vitals().checkDirectHp(eHP_When_Update::Hp_Update_Buff_BingBao);

  MonsterBuffs& buffs = monster_.buffs();
  buffs.CheckBuffByType(eBuff_How_Add::ATT_UNDERTACK_Add);
  buffs.checkRemoveBuff(eBuff_How_End::ATT_UNDERTACK_END);
  buffs.CheckBuffByType(eBuff_How_Add::Hero_Active_Skill_Added);
  buffs.CheckBuffByType(eBuff_How_Add::Monster_By_Hurt_Added);
  buffs.CheckBuffByType(eBuff_How_Add::Hero_Role_CiTiao_Added);
}

void Fighter::hurtPassives() {
  // Callers come here only after canAct has held, so a monster that can no longer act fires
  // neither trigger.
  CheckPassiveSkill(monster_, Skill_Monster_By_Attack_Type);
  CheckPassiveSkill(monster_, Skill_Condition_Under_Attack_Type);
}

/// Its counter, if it strikes back.
Task Fighter::answer(const SpellInfo& counter) {
  // Without a counter no name is shown and neither passive fires.
  if (!didStrike(counter)) return {};
  monster_.popups().showSpellSkillName(kCounterNameImage);
  CheckPassiveSkill(monster_, Skill_Condition_Retrun_Attack_Type);
  CheckPassiveSkill(monster_, Skill_Condition_Attack_LianBaoYa_Type);
  return strikeHero(counter);
}

/// Ends when the hero has flinched, before his death check.
Task Fighter::strikeHero(const SpellInfo& blow) {
  // Turns the callback of heroHurtShow into something that can be awaited: the task ends when the
  // hero's side calls done.
  Task flinched;
  run_.heroActions->heroHurtShow(blow, flinched.done());
  return flinched;
}

}  // namespace app
