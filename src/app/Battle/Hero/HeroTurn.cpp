/*
 * Passes the turn between hero and monsters by calling the other run parts in a fixed order.
 * heroStepAction and heroStepActionOnly settle the last action, give the shield and buffs that
 * fall due, and then begin the round; heroStepSpellToOwner gives buffs first and begins no round.
 * The hold of the input is carried through each of these sequences and ended in freeInput, so
 * input stays held while the buffs are awaited.
 */
#include "app/Battle/Hero/HeroTurn.h"

#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/StatusPanel.h"

namespace app {

using enum eBuff_How_Add;
using enum eBuff_How_End;
using enum eHP_When_Update;
using enum Passive_Skill_Type;

HeroTurn::HeroTurn(RunParts& run) : RunPart(run, "heroTurn") {}

Task HeroTurn::heroStepAction() {
  Subscription hold = run_.input->hold(Input::MonsterStep);
  settle();
  run_.heroVitals->updateHudunByWhen(HP_Update_PassSkill);
  co_await run_.heroEffects->CheckBuffByType(Round_Update_Added);
  run_.signals->PlayUpdateRoundEffect(TurnSide::Hero);
  beginRound();
  freeInput(std::move(hold));
}

Task HeroTurn::heroStepActionOnly(Subscription hold) {
  settle();
  if (run_.room) run_.room->heroActionOver();
  run_.heroVitals->updateHudunByWhen(HP_Update_PassSkill);
  co_await run_.heroEffects->CheckBuffByType(Round_Update_Added);
  run_.heroEffects->CheckSkillByType(Skill_Condition_UseSkill_Type);
  beginRound();
  freeInput(std::move(hold));
}

Task HeroTurn::heroStepSpellToOwner(Subscription hold) {
  // The skill's buffs come before settle here, so he already has them when the damage over time is
  // taken.
  co_await run_.heroEffects->CheckBuffByType(Hero_Active_Skill_Added);
  run_.heroEffects->checkRemoveBuff(CD_TIME_OUT_END);
  settle();
  freeInput(std::move(hold));
}

void HeroTurn::heroCheckMarkBufFRound() {
  run_.heroVitals->takeDamageOverTime();
  // Not awaited: the buffs are given at once and only the pause of 0.4 s is passed over, so both
  // removals follow in the same call.
  run_.heroEffects->CheckBuffByType(Hero_Mark_Skill_Update);
  run_.heroEffects->checkRemoveBuff(HERO_MARK_SKILL_ATT_END);
  run_.heroEffects->checkRemoveBuff(HERO_MARK_SKILL_CD_END);
}

Task HeroTurn::monsterStepAction() {
  return run_.signals->PlayUpdateRoundEffect(TurnSide::Monsters);
}

void HeroTurn::settle() {
  run_.gauges->AddGongjiXiaoguo();
  heroCheckMarkBufFRound();
}

void HeroTurn::beginRound() {
  run_.heroEffects->checkRemoveBuff(CD_TIME_OUT_END);
  run_.heroEffects->CheckXueMaiByType(Skill_Condition_ByRound_Type);
  run_.heroEffects->CheckSkillByType(Skill_Condition_ByRound_Type);
  run_.heroVitals->updateHudunByWhen(Hp_Update_Round_Add);
}

void HeroTurn::freeInput(Subscription hold) {
  run_.status->updateNengLiang();
  run_.skillBar->update_skcolor();
  run_.targeting->markWeaknesses();
  // The displays above are refreshed while the input is still held, so the player cannot act on
  // their old state.
  hold.end();
  run_.heroDeath->createFuhuoDlg();
}

}  // namespace app
