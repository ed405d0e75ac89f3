#pragma once
#include "app/Common/Constants/Moments.h"
#include "app/Common/Constants/MonsterStates.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Buffs.h"
#include "app/Network/messages/Message.h"

// Monsters of the room: their state, their steps, the bestiary.
namespace app {

struct MonsterSkill {
  int skillID = 0;
  int curCD = 0;
};

/// A monster of the room.
struct MonsterInfo {
  int gridNO = kNoGrid;
  int monsterID = 0;
  int monsterLv = 0;
  int curHP = 0;
  int curArmor = 0;
  int curState = 0;  ///< see `MonsterState`
  int eatItemId = 0;
  std::vector<MonsterSkill> mSkills;
  std::vector<tagBuff> mBuffs;
};

struct MonsterStateSet {
  static constexpr int id = 1144;
  int mGrid = kNoGrid;
  int curState = 0;
};

struct MonstersAdded {
  static constexpr int id = 1145;
  int result = kAbsent;     ///< counts only with 0
  int spellGrid = kNoGrid;  ///< the monster that made them, -1: none did
  std::vector<std::shared_ptr<MonsterInfo>> addMonsters;
};

/// Replaces all marks.
struct MonsterMarks {
  static constexpr int id = 1150;
  OrderedMap<int, int> MonsterGrids;  ///< by cell; 1: a monster, above 800: the reward behind a door
};

struct MonsterMoved {
  static constexpr int id = 1151;
  int spellGrid = kNoGrid;
  int skillId = 0;
  int toGrid = kNoGrid;  ///< -1: nowhere
  MonsterMove stype{};
};

struct MonsterPhaseStart {
  static constexpr int id = 1159;
};

struct ActingMonsters {
  static constexpr int id = 1171;
  std::vector<int> monGrids;  ///< in the order in which they act
};

struct MonsterNextIntent {
  static constexpr int id = 1161;
  int mGrid = kNoGrid;
  int curSkId = 0;  ///< 699: asleep
  int changeSkId = 0;
};

struct MonsterArmor {
  static constexpr int id = 1164;
  int mGrid = kNoGrid;
  int curArmor = 0;
  eHP_When_Update updateWhen{};
};

struct MonsterHpChanged {
  static constexpr int id = 1318;
  int monsterGrid = kNoGrid;
  int curHP = 0;
  eHP_When_Update updateWhen{};
};

struct MonsterPendingState {
  static constexpr int id = 1327;
  int monsterGrid = kNoGrid;
  int curState = 0;
};

struct MonstersAlarmed {
  static constexpr int id = 1172;
  int monGrid = kNoGrid;
  std::vector<int> jingxingMonGrids;
  int nType = 0;  ///< 2: they wake at once
};

/// Losses are negative.
struct MonsterSelfDestruct {
  static constexpr int id = 1174;
  int monGrid = kNoGrid;
  int skillID = 0;
  int armorHurt = 0;
  int hpHurtVal = 0;
};

/// Kept, used by no screen.
struct MonsterPoisonBurst {
  static constexpr int id = 1165;
  int mGrid = kNoGrid;
  int skillId = 0;
};

/// Kept, used by no screen.
struct HeroPoisonBurst {
  static constexpr int id = 1166;
};

/// A monster lays walls of poison, or devours them.
struct PoisonWallsLaid {
  static constexpr int id = 1167;
  int spellGrid = kNoGrid;
  int skillId = 0;
  std::vector<int> tagGrids;
  int curHp = 0;  ///< laid: the kind of wall, devoured: the monster's hit points
};

/// The bestiary. One of the first replies.
struct MonsterNotes {
  static constexpr int id = 1652;
  OrderedMap<int, int> monsterNotes;  ///< by `ID2` of the monster row; 0: not seen, 1: seen
};

struct MarkMonsterSeen {
  static constexpr int id = 1653;
  int ID2 = 0;  ///< column of the monster row
};

}  // namespace app
