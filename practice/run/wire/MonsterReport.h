#pragma once
#include "practice/run/Blow.h"
#include "practice/run/wire/Reporter.h"

namespace practice::run {

/// What monsters do and suffer.
class MonsterReport : Reporter {
 public:
  using Reporter::Reporter;

  void hp(const Monster& monster, HpMoment moment);
  void buff(const Monster& monster, const tagBuff& buff, BuffMoment moment, int caster);
  void buffEnded(const Monster& monster, int buffID, EndMoment moment);
  void state(const Monster& monster);
  void intent(const Monster& monster, int before);
  void attack(const Clash& clash);
  void moved(int from, int skill, MonsterMove move, int to);
  void exploded(const Blow& blow);
  void added(int caster, const Monsters& monsters);
  /// `crier`: the monster that wakes them; none when they break out by themselves.
  void alarm(int crier, const Grids& woken);
  void actingOrder(const Grids& grids);
};

}  // namespace practice::run
