/*
 * Holds the operation that waits for a target and passes the tap on to it. Each addCurOperate
 * method goes through choose(), which ends the former operation, stores the new one and sets the
 * input state; then the board is told what to mark. A tap comes back through Operate_skSeTag() or
 * the full-screen panel to cast(), which calls the unit's callback, and that callback ends the
 * operation. The unit, the input choice and the board's marks have to change together, which is
 * why release() clears all three.
 */
#include "app/Battle/UI/PveAdvBattleUI.h"

#include <algorithm>

#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/RunCells/ComOperateGrid.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

using enum SkillTargetType;

constexpr int kUnaimedSkill = 999;  ///< marks nothing

/// What an aim marks and what the hint says. The board decides for an aim that has no row here.
constexpr struct Aiming {
  SkillTargetType aim;
  Marking marking;
  RoomHint hint;
} kAimings[] = {
    {SKill_TARGET_Owner, Marking::Owner, RoomHint::AimAtHero},
    {Skill_TARGET_ENEMY_ALL, Marking::Screen, RoomHint::AimAtAll},
    {SKill_TARGET_Random_NUM, Marking::Screen, RoomHint::AimAtAll},
    {SKill_TARGET_JUMP_ALL, Marking::Screen, RoomHint::AimAtAll},
    {SKill_TARGET_Specal_Sruface, Marking::ToWhere, RoomHint::AimAtMonster},
    {SKill_TARGET_Anyway_Cell, Marking::ToAny, RoomHint::AimAtMonster},
    {SKill_TARGET_SOIL_Flags, Marking::Soil, RoomHint::AimAtMonster},
};

// An aim without a row falls back to Marking::Skill, which leaves the cells to the board.
// SKill_TARGET_SOIL_Flags, for example, has a row and gives Marking::Soil with the monster hint.
Aiming aimingOf(const SkillRow& skill) {
  const auto aim = SkillTargetType(skill.aim);
  const auto row = std::ranges::find(kAimings, aim, &Aiming::aim);
  return row == std::end(kAimings) ? Aiming{aim, Marking::Skill, RoomHint::AimAtMonster} : *row;
}

}  // namespace

PveAdvBattleUI::PveAdvBattleUI(RunParts& run)
    : RunPart(run, "targeting"), tip_(*run.ui, [this] { esc_endCurOperate(); }) {
  run.ui->centre().panel("quanpingjineng").onClick([this] {
    if (ifOperate()) cast(kNoGrid);
  });
}

// The two tips explain a refusal but don't decide it. Input that is blocked for another reason, or
// a missing room, is refused without a tip. Callers ask here first because the addCurOperate
// methods use the room without a check.
bool PveAdvBattleUI::ifOperate() {
  if (run_.input->is(Input::Battle)) run_.floaters->tip(RunTip::InBattle);
  if (run_.input->is(Input::MonsterStep)) run_.floaters->tip(RunTip::MonstersAct);
  return run_.room && !run_.input->isBlocked();
}

// The unit's skill stays empty, so the weaknesses shown are those to the normal attack. An attack
// without a row still marks its targets but shows no description.
void PveAdvBattleUI::addCurOperateTip(const ComOperateGrid& attack, OperationUnit unit) {
  choose(Input::SkSeTag, std::move(unit));
  if (attack.sConf()) tip_.showAttack(*attack.sConf());
  run_.room->addSelect(Marking::AllMonster);
}

void PveAdvBattleUI::addCurOperateTipSkill(const SkGrid& card, OperationUnit unit) {
  const SkillRow& skill = *card.sConf();
  // Has to be set before choose(), which takes the unit over and marks the weaknesses by this row.
  if (skill.type == CardType::Active) unit.skill = card.sConf();
  choose(Input::SkSeTag, std::move(unit));
  tip_.showCard(card);
  // Passive and trigger cards are chosen and described too, but a tip takes the place of the
  // marks, so the board keeps the empty marking that release() set.
  if (skill.type == CardType::Active) markTargets(skill);
  if (skill.type == CardType::Passive) run_.floaters->tip(RunTip::PassiveCard);
  if (skill.type == CardType::Trigger) run_.floaters->tip(RunTip::TriggerCard);
}

void PveAdvBattleUI::addCurOperateTerrain(OperationUnit unit, ObjectTargets targets) {
  choose(Input::SkSeTagToGrid, std::move(unit));
  run_.room->addSelect(targets == ObjectTargets::Monsters ? Marking::AllMonster : Marking::SoilTip);
}

void PveAdvBattleUI::addCurOperateItem(OperationUnit unit, Marking marking) {
  choose(Input::SkSeTag, std::move(unit));
  run_.room->addSelect(marking);
}

void PveAdvBattleUI::showScreenTarget() {
  run_.ui->centre().show("quanpingjineng");
}

void PveAdvBattleUI::Operate_skSeTag(int grid, bool isMarked) {
  if (isMarked) return cast(grid);
  esc_endCurOperate();
  run_.floaters->tip(RunTip::WrongTarget);
}

// The weaknesses come last: release() has emptied the unit by then, so the monsters go back to the
// normal attack.
void PveAdvBattleUI::esc_endCurOperate() {
  run_.signals->ClearTipEffect();
  tip_.hide();
  release();
  markWeaknesses();
}

void PveAdvBattleUI::cancel() {
  if (unit_.spellCurOperate) esc_endCurOperate();
}

/// The hint and the tip stay until the new choice replaces them.
void PveAdvBattleUI::choose(Input kind, OperationUnit unit) {
  // Comes first, because it calls the old unit's removeSelect and sets the input to Idle; later it
  // would clear the new choice.
  release();
  unit_ = std::move(unit);
  run_.input->choice = kind;
  markWeaknesses();
}

void PveAdvBattleUI::release() {
  run_.ui->centre().hide("quanpingjineng");
  run_.input->choice = Input::Idle;
  // The unit is emptied before the callback runs, so a callback that asks for the pending
  // operation, or cancels it, finds none.
  const OperationUnit ended = std::exchange(unit_, {});
  if (ended.node && ended.removeSelect) ended.removeSelect();
  if (run_.room) run_.room->addSelect(Marking::None);
}

void PveAdvBattleUI::cast(int grid) {
  // The node can vanish while its operation waits. Its callback may then refer to things that are
  // gone, so the operation is ended instead.
  if (!unit_.node) return cancel();
  const auto spell = unit_.spellCurOperate;  // ending the operation destroys the original
  spell(grid);
}

void PveAdvBattleUI::markWeaknesses() {
  if (run_.room) run_.room->checkAllMonsterKeZhiBySkill(chosenSkill());
}

// A blank aim gives no hint and no marks, except that Balance is marked by its id whatever its
// aim. Skill 999 can show a hint but marks nothing.
void PveAdvBattleUI::markTargets(const SkillRow& skill) {
  const Aiming aiming = aimingOf(skill);
  if (skill.aim.present()) run_.signals->AddTipEffect(aiming.hint);
  if (skill.id == SkillId::Balance)
    run_.room->addSelect(Marking::ToBuf);
  else if (skill.id != kUnaimedSkill && skill.aim.present())
    run_.room->addSelect(aiming.marking, &skill);
}

}  // namespace app
