/*
 * Runs a monster's turn as a coroutine: old armour lapses, held hit points and buffs take effect,
 * passive skills of the turn's start fire, the active skills play in order, and endTurn() settles
 * the buffs and takes the next intent. marker_ is both the sign over the monster and the flag that
 * a turn is running. The intent lives in three places, the record, m_skills and curAcSk_Id_, which
 * changeActiveSkill() updates together.
 */
#include "app/Battle/Monster/MonsterTurn.h"

#include <algorithm>

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/IntentBubble.h"
#include "app/Battle/Monster/Model.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterBuffs.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterVitals.h"
#include "app/Battle/Monster/Passives.h"
#include "app/Battle/Monster/SkillActions.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Terrain/Guards.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SkillIds.h"
#include "app/Media/Visuals.h"
#include "platform/base/Log.h"

namespace app {

namespace {

constexpr int kPlainSkill = 1;  ///< `type1` of a skill that a monster's list leaves out

constexpr double kPassiveSeconds = 0.2;
constexpr int kMarkerEffect = dbEID::ID_121;
constexpr double kMarkerY = 88;
constexpr int kMarkerOrder = 70;

}  // namespace

// Skills without a row and plain ones are left out of m_skills. Should the record hold several
// active skills, the last one becomes the intent.
MonsterTurn::MonsterTurn(Monster& monster) : monster_(monster), run_(monster.runParts()) {
  for (const MonsterSkill& entry : monster.getMonsterInfo().mSkills) {
    const auto row = config.find<SkillRow>(entry.skillID);
    if (!row || row->type1 == kPlainSkill) continue;
    if (row->type == kActiveSkill) curAcSk_Id_ = entry.skillID;
    m_skills.push_back(row);
  }
}

// addCurRoundEffect() sets marker_ before the first wait, so a second call during the turn sees
// isActing() and returns at once.
Task MonsterTurn::updateRound() {
  if (isActing()) co_return;
  // Armour normally lasts until the monster's next turn; plating keeps it.
  if (!IsHasZhuangjiaSkill()) monster_.vitals().cleanHudun_before();
  addCurRoundEffect();
  monster_.buffs().CheckBuffByType(eBuff_How_Add::Round_Update_Added);
  monster_.vitals().checkHpByBuffRoundStart();

  // The burst damage just applied may have killed it, in which case its passive and active skills
  // must not start.
  if (monster_.IsAlive()) {
    monster_.vitals().checkHpByWhenType(eHP_When_Update::HP_Update_Buff_Flush);
    monster_.buffs().checkRemoveBuff(eBuff_How_End::CD_TIME_OUT_END);
    // The pause gives a passive skill time to show; without one that fired, the turn goes straight
    // on.
    if (CheckPassiveSkill(monster_, Passive_Skill_Type::Skill_Condition_MonsterStep_Start_Type))
      co_await seconds(kPassiveSeconds);
    co_await updateSK_round();
  }

  // A monster that can no longer act skips endTurn() and so takes no next intent; the turn waits
  // for its death instead.
  if (monster_.canAct())
    endTurn();
  else
    co_await monster_.combat().playActionDead();
}

// The skill is exchanged first because showIntent() reads curAcSk_Id_. The lock follows sleep:
// falling asleep removes it, waking adds it again and clears the warnings on the cell. Without a
// pushed intent everything stays as it is.
void MonsterTurn::changeAcSkill_endStep() {
  const int grid = monster_.grid();
  const auto next = run_.phasePushes->getMonsterEt(grid);
  if (!next) return;
  changeActiveSkill(next->curSkId, next->changeSkId);

  const bool sleeps = next->changeSkId == SkillId::Sleep;
  const bool wakesUp = next->curSkId == SkillId::Sleep && !sleeps;
  showIntent(wakesUp);
  if (sleeps) run_.guards->removeLock(grid);
  if (wakesUp) {
    run_.guards->addLock(grid);
    run_.guards->clearWarnings(grid);
  }
  monster_.head().updateAttackTexts();
}

// Sleep has its own picture and needs no row; any other intent without a row leaves the bubble
// unchanged.
void MonsterTurn::showIntent(bool wakesUp) const {
  IntentBubble& bubble = monster_.head().bubble();
  if (curAcSk_Id_ == SkillId::Sleep) return bubble.updateCur_yituEffect({IntentBubble::kSleep});
  if (const auto row = config.find<SkillRow>(curAcSk_Id_))
    bubble.updateCur_yituEffect({row->yitus.begin(), row->yitus.end()}, wakesUp);
}

bool MonsterTurn::IsHasZhuangjiaSkill() const {
  return monster_.buffs().isHasTheBuff(BuffId::Plating) ||
         std::ranges::any_of(m_skills,
                             [](const BaseSkill& skill) { return skill->id == SkillId::HardShell; });
}

// The order is updated after marker_ is set, and in removeCurRoundEffect() after it is removed, so
// that isActing() already gives the new answer.
void MonsterTurn::addCurRoundEffect() {
  monster_.model().initModel();
  monster_.head().bubble().clear();
  // A boss stands lower, but is no shorter for that.
  const Vec2 overItsHead{0, kMarkerY + std::max(0.0, monster_.model().uiPosY())};
  marker_ =
      addEffect(monster_, kMarkerEffect, {.at = overItsHead, .order = kMarkerOrder, .loop = Loop::Forever});
  monster_.updateOrder();
}

void MonsterTurn::removeCurRoundEffect() {
  marker_.remove();
  monster_.updateOrder();
  monster_.model().changeDack();
}

Task MonsterTurn::updateSK_round() {
  const std::vector<BaseSkill> skills = m_skills;  // a revive may change its intent meanwhile
  // Passive skills are skipped because they fire through CheckPassiveSkill(). canAct() is asked
  // again before each skill, since the one before may have ended the monster.
  for (const BaseSkill& skill : skills)
    if (skill->type != kPassiveSkill && monster_.canAct()) co_await playSkillAction(monster_, skill);
}

// Buffs that the turn brings are added before those that end with it are removed. The next intent
// comes last, so its attack text is written with the buffs settled.
void MonsterTurn::endTurn() {
  run_.heroEffects->CheckBuffByType(eBuff_How_Add::Monster_Skill_Added_Buff);
  run_.team->checkAllMonsterBuff(eBuff_How_Add::Monster_Skill_Added_Buff, monster_.grid());
  run_.team->checkAllMonsterBuff(eBuff_How_Add::Monster_Num_Change_Added);
  run_.team->checkAllMonsterBuff(eBuff_How_Add::Hero_Passive_Skill_Added);
  monster_.buffs().checkRemoveBuff(eBuff_How_End::ATT_UNDERTACK_END);
  removeCurRoundEffect();
  changeAcSkill_endStep();
}

// The new skill takes the place of the old one, so the order of acting is kept: 5, 9 with 9
// changed to 12 becomes 5, 12. If no row in m_skills has the old id, that list stays the same.
void MonsterTurn::changeActiveSkill(int from, int to) {
  curAcSk_Id_ = to;
  for (MonsterSkill& entry : monster_.getMonsterInfo().mSkills)
    if (entry.skillID == from) entry.skillID = to;

  // A skill without a row keeps its place, so that a later intent can replace it.
  BaseSkill next = config.find<SkillRow>(to);
  if (!next) {
    print(concat("There is no monster skill ", to));
    // The empty row carries the new id, because the next change finds its place by that id.
    auto idle = std::make_shared<SkillRow>();
    idle->id = to;
    next = std::move(idle);
  }
  std::ranges::replace_if(m_skills, [from](const BaseSkill& skill) { return skill->id == from; }, next);
}

}  // namespace app
