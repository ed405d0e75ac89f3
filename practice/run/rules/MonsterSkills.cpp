/*
 * Plays the skill that a monster's intent names: playIntent finds the skill row and runs the
 * kSkills entry that lists its type2. The actions change the room, the hero or the monsters and
 * report what the client has to show. They also share state on Play, so the order in which
 * monsters act matters. healingTaken shuts out later healing and cleansing, chargePlayed stops new
 * marks, stolenGold limits the next thief, and reserved cells are kept from later picks.
 */
#include "practice/run/rules/MonsterSkills.h"

#include "app/Common/Constants/SkillKinds.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Fight.h"
#include "practice/run/rules/MonsterEffects.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Passives.h"

namespace practice::run {

namespace {

using enum Skill_Hurt_Type;

constexpr BuffMoment kWithSkill = BuffMoment::Monster_Skill_Added_Buff;
constexpr int kExplosionPercent = 200;
constexpr int kHealing = 20;  // percent of a monster's hit points
constexpr int kMarkedWalls = 3;
constexpr MazeElementType kEdibleKinds[] = {MazeElementType::COIN_PILE, MazeElementType::GOLD,
                                            MazeElementType::HEALING,   MazeElementType::ENERGY,
                                            MazeElementType::SHIELD,    MazeElementType::CLEANSING};

/// The hero strikes back when he has dodged, or his shield has held.
Blow heroAnswer(Play& play, Monster& monster, const Blow& blow) {
  const Buffs& buffs = heroBuffs(play);
  if (blow.hpLoss > 0 || hasBuff(buffs, BuffId::Stunned) || hasBuff(buffs, BuffId::Petrified)) return {};
  // With Thorns at 50, a blow that cost 20 shield adds 10 to the counter.
  const int power = play.stats().counter + blow.shieldLoss * amountOf(buffs, BuffId::Thorns) / 100;
  return strikeMonster(play, monster, *normalAttackOf(play), power);
}

void attackHero(Play& play, Monster& monster, const SkillRow& skill) {
  // Set before the checks, so that healMonsters passes over this monster even when its blow does
  // not come off.
  monster.lately.attacked = true;
  if (!canStrike(monster) || hasBuff(heroBuffs(play), BuffId::Stealth)) return;
  if (skill.id == SkillId::DragonBreath) {
    // The scales go before the blow falls, and their cells are reserved against later picks.
    const Grids scales = play.room().gridsOf(ElementId::DragonScale);
    play.room().removeObjects(scales);
    for (const int grid : scales) play.reserve(grid);
  }
  // The first number of links2 counts, then that of links, then 100. An attack of 12 at 150
  // percent strikes with 18.
  const double percent = skill.links2.nth(1).valueOr(skill.links.nth(1).valueOr(100));
  Clash clash{strikeHero(play, monster.grid, skill.id, int(attackOf(play, monster) * percent / 100))};
  clash.answer = heroAnswer(play, monster, clash.blow);
  play.report.monsters.attack(clash);
  // Buffs come only with a blow that cost hit points and left the hero alive.
  if (clash.blow.hpLoss > 0 && !play.heroIsDead()) curseHero(play, monster, skill);
  // Comes last, because the hero's answer may have killed the monster that the lines above still
  // use.
  buryFallen(play);
}

void harden(Play& play, Monster& monster, const SkillRow&) {
  // From here on healMonsters and cleanse do nothing, as both ask for this flag.
  play.healingTaken = true;
  buffMonster(play, monster, makeBuff(BuffId::Hardened, attackOf(play, monster)), kWithSkill, monster.grid);
}

void steal(Play& play, Monster& thief) {
  tagBuff loot = makeBuff(BuffId::StolenGold, attackOf(play, thief));
  // Gold that is stolen already no longer counts as the player's: with 50 in the purse and 40
  // stolen, a theft of 15 takes 10.
  const int taken =
      int(std::min<int64_t>(loot.effectVal, play.account.role.basicInfo.money - play.stolenGold));
  if (taken <= 0) return;
  play.stolenGold += taken;
  // The buff carries the thief's whole haul, which dropMonsterLoot pays back.
  loot.effectVal = amountOf(thief.buffs, BuffId::StolenGold) + taken;
  buffMonster(play, thief, loot, kWithSkill, thief.grid);
}

void buffMonsters(Play& play, Monster& caster, const SkillRow& skill) {
  // Theft is for the caster alone, and the skill's other buffs are passed over.
  if (skill.buffids.contains(BuffId::StolenGold)) return steal(play, caster);
  const bool onAll = skill.aim == SkillTargetType::SKill_ADD_BUFF_TO_MONSTER_ALL;
  for (Monster* monster : onAll ? play.room().visibleMonsters() : Monsters{&caster})
    for (const int buff : skill.buffids)
      buffMonster(play, *monster, makeBuff(buff, attackOf(play, caster)), kWithSkill, caster.grid);
}

void transform(Play& play, Monster& monster, const SkillRow& skill) {
  callSuccessor(play, monster, skill);
  // The same test as in summon: without a row no successor has come, and the monster must stay.
  if (play.sheets.find<MonsterRow>(broughtBy(skill))) play.remove(monster);
}

void raiseRoots(Play& play, Monster& monster, const SkillRow& skill) {
  play.healingTaken = true;
  callMonsters(play, monster, skill);
}

void explode(Play& play, Monster& monster, const SkillRow& skill) {
  Blow blow{.from = monster.grid, .to = kHeroGrid, .skill = skill.id};
  // An attack of 9 wounds with 18.
  woundHero(play, blow, attackOf(play, monster) * kExplosionPercent / 100);
  play.report.monsters.exploded(blow);
  play.room().light(monster.grid);
  dismiss(play, monster);
}

void breakWall(Play& play, Monster& monster, const SkillRow& skill) {
  const Grids walls = plainWalls(play, 1);
  // Without a wall to break, the skill is still reported, as a patrol without a target.
  if (walls.empty()) return play.report.monsters.moved(monster.grid, skill.id, MonsterMove::Patrol, kNoGrid);
  play.room().uncover(walls.front());
  play.reserve(walls.front());
  play.report.monsters.moved(monster.grid, skill.id, MonsterMove::Break, walls.front());
}

void eatOrBreak(Play& play, Monster& monster, const SkillRow& skill) {
  Room& room = play.room();
  const Grids food = gridsWhere([&](int grid) {
    const auto row = play.sheets.find<MazeElementRow>(room.objectAt(grid));
    const bool isEdible =
        row && (row->ID == ElementId::Bait || holds(kEdibleKinds, MazeElementType(int(row->types.nth(1)))));
    return isEdible && room.at(grid).lit && !play.isReserved(grid);
  });
  // A wall is broken only when there is nothing to eat.
  if (food.empty()) return breakWall(play, monster, skill);
  const int grid = play.dice.pick(food);
  // The object leaves its cell, and the monster keeps its id.
  monster.eaten = std::exchange(room.at(grid).element, 0);
  play.reserve(grid);
  play.report.monsters.moved(monster.grid, skill.id, MonsterMove::Devour, grid);
}

void flee(Play& play, Monster& monster, const SkillRow& skill) {
  play.report.monsters.moved(monster.grid, skill.id, MonsterMove::Flight, kNoGrid);
  // The passives are triggered while the monster still stands in the room.
  triggerPassives(play, monster, Trigger::Skill_Condition_HitAndRun_Type);
  dismiss(play, monster);
}

void teleport(Play& play, Monster& monster, const SkillRow& skill) {
  const Grids places = play.freeCells(1);
  if (places.empty()) return;
  play.reserve(monster.grid);
  // The exchange hands the old cell to the report while the monster takes the new one.
  play.report.monsters.moved(std::exchange(monster.grid, places.front()), skill.id, MonsterMove::HitAndRun,
                             places.front());
}

void devourWalls(Play& play, Monster& monster, const SkillRow& skill) {
  Room& room = play.room();
  const Grids grids = gridsWhere([&](int grid) {
    return Wall::isSpecial(room.at(grid).wall) && room.at(grid).lit && !room.monsterAt(grid);
  });
  if (grids.empty()) return;
  for (const int grid : grids) {
    // Only the special layer is eaten; what lies beneath it comes back.
    room.at(grid).wall = Wall::beneath(room.at(grid).wall);
    play.reserve(grid);
  }
  const int most = maxHpOf(play, monster);
  // With 55 at most, 20 percent is 11, so 50 rises to 55 and not to 61. The outer max keeps a
  // monster that is above its maximum from losing hit points.
  monster.hp = std::max(monster.hp, std::min(most, monster.hp + most * kHealing / 100));
  play.report.board.wallsDevoured(monster, skill.id, grids);
}

void markWalls(Play& play, Monster&, const SkillRow&) {
  Grids grids = plainWalls(play, kMarkedWalls);
  // When no ordinary wall is left, a single free cell is marked instead.
  if (grids.empty()) grids = play.freeCells(1);
  if (grids.empty() || play.chargePlayed) return;
  // New marks replace the old ones.
  play.room().marks.clear();
  for (const int grid : grids) play.room().marks[grid] = 1;
  play.report.board.marks();
}

void charge(Play& play, Monster&, const SkillRow&) {
  Room& room = play.room();
  // Keeps markWalls from laying new marks after the charge.
  play.chargePlayed = true;
  for (const auto& [grid, mark] : std::exchange(room.marks, {}))
    if (room.at(grid).wall != WallId::None) room.uncover(grid);
}

/// The client ends the buffs of all such skills of a phase at the first one.
void cleanse(Play& play, Monster&, const SkillRow&) {
  // The flag is only read here and not set, so that cleanseAndHeal can still heal after it.
  if (play.healingTaken) return;
  for (Monster* monster : play.room().visibleMonsters())
    for (const int buff : buffsThat(true, monster->buffs, play.sheets))
      unbuffMonster(play, *monster, buff, EndMoment::MONSTER_SKILL_END);
}

void heal(Play& play, Monster&, const SkillRow&) {
  healMonsters(play, kHealing);
}

void onlyCleanse(Play& play, Monster& monster, const SkillRow& skill) {
  cleanse(play, monster, skill);
  // cleanse leaves the flag open, so it is closed here for the monsters that follow.
  play.healingTaken = true;
}

void cleanseAndHeal(Play& play, Monster& monster, const SkillRow& skill) {
  // Cleansing must come first: heal sets healingTaken, and cleanse would then do nothing.
  cleanse(play, monster, skill);
  heal(play, monster, skill);
}

struct SkillKind {
  std::vector<Skill_Hurt_Type> kinds;
  void (*act)(Play&, Monster&, const SkillRow&);
};

/// A kind that is not listed lets the turn pass.
const SkillKind kSkills[] = {
    {{Attack}, attackHero},
    {{GainArmour}, harden},
    {{BuffHero, BuffHero2}, curseHero},
    {{BuffMonsters, BuffMonsters2}, buffMonsters},
    {{ReplaceBySpawn, Transform}, transform},
    {{SelfDestruct}, explode},
    {{BreakOrEat2}, breakWall},
    {{BreakOrEat, BreakOrEat3}, eatOrBreak},
    {{Spawn, Spawn2}, callMonsters},
    {{NaturalSummon}, raiseRoots},
    {{Flee}, flee},
    {{Teleport}, teleport},
    {{SporeCloud, SporeCloud2}, layWalls},
    {{Devour}, devourWalls},
    {{MarkCells}, markWalls},
    {{Charge}, charge},
    {{TwinSkill}, onlyCleanse},
    {{TwinSkill2}, heal},
    {{TwinSkill3}, cleanseAndHeal},
    {{SwitchModel}, switchForm},
};

}  // namespace

void playIntent(Play& play, Monster& monster) {
  const auto skill = play.sheets.find<SkillRow>(monster.intent);
  if (!skill) return;
  // The loop goes on after a match, so a kind may stand in one entry only. In two it would act
  // twice, perhaps on a monster that has already left.
  for (const SkillKind& kind : kSkills)
    if (holds(kind.kinds, Skill_Hurt_Type(int(skill->type2)))) kind.act(play, monster, *skill);
}

}  // namespace practice::run
