/*
 * Replays the server's answers to the hero's action. Each listener first takes the hold that the
 * request put on the input, then passes it along with the replay. Attacks and cards that strike
 * chosen monsters run blow by blow here, and the hold goes on to the monster phase; other skills
 * are left to the skill replays. If an answer starts no replay, the hold ends with the listener.
 */
#include "app/Battle/map/AdventureOperate.h"

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Shared/Exchange.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/map/MonsterPhase.h"
#include "app/Battle/map/SkillReplays.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"

namespace app {

namespace {

/// The refusals of an action that the player is told of.
constexpr struct {
  ActionOutcome outcome;
  std::string_view tip;
} kRefusals[] = {
    {ActionOutcome::CoolingDown, RunTip::CoolingDown},
    {ActionOutcome::IllegalCell, RunTip::IllegalCell},
    {ActionOutcome::LacksEnergy, RunTip::LacksEnergy},
    {ActionOutcome::AlreadyAsleep, RunTip::AlreadyAsleep},
};

/// A card that strikes one monster is answered like a combo of normal attacks.
bool isCombo(const Exchange& blow) {
  // A skill without a row in the table does not count as a combo.
  const auto skill = config.find<SkillRow>(blow.attck.spellerSkillID);
  return skill && skill->type1 == kNormalAttackClass;
}

}  // namespace

AdventureOperate::AdventureOperate(RunParts& run)
    : RunPart(run, "operate"), replays_(add<SkillReplays>(run)) {
  listen<HeroAttackResult>([this](const HeroAttackResult& reply) { onCmdBattleInfo(reply); });
  listen<HeroSpellResult>([this](const HeroSpellResult& reply) { onCmdSpellSkSelf(reply); });
  listen<HeroAreaSkillResult>([this](const HeroAreaSkillResult& reply) { OnCmdBattlePoint(reply); });
}

/// The hold of the action, or of the attack that has followed a card.
Subscription AdventureOperate::answered() {
  Subscription hold = run_.input->answered(Awaited::Action);
  // Reached only when no action was waiting, as after SkillBar::addAttack, which awaits a
  // follow-up instead.
  return hold ? std::move(hold) : run_.input->answered(Awaited::FollowUp);
}

void AdventureOperate::onCmdBattleInfo(const HeroAttackResult& reply) {
  // Taken before the result is looked at, so a refused attack gives the input back too.
  Subscription hold = answered();
  if (reply.result == 0) startBattle({reply.attck, reply.counterattack}, std::move(hold));
}

void AdventureOperate::onCmdSpellSkSelf(const HeroSpellResult& reply) {
  Subscription hold = answered();
  if (reply.result == ActionOutcome::Done) return replays_.startBattleSelf(reply, std::move(hold));
  // An outcome that is not in the table ends without a tip.
  for (const auto& refusal : kRefusals)
    if (reply.result == refusal.outcome) run_.floaters->tip(refusal.tip);
}

void AdventureOperate::OnCmdBattlePoint(const HeroAreaSkillResult& reply) {
  Subscription hold = answered();
  const auto skill = config.find<SkillRow>(reply.spellerSkillID);
  // Only this aim is replayed as separate blows; a skill that is not in the table takes the other
  // branch.
  if (skill && skill->aim == SkillTargetType::Skill_TARGET_ENEMY_Specal)
    spellToAddMonster(exchangesOf(reply), std::move(hold));
  else
    replays_.BattleToPoint(reply, std::move(hold));
}

// The blow is taken by value, because the replay outlives the reply that the listener was given by
// reference.
Task AdventureOperate::startBattle(Exchange blow, Subscription hold) {
  co_await spellToMonster(blow);
  run_.monsterPhase->updateRound(std::move(hold));
}

Task AdventureOperate::spellToAddMonster(std::vector<Exchange> blows, Subscription hold) {
  // With no blow there is no first one to inspect below, and the turn goes on through the hero's
  // step instead of updateRound.
  if (blows.empty()) {
    run_.heroTurn->heroStepActionOnly(std::move(hold));
    co_return;
  }
  // The first blow speaks for the whole series, so the gauge plays once however many follow.
  if (isCombo(blows.front())) run_.gauges->PlayGongjiTexiao(GaugeKind::Combo);
  run_.heroEffects->CheckSkillByType(Passive_Skill_Type::Skill_Condition_Attack_LianBaoYa_Type);
  // Each blow is awaited, so the next starts only when the last has been shown, and the monster
  // phase after them all.
  for (const Exchange& blow : blows) co_await spellToMonster(blow);
  run_.monsterPhase->updateRound(std::move(hold));
}

Task AdventureOperate::spellToMonster(Exchange blow) {
  co_await replays_.act(blow.attck.spellerSkillID);
  co_await seconds(SkillReplays::kMainStep);
  // Buffs, gauges and shield are settled after the hero's move and before the strike is shown.
  land(blow);
  co_await replays_.strike(blow);
}

void AdventureOperate::land(const Exchange& blow) {
  const int crit = blow.attck.isCrit;
  // Either kind of crit uses up the buffs that last until a crit, but only one from the gauge
  // plays the gauge's effect.
  if (crit == BlowLuck::ByChance || crit == BlowLuck::ByGauge)
    run_.heroEffects->checkRemoveBuff(eBuff_How_End::HERO_CRIT_TO_END);
  if (crit == BlowLuck::ByGauge) run_.gauges->PlayGongjiTexiao(GaugeKind::Crit);
  if (blow.isSuppressed()) run_.gauges->PlayGongjiTexiao(GaugeKind::Suppression);
  run_.heroVitals->updateHudunByWhen(eHP_When_Update::HP_Update_PassSkill_Use_End);
}

}  // namespace app
