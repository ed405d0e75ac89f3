/*
 * Sends what monsters do and suffer, one message for each call. Hit points, buffs and states name
 * their monster by the address kept in `lately`, whereas an intent names it by its present cell;
 * the two must not be swapped.
 */
#include "practice/run/wire/MonsterReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void MonsterReport::hp(const Monster& monster, HpMoment moment) {
  player_.tell(MonsterHpChanged{monster.lately.address, monster.hp, moment});
}

void MonsterReport::buff(const Monster& monster, const tagBuff& buff, BuffMoment moment, int caster) {
  player_.tell(BuffsAdded{monster.lately.address, moment, caster, {buff}});
}

void MonsterReport::buffEnded(const Monster& monster, int buffID, EndMoment moment) {
  player_.tell(BuffsRemoved{monster.lately.address, moment, {buffID}});
}

void MonsterReport::state(const Monster& monster) {
  player_.tell(MonsterPendingState{monster.lately.address, monster.state});
}

void MonsterReport::intent(const Monster& monster, int before) {
  player_.tell(MonsterNextIntent{monster.grid, before, monster.intent});
}

void MonsterReport::attack(const Clash& clash) {
  // The monster's answer goes into the attack and the other blow into the counterattack. A
  // suppressed answer still fills its place with an almost empty record.
  player_.tell(MonsterAttack{.attck = answerRecord(clash), .counterattack = blowRecord(clash.blow)});
}

void MonsterReport::moved(int from, int skill, MonsterMove move, int to) {
  player_.tell(MonsterMoved{from, skill, to, move});
}

void MonsterReport::exploded(const Blow& blow) {
  // Losses change their sign for the message: a loss of 5 hit points is sent as -5.
  player_.tell(MonsterSelfDestruct{blow.from, blow.skill, -blow.shieldLoss, -blow.hpLoss});
}

void MonsterReport::added(int caster, const Monsters& monsters) {
  MonstersAdded push{.result = 0, .spellGrid = caster};
  // Each monster goes out as a full record, so its level, intent and buffs must be set before this
  // call.
  for (const Monster* monster : monsters) push.addMonsters.push_back(monsterRecord(*monster));
  player_.tell(push);
}

void MonsterReport::alarm(int crier, const Grids& woken) {
  // The last value is 1 when a monster wakes the others and 2 when there is no crier.
  player_.tell(MonstersAlarmed{crier, woken, crier == kNoGrid ? 2 : 1});
}

void MonsterReport::actingOrder(const Grids& grids) {
  player_.tell(ActingMonsters{grids});
}

}  // namespace practice::run
