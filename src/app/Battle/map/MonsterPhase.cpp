#include "app/Battle/map/MonsterPhase.h"

#include <algorithm>

#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Battle/map/Alarm.h"
#include "app/Battle/map/Digs.h"
#include "app/Battle/map/Loot.h"
#include "app/Battle/map/Rooms/RoomRules.h"

namespace app {

namespace {

constexpr double kAlarmSeconds = 0.8;  ///< lets the woken monsters break out before the phase starts

}  // namespace

MonsterPhase::MonsterPhase(RunParts& run) : RunPart(run, "monsterPhase") {
  listen<ActingMonsters>([this](const ActingMonsters& push) {
    isRecvRoundMsg_ = true;
    monGrids_ = push.monGrids;
    actMonsters_.clear();
  });
  listen<MonsterPhaseStart>([this](const MonsterPhaseStart&) {
    if (auto dig = run_.digs->endTurn()) return endTurn(std::move(*dig));
    if (Subscription followUp = run_.input->answered(Awaited::FollowUp)) return endTurn(std::move(followUp));
    if (run_.input->is(Input::Battle))
      startAfterAction();
    else
      endTurn({});
  });
}

void MonsterPhase::endTurn(Subscription hold) {
  if (run_.alarm->isRecvBaojingMsg())
    startAfterAlarm(std::move(hold), isRecvRoundMsg_);
  else
    updateRound(std::move(hold));
}

Task MonsterPhase::startAfterAlarm(Subscription hold, bool hasRound) {
  co_await seconds(kAlarmSeconds);
  // A hero who was free meanwhile may have acted: then the values that are held now belong to that action.
  if (hasRound || hold || !run_.input->isBlocked()) updateRound(std::move(hold));
}

/// The end of an attack starts the phase itself, that of a card does not.
Task MonsterPhase::startAfterAction() {
  co_await run_.input->free();
  if (isRecvRoundMsg_) updateRound({});
}

void MonsterPhase::updateRound(Subscription hold) {
  if (run_.heroDeath->createFuhuoDlg()) return;
  if (!std::exchange(isRecvRoundMsg_, false) || !beginRound()) {
    run_.heroTurn->heroStepActionOnly(std::move(hold));
    return;
  }
  run_.gauges->AddGongjiXiaoguo();
  run_.heroTurn->heroCheckMarkBufFRound();
  if (!run_.heroDeath->createFuhuoDlg()) turns_ = playTurns();
}

void MonsterPhase::finishMonsterStep() {
  isRecvRoundMsg_ = false;
  turns_.stop();
  closePhase();
}

void MonsterPhase::removeMonsterBy_AddbaoziYun(int grid) {
  for (Handle<Monster>& monster : actMonsters_)
    if (monster && monster->grid() == grid) monster.reset();
}

/// Counts the round and lines up the monsters that act in it. False when none does.
bool MonsterPhase::beginRound() {
  turns_.stop();
  run_.topBar->tmUpRoundTxt();
  run_.heroEffects->CheckSkillByType(Passive_Skill_Type::Skill_Condition_DecHp_Hero_Type);
  actMonsters_.clear();
  for (const int grid : monGrids_) {
    Monster* monster = run_.team->getMonsterByIndex(grid);
    if (!monster) continue;
    if (monster->IsAlive()) monster->model().changeDack();
    actMonsters_.emplace_back(*monster);
  }
  return !actMonsters_.empty();
}

Task MonsterPhase::playTurns() {
  const Subscription hold = run_.input->hold(Input::MonsterStep);
  run_.targeting->cancel();
  co_await run_.heroTurn->monsterStepAction();
  run_.team->checkAllMonsterBuff(eBuff_How_Add::Hero_HP_Change_Added);
  // By index: a turn may take monsters out of the list, and a push may empty it.
  for (size_t index = 0; index < actMonsters_.size(); ++index) {
    Monster* monster = actMonsters_[index].get();
    if (!monster || !monster->canAct()) continue;
    co_await monster->turn().updateRound();
    if (run_.heroDeath->createFuhuoDlg()) co_return;
  }
  // Those that die with their boss still need the loot that is held for this phase.
  co_await run_.team->finishDeaths();
  closePhase();
}

void MonsterPhase::closePhase() {
  actMonsters_.clear();
  for (Monster* monster : run_.team->monsters()) {
    if (!monster->IsTouch() || !monster->canAct()) continue;
    monster->model().initModel();
    monster->turn().changeAcSkill_endStep();
  }
  run_.loot->playRest();
  run_.phasePushes->resetMonsterInfos();
  run_.rules->ResetRoomResult();
  run_.heroTurn->heroStepAction();
}

}  // namespace app
