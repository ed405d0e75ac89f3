/*
 * Works out the life, attack, counter and skill damage to show for a monster from its config row,
 * its level, the difficulty factor and the buffs in its record. No result is stored, so a changed
 * buff counts from the next call. Attack and counter both end in withAttackBuffs(), and the damage
 * of a skill starts from the finished attack. layerDifficulty() looks up the factor for the layer
 * that the run is in.
 */
#include "app/Battle/Monster/MonsterStats.h"

#include <algorithm>
#include <cmath>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/SkillKinds.h"
#include "app/Common/RoundDown.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Monster.h"

namespace app {

namespace {

constexpr double kLowHpPercent = 30;

// Buffs whose amount is a percentage.
constexpr int kMoreLifeBuff = 401;
constexpr int kScaledLifeBuff = 68;

// Column `type` of the buffs.
constexpr int kRaisesAttack = 8;
constexpr int kLowersAttack = 58;

/// The attacks that deal a percentage of the monster's attack, and the column that holds it.
constexpr struct {
  int skillID;
  Numbers SkillRow::* percent;
} kScaledAttacks[] = {
    {788, &SkillRow::links2}, {789, &SkillRow::links2}, {791, &SkillRow::links2},
    {801, &SkillRow::links2}, {824, &SkillRow::links2}, {829, &SkillRow::links2},
    {837, &SkillRow::links2}, {820, &SkillRow::links},  {833, &SkillRow::links},
};

// The first number is the value at level 1, the second the growth for each further level: 20 and 5
// give 35 at level 4. A missing number counts as 0.
double atLevel(const Numbers& baseAndGrowth, int level) {
  return baseAndGrowth.nth(1).valueOr(0) + baseAndGrowth.nth(2).valueOr(0) * (level - 1.0);
}

}  // namespace

int MonsterStats::getTotal_hp() const {
  // The order of the two buffs matters: the first adds its percentage, at least 1 point, and the
  // second scales the raised total. A life of 50 becomes 55 with 10 percent more, then 27 when
  // scaled to 50 percent.
  double total = atLevel(row_.life, info_.monsterLv) * nanduxishu_;
  if (const tagBuff* more = getBuffInfo_id(kMoreLifeBuff))
    total += std::max(1.0, total * more->effectVal / 100);
  if (const tagBuff* scaled = getBuffInfo_id(kScaledLifeBuff)) total = total * scaled->effectVal / 100;
  return roundDown(total);
}

double MonsterStats::GetPerHP() const {
  const int total = getTotal_hp();
  return total > 0 ? 100.0 * info_.curHP / total : 100;
}

// Exactly 30 percent is not low yet. A monster whose maximum is 0 counts as full, so it is not low
// either.
bool MonsterStats::isLowOnHp() const {
  return GetPerHP() < kLowHpPercent;
}

int MonsterStats::getTotal_maxAtt() const {
  return withAttackBuffs(std::max(1.0, atLevel(row_.attack, info_.monsterLv) * nanduxishu_));
}

// Unlike life and attack, the counter ignores the difficulty factor. The added half turns the
// final rounding down into rounding to the nearest while no buff acts: 7.5 becomes 8.
int MonsterStats::getTotal_Refun() const {
  return withAttackBuffs(std::max(1.0, atLevel(row_.fanji, info_.monsterLv)) + 0.5);
}

int MonsterStats::getMonsterSkillHurt(int skillID) const {
  const auto skill = config.find<SkillRow>(skillID);
  if (!skill || skill->type2 != Skill_Hurt_Type::Attack) return 0;
  const int attack = getTotal_maxAtt();
  // A listed skill deals its percentage of the buffed attack: 25 at 150 percent gives 37. Other
  // attack skills deal the whole attack.
  for (const auto& scaled : kScaledAttacks)
    if (scaled.skillID == skillID)
      return roundDown(attack * (*skill.*scaled.percent).nth(1).valueOr(0) / 100);
  return attack;
}

const tagBuff* MonsterStats::getBuffInfo_id(int buffId) const {
  return findBy(info_.mBuffs, &tagBuff::buffId, buffId);
}

// The percentages are summed first and applied once, so buffs do not multiply each other. Strength
// and weakness take their amount from the config row, the others from the buff in the record.
int MonsterStats::withAttackBuffs(double total) const {
  const auto valueOfRow = [this](int buffId) {
    const auto row = config.find<SkBuffRow>(buffId);
    return row && getBuffInfo_id(buffId) ? row->value1.valueOr(0) : 0;
  };
  double percent = valueOfRow(BuffId::Strength) - valueOfRow(BuffId::Weakness);
  if (const tagBuff* more = getBuffInfo_id(BuffId::Enraged)) percent += more->effectVal;
  for (const tagBuff& buff : info_.mBuffs) {
    const auto row = config.find<SkBuffRow>(buff.buffId);
    if (row && row->type == kRaisesAttack) percent += buff.effectVal;
    if (row && row->type == kLowersAttack) percent -= buff.effectVal;
  }
  double change = percent * total / 100;
  // A small percentage still moves the number by a whole point: 10 percent of 5 is 0.5, which
  // counts as 1 and gives 6.
  if (change != 0 && std::abs(change) < 1) change = std::copysign(1, change);
  return roundDown(std::max(1.0, total + change));
}

double layerDifficulty() {
  const PveMapInfo& run = playerdata.pveMapInfo;
  if (isTrainingRun()) {
    const auto training = config.find<MapTrainRow>(run.mapID);
    return training ? training->nanduxishu.valueOr(1) : 1;
  }
  const auto map = currentGate();
  if (!map) return 1;
  // Layers count from 1, and a run that is past the end of the list keeps the last layer's factor.
  const auto layer = config.find<LayerRow>(map->cengIDs.nth(std::min(run.curLayer, map->cengIDs.size())));
  return layer ? layer->nanduxishu.valueOr(1) : 1;
}

}  // namespace app
