/*
 * Holds buff changes back until their moment comes and then brings them into the record, the icons
 * and the attack numbers. Pushes wait in two queues; CheckBuffByType and checkRemoveBuff take out
 * those that are due. Additions pass through AddOrUpdateBuff, which lets stolen gold fly first and
 * then adds each buff or updates the held one. The list in the record is the source, and the row
 * of icons is drawn from it.
 */
#include "app/Battle/Monster/MonsterBuffs.h"

#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterPopups.h"
#include "app/Battle/Shared/MonInitBuffs.h"
#include "app/Battle/UI/Flights.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Data/Lists.h"
#include "app/Dlgs/RunCells/MonsterBuffUnit.h"
#include "app/Network/messages/Monster.h"

namespace app {

namespace {

constexpr double kShowSeconds = 0.4;
constexpr double kTheftSeconds = 0.4;
constexpr int kWithoutIcon = 3;  ///< `xianshi` of a buff
constexpr double kIconStep = 30;

// The grid is compared only for the two skill moments. A push of Monster_Skill_Added_Buff with
// spellGrid 7 is due when 7 is asked for, and not for 8 or for kCastByHero; a push of another
// moment is due whatever the grid.
bool IsTheSpeller(const BuffsAdded& push, int spellGrid) {
  using enum eBuff_How_Add;
  const bool bySkill = push.whenAdd == Hero_Active_Skill_Added || push.whenAdd == Monster_Skill_Added_Buff;
  return !bySkill || push.spellGrid == spellGrid;
}

}  // namespace

MonsterBuffs::MonsterBuffs(Monster& monster) : monster_(monster) {}

void MonsterBuffs::updateBuffQueue() {
  for (const BuffsAdded& push : monster_.runParts().monInitBuffs->getMonInitBuffs(monster_.grid()))
    AddBuffToQueue(push);
}

void MonsterBuffs::CheckBuffByType(eBuff_How_Add when, int spellGrid, std::function<void()> shown) {
  const auto isDue = [&](const BuffsAdded& push) {
    return push.whenAdd == when && IsTheSpeller(push, spellGrid);
  };
  // All due pushes are joined into one batch, so that a theft among them delays the whole batch
  // once and the attack numbers are refreshed once at its end.
  std::vector<tagBuff> batch;
  for (const BuffsAdded& push : buffQueue_.takeAll(isDue))
    batch.insert(batch.end(), push.buffs.begin(), push.buffs.end());
  if (batch.empty()) {
    if (shown) shown();
    return;
  }
  AddOrUpdateBuff(std::move(batch));
  if (shown) after(kShowSeconds, std::move(shown));
}

void MonsterBuffs::checkRemoveBuff(eBuff_How_End when) {
  auto& buffs = monster_.getMonsterInfo().mBuffs;
  for (const BuffsRemoved& push : buffDelQueue_.takeAll(&BuffsRemoved::whenDel, when)) {
    // An id that the monster does not hold is passed over, so a removal that comes twice does no
    // harm.
    for (const int buffId : push.buffIDs)
      if (const auto held = std::ranges::find(buffs, buffId, &tagBuff::buffId); held != buffs.end())
        buffs.erase(held);
  }
  initBuffShow();
  monster_.head().updateAttackTexts();
}

bool MonsterBuffs::isHasTheBuff(int buffId) const {
  return findBy(monster_.getMonsterInfo().mBuffs, &tagBuff::buffId, buffId) != nullptr;
}

void MonsterBuffs::checkBack_stealMoney() const {
  if (isHasTheBuff(BuffId::StolenGold)) monster_.runParts().flights->returnMoney(monster_.grid());
}

void MonsterBuffs::initBuffShow() {
  Node& row = monster_.head().buffRow();
  row.removeChildren();
  // The table holds plain pointers to the icons that were just removed, so it must be emptied
  // together with the row.
  buffUnitTable_.clear();
  for (const tagBuff& buff : monster_.getMonsterInfo().mBuffs) {
    const auto conf = config.find<SkBuffRow>(buff.buffId);
    // Left out are buffs without a table row or picture, those marked to have no icon, and those
    // whose amount is not positive. They leave no gap, because the place follows from the icons
    // made so far: the third icon stands at x 60.
    if (!conf || conf->picID1 <= 0 || conf->xianshi == kWithoutIcon || buff.effectVal <= 0) continue;
    auto& icon = row.add<MonsterBuffUnit>(buff, conf);
    icon.setAnchor({0, 0}).setPosition({kIconStep * double(buffUnitTable_.size()), 0});
    buffUnitTable_.push_back(&icon);
  }
}

bool MonsterBuffs::updateBuffShow(const tagBuff& buff) {
  const auto icon = std::ranges::find(buffUnitTable_, buff.buffId,
                                      [](const MonsterBuffUnit* unit) { return unit->buff().buffId; });
  if (icon == buffUnitTable_.end()) return false;
  (*icon)->update_buffInfo(buff);
  return true;
}

Task MonsterBuffs::AddOrUpdateBuff(std::vector<tagBuff> batch) {
  // The theft is looked at before any buff is applied, since its amount is the difference to what
  // the record still holds.
  if (CheckPassiveSkill_tou(batch)) co_await seconds(kTheftSeconds);
  for (const tagBuff& buff : batch) {
    // The held buff is looked up anew for each entry and after the wait, because adding a buff can
    // move the list in memory. If the batch names a new buff twice, the second entry updates the
    // first.
    if (tagBuff* held = findBy(monster_.getMonsterInfo().mBuffs, &tagBuff::buffId, buff.buffId))
      updateABuff(*held, buff);
    else
      AddABuff(buff);
  }
  monster_.head().updateAttackTexts();
}

/// Shows the gold that the batch steals from the hero. False when it steals none.
bool MonsterBuffs::CheckPassiveSkill_tou(const std::vector<tagBuff>& batch) const {
  const tagBuff* theft = findBy(batch, &tagBuff::buffId, BuffId::StolenGold);
  if (!theft) return false;
  const tagBuff* before = monster_.stats().getBuffInfo_id(BuffId::StolenGold);
  // The push carries the total and not the increase: with 30 held and 50 pushed, 20 fly to the
  // monster. Without an earlier theft the whole amount flies.
  const int64_t amount = int64_t(theft->effectVal) - (before ? before->effectVal : 0);
  monster_.runParts().flights->stealMoney(amount, monster_.grid());
  return true;
}

void MonsterBuffs::AddABuff(const tagBuff& buff) {
  announce(buff.buffId);
  monster_.getMonsterInfo().mBuffs.push_back(buff);
  initBuffShow();
}

void MonsterBuffs::updateABuff(tagBuff& held, const tagBuff& buff) {
  // Compared before the held value is overwritten. An amount that is equal or smaller is taken
  // over without effect or name.
  if (buff.effectVal > held.effectVal) announce(buff.buffId);
  held = buff;
  updateBuffShow(buff);
}

/// The effect and the name of a buff that is new or has grown.
void MonsterBuffs::announce(int buffId) const {
  const auto row = config.find<SkBuffRow>(buffId);
  if (!row) return;
  monster_.popups().addEffectOnMonster(row->picID2);
  monster_.popups().showBuffName(row->effect1);
}

}  // namespace app
