/*
 * Ties a monster's record, its table row and its parts together. The constructor builds the parts,
 * initAdv puts the monster on its cell with the look of its recorded state, and monsterShow
 * reveals it. A state pushed by setState is only kept in pendingState_ until monsterShow or
 * takePendingState writes it into the shared record, from which the state queries read. Whether it
 * lives depends on the hit points in that record and not on curDead_.
 */
#include "app/Battle/Monster/Monster.h"

#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/MonsterRanks.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Common/Constants/SkillKinds.h"
#include "app/Dlgs/Events/MonsterSummary.h"

namespace app {

namespace {

constexpr int kGhostModel = 59;

constexpr int kHeadOrder = 20;
constexpr int kPopupOrder = 70;
/// In front of the walls of every row.
constexpr int kFrontOrder = getTerrainSoilZOrder(kGridCount) + 5;

/// The second form that its skill gives it, or a common ghost.
int ghostModelOf(const MonsterRow& monster) {
  using enum Skill_Hurt_Type;
  // Active skills are searched before passive ones, and the first skill that switches models
  // decides. If that skill names no model, the result is the common ghost, even if a later skill
  // has one.
  for (const Wholes* skills : {&monster.activeSkills, &monster.passiveSkills})
    for (const int id : *skills)
      if (const auto skill = config.find<SkillRow>(id);
          skill && (skill->type2 == SwitchModel || skill->type2 == SwitchModel2))
        return int(skill->links.nth(2).valueOr(kGhostModel));
  return kGhostModel;
}

}  // namespace

// The parts are built in the order of their declaration in the class, which has to stay as it is:
// the head comes last because its constructor asks the turn for the current skill and may write to
// the popups. The calls in the body wait for all parts, since the buff icons, for one, are placed
// in a row of the head. The row must exist, as it is read without a test.
Monster::Monster(RunParts& run, std::shared_ptr<MonsterInfo> info, Row<MonsterRow> row)
    : run_(run),
      monsterInfo_(std::move(info)),
      cof_(std::move(row)),
      model_(&add<Model>(*this, cof_->model)),
      popups_(&adopt(make<MonsterPopups>(*this), kPopupOrder)),
      combat_(&add<Fighter>(*this)),
      vitals_(&add<MonsterVitals>(*this)),
      buffs_(&add<MonsterBuffs>(*this)),
      turn_(&add<MonsterTurn>(*this)),
      head_(&adopt(make<MonsterHead>(*this), kHeadOrder)) {
  setName("monster");
  updateOrder();
  model_->addMonterType_effect(cof_->isboss);
  turn_->showIntent();
  buffs_->initBuffShow();
  buffs_->updateBuffQueue();
}

int Monster::grid() const {
  return monsterInfo_->gridNO;
}

MonsterStats Monster::stats() const {
  return {*cof_, *monsterInfo_, layerDifficulty()};
}

MonsterSummary Monster::summary() const {
  const MonsterStats numbers = stats();
  MonsterSummary summary{.monsterID = monsterInfo_->monsterID,
                         .mId = model_->mId(),
                         .curHP = monsterInfo_->curHP,
                         .maxHP = numbers.getTotal_hp(),
                         .counter = numbers.getTotal_Refun(),
                         .curAcSk_Id = turn_->curAcSk_Id(),
                         .buffs = monsterInfo_->mBuffs,
                         .skillHurt = {}};
  for (const int skillID : cof_->activeSkills)
    summary.skillHurt[skillID] = numbers.getMonsterSkillHurt(skillID);
  return summary;
}

// Expects the record to hold the final state. A chest loses its head display, shadow and foot mark
// and plays its disguise, and a ghost changes its body; a hidden monster is placed all the same,
// but stays invisible.
bool Monster::initAdv() {
  setPosition(getPositionByGrid(grid()));
  if (!IsShow()) setVisible(false);
  if (IsBaoXiang()) updateStateMark(false);
  if (monsterInfo_->curState == MonsterState::Ghost) model_->changeModle(ghostModelOf(*cof_));
  return IsTouch();
}

void Monster::monsterShow(bool shown) {
  setVisible(shown);
  if (!shown) return;
  // A reveal must not lead back into the disguise, so a pending chest is dropped and the monster
  // becomes Shown. A pending Ghost, in contrast, is written as Ghost.
  if (pendingState_ == MonsterState::Chest) pendingState_.reset();
  monsterInfo_->curState = pendingState_.value_or(MonsterState::Shown);
  updateStateMark(true);
  run_.terrain->cell(grid())->setElements(false);

  // Pushes for this grid are fetched first, so that the two checks that follow also find those
  // that came before the monster stood here.
  buffs_->updateBuffQueue();
  buffs_->CheckBuffByType(eBuff_How_Add::Init_Added);
  buffs_->CheckBuffByType(eBuff_How_Add::Dig_Posion_Grid_Added);
  vitals_->checkHpByWhenType(eHP_When_Update::Hp_Update_Create_New_Monster);
  vitals_->checkHpByWhenType(eHP_When_Update::HP_Update_Dig_Grid);
}

void Monster::updateOrder() {
  // The order is worked out from the present moment only, so this has to be called again whenever
  // the turn, the popups or the grid change.
  setOrder(turn_->isActing() || popups_->showWords() ? kFrontOrder : getRoleZOrder(grid()));
}

void Monster::setState(int state) {
  // Death leaves a pending state untouched, while Hidden cancels it, so that a later reveal falls
  // back to Shown.
  if (state == MonsterState::Dead)
    curDead_ = true;
  else
    pendingState_ = state == MonsterState::Hidden ? std::nullopt : std::optional(state);
}

void Monster::takePendingState() {
  // The pending state is kept after it is written, so a second call writes the same state again
  // until setState changes it.
  if (pendingState_) monsterInfo_->curState = *pendingState_;
}

bool Monster::IsShow() const {
  return monsterInfo_->curState != MonsterState::Hidden;
}

bool Monster::IsTouch() const {
  return IsShow() && !IsBaoXiang();
}

bool Monster::IsBaoXiang() const {
  return monsterInfo_->curState == MonsterState::Chest;
}

bool Monster::IsSleep() const {
  return turn_->curAcSk_Id() == SkillId::Sleep || IsBaoXiang();
}

bool Monster::IsAlive() const {
  return monsterInfo_->curHP > 0;
}

bool Monster::IsBoss() const {
  return cof_->isboss == MonsterRank::Boss;
}

// Both conditions count: a monster with leixing 1 is active, but not if its stirps2 is 10.
bool Monster::IsActiveMonster() const {
  constexpr int kRoaming = 1;
  constexpr int kGuardsAllTheSame = 10;
  return cof_->leixing == kRoaming && cof_->stirps2 != kGuardsAllTheSame;
}

bool Monster::isDying() const {
  return combat_->isDying();
}

void Monster::updateStateMark(bool shown) {
  head_->setVisible(shown);
  model_->changeState(shown);
}

}  // namespace app
