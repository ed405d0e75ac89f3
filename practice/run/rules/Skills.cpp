/*
 * Casts the hero's cards. castSkill finds the card in its slot and the entry of kAims for its kind
 * of target, then refuses with an outcome while nothing has been spent. Once the checks pass, it
 * fixes the power, pays through payFor and lets the entry's function act on a Casting, which
 * carries the card's numbers and gathers in `cast` what happened. The fallen are buried only at
 * the end, so the steps of a cast can still see them.
 */
#include "practice/run/rules/Skills.h"

#include "practice/run/Ids.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Fight.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Passives.h"
#include "practice/run/rules/SkillPower.h"
#include "practice/run/rules/Vitals.h"

namespace practice::run {

namespace {

using enum SkillTargetType;

// Cards with a rule of their own.
constexpr int kPickaxe = 187;
constexpr int kChisel = 213;
constexpr int kSmokeBomb = 363;
constexpr int kBandage = 371;
/// Those whose shield the client shows with the cast; any other shows on arrival.
constexpr int kShieldWithCast[] = {SkillId::TidyUp,    226, 251, 321, 326, SkillId::WaterMirror,
                                   SkillId::Judgement, 353, 368, 369};

// Also the number of hops of a bounce whose row has no `links2`.
constexpr int kRandomBlows = 3;
constexpr int kGoldInWall = 15;

/// One cast of a card, after it has been paid for.
struct Casting {
  Play& play;
  const SkillRow& skill;
  int level;
  // Fixed before the cast begins, so the blows of one cast share it.
  int power;
  int target;
  Cast cast;

  // The row's value at the card's level. Its meaning depends on the card: added crit chance,
  // chance of gold, length of stealth, shield for each blow or number of hops.
  int link() const { return int(double(skill.links.nth(level))); }

  void shield(int gain) {
    gainShield(
        play, gain,
        holds(kShieldWithCast, int(skill.id)) ? HpMoment::HP_Update_Use_Skill : HpMoment::HP_Direct_Update);
  }

  /// A boss takes everybody with it, so nothing is struck after its fall, nor after the hero's.
  bool isOver() const {
    // The fallen stay in the room until buryFallen runs after the cast, which is why a dead boss
    // can be found here.
    const auto isFallenBoss = [](const auto& monster) { return monster->isBoss() && monster->hp <= 0; };
    return play.heroIsDead() || std::ranges::any_of(play.room().monsters, isFallenBoss);
  }

  /// Those that can be struck on these cells; a boss first.
  Monsters monstersOn(const Grids& grids) const {
    Monsters found = play.room().visibleMonsters();
    // New arrivals cannot be struck yet, and the dead are still listed, so both are dropped.
    std::erase_if(found, [&](Monster* it) { return !holds(grids, it->grid) || it->isNew() || it->hp <= 0; });
    // Bosses move to the front because the fall of one ends the cast; the others keep their order.
    std::ranges::stable_partition(found, &Monster::isBoss);
    return found;
  }
  Monsters allMonsters() const {
    return monstersOn(gridsWhere([](int) { return true; }));
  }

  void strike(Monster& monster) {
    // Rolled anew for each blow.
    const int chance = play.stats().crit + (skill.id == SkillId::GrowingBolder ? link() : 0);
    const BlowLuck::Value crit = play.dice.chance(chance) ? BlowLuck::ByChance : BlowLuck::None;
    cast.clashes.push_back({strikeMonster(play, monster, skill, power, crit)});
    if (skill.aim != SKill_TARGET_Owner_Or_Enemy) play.room().light(monster.grid);
  }

  // Each blow can be answered before the next one falls, so the hero may die halfway, and isOver
  // is asked before every blow.
  void strikeInTurn(const Monsters& monsters) {
    for (Monster* monster : monsters) {
      if (isOver()) return;
      strike(*monster);
      // The answer belongs to the clash that strike has just added.
      if (skill.counterattack.present()) cast.clashes.back().answer = counterOfMonster(play, *monster);
    }
  }

  // Like strikeInTurn, but no monster answers.
  void strikeAtOnce(const Monsters& monsters) {
    for (Monster* monster : monsters) {
      if (isOver()) return;
      // The shield comes once for each monster struck: link 5 and three monsters give 15.
      if (skill.id == SkillId::Judgement) shield(link());
      strike(*monster);
    }
  }

  // Walls fall first and the monsters are looked up afterwards, so one that the opening brings
  // into view can be struck by the same cast.
  void blast(const Grids& area) {
    for (const int grid : area)
      if (Wall::canFall(play.room().at(grid).wall)) {
        play.room().uncover(grid);
        cast.opened.push_back(grid);
      }
    strikeAtOnce(monstersOn(area));
  }
};

void maybeFindGold(Casting& it, int grid) {
  if (!it.play.dice.chance(it.link())) return;
  earn(it.play, {gold(kGoldInWall)});
  it.play.report.board.goldFound(grid, kGoldInWall);
}

void atOne(Casting& it) {
  // The shield, half the power, is in place before the monster can answer: power 25 gives 12.
  if (it.skill.id == SkillId::WaterMirror) it.shield(it.power / 2);
  it.strikeInTurn(it.monstersOn({it.target}));
}

// The parameter is the function that turns the target into its cells; kAims fills in block, row
// and column.
template <Grids (*area)(int)>
void atArea(Casting& it) {
  it.strikeInTurn(it.monstersOn(area(it.target)));
}

void atAll(Casting& it) {
  it.strikeAtOnce(it.allMonsters());
}

void atRandom(Casting& it) {
  // The list is built again for each blow, so the fallen drop out, while one monster may be hit
  // several times.
  for (int left = kRandomBlows; left > 0 && !it.isOver() && !it.allMonsters().empty(); --left)
    it.strike(*it.play.dice.pick(it.allMonsters()));
}

void atAnyCell(Casting& it) {
  it.cast.targets = {it.target};
  it.blast(crossAt(it.target));
  // One roll for the whole cast, at the first cell opened, however many walls fell.
  if (it.skill.id == kPickaxe && !it.cast.opened.empty()) maybeFindGold(it, it.cast.opened.front());
}

void atGround(Casting& it) {
  // The bait only lies down here; it works later, when tasteBait finds a monster beside it.
  if (it.skill.id != kBaitCard) {
    it.cast.targets = {it.target};
    return it.blast(blockAt(it.target));
  }
  it.play.room().at(it.target).element = ElementId::Bait;
  it.play.report.board.elementsLaid(kHeroGrid, it.skill.id, {it.target}, ElementId::Bait);
  // Filled by the casts that strike nobody.
  it.cast.quietTarget = it.target;
}

void atWall(Casting& it) {
  it.play.room().uncover(it.target);
  // The chisel may find gold, while the other cards of this kind give a shield.
  if (it.skill.id == kChisel) {
    maybeFindGold(it, it.target);
  } else {
    it.shield(it.power);
  }
  it.cast.quietTarget = it.target;
}

void atHero(Casting& it) {
  Play& play = it.play;
  // The `|=` keeps a permission given earlier; another card must not take it away.
  play.run.mayReadyCard |= it.skill.id == SkillId::TidyUp;
  // The bandage heals and the smoke bomb restores nothing, but the buffs below come with any of
  // these cards.
  if (it.skill.id == kBandage) {
    changeHp(play, it.power, HpMoment::HP_Direct_Update);
  } else if (it.skill.id != kSmokeBomb) {
    it.shield(it.power);
  }
  for (const int id : it.skill.buffids) {
    tagBuff buff = makeBuff(id, it.power);
    // Stealth takes its duration from the card's level instead of the one that makeBuff set.
    if (id == BuffId::Stealth) buff.buffCd = it.link();
    buffHero(play, buff, BuffMoment::Hero_Active_Skill_Added);
  }
  it.cast.quietTarget = kHeroGrid;
}

/// A bounce can carry only buffs, so its damage comes as bleeding in the monster's next turn.
void bounce(Casting& it) {
  const Monsters monsters = it.play.dice.shuffled(it.allMonsters());
  const int hops = it.skill.links2.present() ? it.link() : kRandomBlows;
  for (int hop = 0; hop < hops; ++hop) {
    // Hops go round the shuffled list: with two monsters and three hops, the first is hit twice.
    Monster& monster = *monsters[size_t(hop) % monsters.size()];
    // The new wound includes the old one, so bleeding 4 and power 6 make 10.
    const tagBuff wound{BuffId::Bleeding, 1, amountOf(monster.buffs, BuffId::Bleeding) + it.power};
    buffMonster(it.play, monster, wound, BuffMoment::Hero_Active_Skill_Added);
    for (const int buff : it.skill.buffids)
      buffMonster(it.play, monster, makeBuff(buff, it.power), BuffMoment::Hero_Active_Skill_Added);
    // Damage over time works only in a monster's own turn. This lets one that is shown but not
    // awake take it, so that the bleeding can tell.
    monster.stirred = true;
    // No blow passes through strike here, so the passives of a struck monster are set off by hand.
    triggerHurtPassives(it.play, monster);
    it.cast.targets.push_back(monster.grid);
  }
}

void balance(Casting& it) {
  // The ice is taken off before the blows, and the freed cells are noted in `opened`.
  for (Monster* monster : it.allMonsters()) {
    if (!hasBuff(monster->buffs, BuffId::Frozen)) continue;
    unbuffMonster(it.play, *monster, BuffId::Frozen, EndMoment::CURROUND_END);
    it.cast.opened.push_back(monster->grid);
  }
  it.strikeAtOnce(it.allMonsters());
  // Taken from the clashes rather than the list, as the fall of a boss may have stopped the blows
  // early.
  for (const Clash& clash : it.cast.clashes) it.cast.targets.push_back(clash.blow.to);
}

/// The shadow strikes friend and foe, but never kills the hero.
void atAnybody(Casting& it) {
  if (it.skill.id == SkillId::Balance) return balance(it);
  atRandom(it);
  if (it.isOver() || !it.play.dice.chance(50)) return;
  const HeroInfo& hero = it.play.hero();
  Blow blow{.from = kHeroGrid, .to = kHeroGrid, .skill = it.skill.id, .damageType = it.skill.shanghaileixing};
  // Capped one short of shield and hit points together: with shield 3, 5 hit points and power 20,
  // half would be 10, but 7 is dealt and 1 remains.
  woundHero(it.play, blow, std::min(it.power / 2, hero.huDun + hero.curHP - 1));
  it.cast.clashes.push_back({blow});
}

// What a skill needs at its target.

ActionOutcome aMonster(const Room& room, const SkillRow& skill, int target) {
  const Monster* monster = room.monsterAt(target);
  if (!monster || !monster->isVisible()) return ActionOutcome::NoMonster;
  // The ice breaker works only on a frozen monster.
  return skill.id != SkillId::IceBreaker || hasBuff(monster->buffs, BuffId::Frozen)
             ? ActionOutcome::Done
             : ActionOutcome::IllegalCell;
}

ActionOutcome anyMonster(const Room& room, const SkillRow&, int) {
  return room.visibleMonsters().empty() ? ActionOutcome::NoMonster : ActionOutcome::Done;
}

ActionOutcome aCell(const Room&, const SkillRow&, int target) {
  return isValidGrid(target) ? ActionOutcome::Done : ActionOutcome::WrongCell;
}

ActionOutcome bareGround(const Room& room, const SkillRow&, int target) {
  // The bounds are tested first, since the room is asked about the cell right after.
  return isValidGrid(target) && room.isBare(target) ? ActionOutcome::Done : ActionOutcome::IllegalCell;
}

ActionOutcome aWall(const Room& room, const SkillRow&, int target) {
  return isValidGrid(target) && Wall::canFall(room.at(target).wall) ? ActionOutcome::Done
                                                                    : ActionOutcome::IllegalCell;
}

ActionOutcome nothing(const Room&, const SkillRow&, int) {
  return ActionOutcome::Done;
}

struct Aim {
  SkillTargetType aim;
  ActionOutcome (*needs)(const Room&, const SkillRow&, int target);
  void (*play)(Casting&);
};

// One entry for each kind of target: the test that must pass before paying, then the function that
// plays the card. A kind without an entry is refused as NoSuchSkill.
constexpr Aim kAims[] = {
    {Skill_TARGET_ENEMY_Specal, aMonster, atOne}, {SKill_TARGET_NineCell, aMonster, atArea<blockAt>},
    {SKill_TARGET_ARow, aMonster, atArea<rowAt>}, {SKill_TARGET_AList, aMonster, atArea<columnAt>},
    {Skill_TARGET_ENEMY_ALL, anyMonster, atAll},  {SKill_TARGET_Random_NUM, anyMonster, atRandom},
    {SKill_TARGET_JUMP_ALL, anyMonster, bounce},  {SKill_TARGET_Owner_Or_Enemy, anyMonster, atAnybody},
    {SKill_TARGET_Anyway_Cell, aCell, atAnyCell}, {SKill_TARGET_Specal_Sruface, bareGround, atGround},
    {SKill_TARGET_SOIL_Flags, aWall, atWall},     {SKill_TARGET_Owner, nothing, atHero},
};

void payFor(Play& play, SkillCardInfo& card, const SkillRow& skill, int cost) {
  play.run.gauges().energyNum -= cost;
  play.player.hasPaid = true;
  play.report.hero.energy(EnergyMoment::SpentBySkill);
  // Haste is used up in place of the cooldown, which stays at 0, as castSkill has let the card
  // through only at 0.
  if (hasBuff(heroBuffs(play), BuffId::Haste)) {
    unbuffHeroNow(play, BuffId::Haste);
  } else {
    card.cdTime = skill.cooldown;
  }
  play.report.cards.cooldowns();
  if (skill.id != SkillId::GrowingBolder) return;
  // The streak has lowered this card's cost and starts again from 0 once it is paid.
  play.run.statistics.advCountInfo[RunCounterId::KillStreak] = 0;
  play.report.progress.counter(RunCounterId::KillStreak);
}

}  // namespace

int energyCostOf(Play& play, const SkillCardInfo& card) {
  const auto skill = play.sheets.find<SkillRow>(card.skillID);
  if (!skill || hasBuff(heroBuffs(play), BuffId::FreeCards)) return 0;
  // At least 1, so that with an empty gauge the card costs more than there is and is refused.
  if (skill->spxiaohao == kCostsAll) return std::max(1, play.run.gauges().energyNum);
  if (skill->spxiaohao == kCostsValueOfLevel) return int(double(skill->links.nth(card.skillLev)));
  const int streak = skill->id == SkillId::GrowingBolder
                         ? play.run.statistics.advCountInfo.get(RunCounterId::KillStreak)
                         : 0;
  // Each kill of the streak takes one off: cost 5 with streak 2 is 3, and with streak 7 it is 0.
  return std::max(0, skill->spxiaohao - streak);
}

Cast castSkill(Play& play, int slot, int target) {
  const auto card = cardInSlot(play.hero(), slot);
  const auto skill = card ? play.sheets.find<SkillRow>(card->skillID) : nullptr;
  if (!skill) return {ActionOutcome::NoSuchSkill};
  const auto* aim = std::ranges::find(kAims, SkillTargetType(skill->aim), &Aim::aim);
  if (aim == std::end(kAims)) return {ActionOutcome::NoSuchSkill};
  if (card->cdTime > 0) return {ActionOutcome::CoolingDown};
  const int cost = energyCostOf(play, *card);
  if (cost > play.run.gauges().energyNum) return {ActionOutcome::LacksEnergy};
  if (const ActionOutcome outcome = aim->needs(play.room(), *skill, target); outcome != ActionOutcome::Done)
    return {outcome};

  // The power is taken before payFor, because some cards grow with the energy that is missing, and
  // payment would change it.
  Casting casting{play,           *skill,
                  card->skillLev, powerOf(play, *skill, card->skillLev, cost),
                  target,         {.skill = skill->id}};
  payFor(play, *card, *skill, cost);
  aim->play(casting);
  // Comes after the play, whose functions hold pointers to monsters and look for a fallen boss.
  buryFallen(play);
  return casting.cast;
}

}  // namespace practice::run
