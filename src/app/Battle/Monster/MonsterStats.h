#pragma once

namespace app {

struct MonsterInfo;
struct MonsterRow;
struct tagBuff;

/// The numbers shown for a monster; the server computes its own. A view of the row and the record, which
/// must outlive it: each call reads them anew.
class MonsterStats {
 public:
  MonsterStats(const MonsterRow& row, const MonsterInfo& info, double nanduxishu)
      : row_(row), info_(info), nanduxishu_(nanduxishu) {}

  int getTotal_hp() const;
  /// Hit points in percent of the maximum; 100 when the maximum is 0.
  double GetPerHP() const;
  /// Below the percentage at which a boss rages and some passives act.
  bool isLowOnHp() const;
  int getTotal_maxAtt() const;  ///< attack, at least 1
  int getTotal_Refun() const;   ///< counter, at least 1
  /// The damage of an attack skill; 0 for any other.
  int getMonsterSkillHurt(int skillID) const;
  /// The first buff with this id, or nothing. Valid until the buffs change.
  const tagBuff* getBuffInfo_id(int buffId) const;

 private:
  int withAttackBuffs(double total) const;

  const MonsterRow& row_;
  const MonsterInfo& info_;
  double nanduxishu_;
};

/// The factor on the monsters' life and attack in the run's current layer.
double layerDifficulty();

}  // namespace app
