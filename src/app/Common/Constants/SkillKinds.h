#pragma once

namespace app {

/// Column `type2` of the monsters' skills, active and passive. Kinds that the client shows alike, and that
/// only the server tells apart, share a name and are numbered.
enum class Skill_Hurt_Type {
  Attack = 1,
  Skill_Divided_Type = 3,  ///< splits when it dies
  GainArmour = 4,
  BuffHero = 5,
  BuffHero2 = 6,
  ReplaceBySpawn = 7,  ///< as a passive it only spawns
  BuffMonsters = 8,
  Transform = 9,
  SelfDestruct = 12,
  BreakOrEat = 16,  ///< a wall, or what lies on a cell
  BreakOrEat2 = 17,
  BreakOrEat3 = 18,
  BuffMonsters2 = 22,
  Spawn = 38,
  Flee = 39,
  Teleport = 40,
  Spawn2 = 41,
  SporeCloud = 43,
  SporeCloud2 = 44,
  Devour = 45,
  Pause = 46,
  NaturalSummon = 48,  ///< as a passive it lays objects
  MarkCells = 49,
  Charge = 50,     ///< through the marked cells
  TwinSkill = 51,  ///< ends buffs of the monsters, or changes their hit points
  TwinSkill2 = 52,
  TwinSkill3 = 53,
  SwitchModel = 54,
  DropDisguise = 56,
  PayForHits = 57,
  ReleaseHero = 62,  ///< ends buffs of his
  BuffHero3 = 65,
  BuffAllWhenLow = 67,
  Spawn3 = 70,
  Spawn4 = 78,
  LayObjects = 81,
  Spawn5 = 83,
  ChangeAllHp = 85,
  SwitchModel2 = 89,
  SpawnWhenLow = 90,
  Spawn6 = 91,
  SporeCloud3 = 93,
  Spawn7 = 95,
  Spawn8 = 97,
  LayObjects2 = 99,
  ClearCells = 100,
};

}  // namespace app
