/*
 * Plays what follows the hero's action. playRound lets damage over time work on the hero, gives
 * the visible monsters their turns through playTurn, and hands over to closeRound, which ages
 * buffs and restores shield, energy and cards. The hero may die at several points, so his death is
 * tested between the steps and cuts the rest short. beginTurn stands apart and applies the healing
 * that opens his next turn.
 */
#include "practice/run/rules/Round.h"

#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/MonsterSkills.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Passives.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

using enum eHP_When_Update;

constexpr int kLastResort = 372;
constexpr int kAncestorsWhisper = 373;
constexpr int kLastResortBelow = 20;  // percent

// One cause of damage over time. Two buffs can feed it and show as a single loss: Burning 4 and
// Embers 2 take 6 at once.
struct Tick {
  HpMoment moment;
  int buff;
  int alsoBuff = 0;

  int damage(const Buffs& buffs) const { return amountOf(buffs, buff) + amountOf(buffs, alsoBuff); }
};

// Damage over time, in the order in which the client shows it.
constexpr Tick kBurning{Hp_Update_Buff_RanShao, BuffId::Burning, BuffId::Embers};
constexpr Tick kPoison{Hp_Update_Buff_DuBao, BuffId::Poisoned};
constexpr Tick kBleeding{Hp_Update_Buff_LiuXue, BuffId::Bleeding};
// The order counts, since earlier ticks use up the hit points that later ones could take. Frozen
// hurts the hero but has no tick for monsters.
constexpr Tick kHeroTicks[] = {kBleeding, {Hp_Update_Buff_BingBao, BuffId::Frozen}, kPoison, kBurning};
constexpr Tick kMonsterTicks[] = {kPoison, kBleeding, kBurning};

void tickHero(Play& play) {
  int& hp = play.hero().curHP;
  for (const Tick& tick : kHeroTicks) {
    // Damage is capped at what is left and passes the shield by. With 5 hit points, bleeding 3 and
    // poison 4 take 3 and then 2, and burning finds nothing and is not reported.
    const int damage = std::min(hp, tick.damage(heroBuffs(play)));
    if (damage == 0) continue;
    hp -= damage;
    play.heroHpIsHeld = true;
    play.report.hero.hp(tick.moment);
  }
}

void tickMonster(Play& play, Monster& monster) {
  for (const Tick& tick : kMonsterTicks) {
    const int damage = std::min(monster.hp, tick.damage(monster.buffs));
    if (damage == 0) continue;
    monster.hp -= damage;
    play.report.monsters.hp(monster, tick.moment);
  }
}

void regenerate(Play& play, Monster& monster) {
  // Capped at the missing hit points: at 25 of 30, a buff of 8 restores 5. A full monster gains
  // nothing and reports nothing.
  const int gain =
      std::min(amountOf(monster.buffs, BuffId::Regenerating), maxHpOf(play, monster) - monster.hp);
  if (gain <= 0) return;
  monster.hp += gain;
  play.report.monsters.hp(monster, HP_Update_Buff_Flush);
}

void tasteBait(Play& play, Monster& monster) {
  const bool isNear = std::ranges::any_of(play.room().gridsOf(ElementId::Bait),
                                          [&](int bait) { return touches(bait, monster.grid); });
  if (!isNear || hasBuff(monster.buffs, BuffId::Poisoned)) return;
  tagBuff poison = makeBuff(BuffId::Poisoned);
  // The card's value is a percentage of the attack, so attack 40 and value 30 give a poison of 12.
  // The floor of 1 keeps a weak hero's bait from giving an empty buff.
  poison.effectVal =
      std::max(1, int(play.stats().attack * placedValue(play.hero(), kBaitCard, play.sheets) / 100));
  buffMonster(play, monster, poison, BuffMoment::Round_Update_Added);
}

// The order is the rule here. Bait comes before the ticks, so fresh poison can bite in the same
// turn; regeneration comes after them, so it cannot save a monster they kill; buffs age only once
// they have worked.
void playTurn(Play& play, Monster& monster) {
  if (!keepsArmour(monster)) monster.armour = 0;
  tasteBait(play, monster);
  tickMonster(play, monster);
  if (monster.hp <= 0) return buryFallen(play);
  regenerate(play, monster);
  ageMonsterBuffs(play, monster);
  triggerPassives(play, monster, Trigger::Skill_Condition_MonsterStep_Start_Type);
  playIntent(play, monster);
  // The intent may have taken the monster off the board, and then there is no next intent to
  // choose.
  if (!play.isPresent(monster)) return;
  if (play.heroIsDead()) {
    play.run.killerGrid = monster.grid;
  } else {
    nextIntent(play, monster);
  }
}

}  // namespace

bool takesTurn(const Monster& monster) {
  // A monster that is shown but not awake gets a turn once something has stirred it.
  const bool wakes = monster.state == MonsterState::Shown && monster.stirred;
  return (monster.isAwake() || wakes) && !monster.isNew() && !monster.lately.uncovered;
}

void beginTurn(Play& play) {
  int healing = amountOf(heroBuffs(play), BuffId::Regenerating);
  const double lastResort = placedValue(play.hero(), kLastResort, play.sheets);
  const bool isDesperate = play.hero().curHP < shareOfHp(play, kLastResortBelow);
  // The exchange stands last, so the single use is spent only when the hero has the card and is
  // low enough.
  if (lastResort > 0 && isDesperate && !std::exchange(play.run.usedLastResort, true))
    healing += shareOfHp(play, lastResort);
  if (healing > 0) changeHp(play, healing, HP_Direct_Update);
}

void playRound(Play& play) {
  if (play.heroIsDead()) return;
  tickHero(play);
  Grids acted;
  for (Monster* monster : play.room().visibleMonsters()) {
    if (play.heroIsDead()) break;
    // Presence is tested before takesTurn reads the monster, because an earlier turn may have
    // removed it from the room.
    if (!play.isPresent(*monster) || !takesTurn(*monster)) continue;
    // Noted before the turn, after which the monster may be gone.
    acted.push_back(monster->grid);
    playTurn(play, *monster);
  }
  if (!play.heroIsDead()) closeRound(play);
  if (!acted.empty()) play.report.monsters.actingOrder(acted);
}

void closeRound(Play& play) {
  if (const int gain = int(placedValue(play.hero(), kAncestorsWhisper, play.sheets))) {
    gainShield(play, gain, HP_Update_PassSkill);
    play.report.hero.passiveSkill(Trigger::Skill_Condition_ByRound_Type, kAncestorsWhisper);
  }
  // Ageing precedes the bloodlines, so a buff gained from one would not lose a round at once.
  ageHeroBuffs(play);
  triggerBloodlines(play, Trigger::Skill_Condition_ByRound_Type);
  // The sweep would take the shield ahead of its time.
  if (!play.sweepAnnounced) gainShield(play, play.stats().regain, Hp_Update_Round_Add);
  gainEnergy(play, 1);
  coolCards(play, 1);
}

}  // namespace practice::run
