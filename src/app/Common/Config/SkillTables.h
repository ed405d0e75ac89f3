#pragma once
#include "app/Common/Config/Cells.h"

// The sheets of skills, buffs, bloodlines and formations.

namespace app {

/// Whom a skill is aimed at, `aim` of a skill row.
enum class SkillTargetType {
  Skill_TARGET_NONE = 0,
  Skill_TARGET_ENEMY_ALL = 1,
  Skill_TARGET_ENEMY_Specal = 2,  ///< one chosen enemy
  SKill_TARGET_Owner = 3,
  SKill_TARGET_Random_NUM = 4,      ///< some enemies
  SKill_TARGET_NineCell = 5,        ///< 3 x 3 cells
  SKill_TARGET_NoSoil = 6,          ///< any cell without a wall
  SKill_TARGET_TenCell = 7,         ///< a cross
  SKill_TARGET_Specal_Sruface = 8,  ///< a chosen empty cell
  SKill_TARGET_Owner_Or_Enemy = 9,
  SKill_TARGET_NineCell_Surface = 10,  ///< the empty cells of 3 x 3
  SKill_TARGET_NineCell_One = 13,      ///< one cell of 3 x 3
  SKill_TARGET_JUMP_ALL = 14,          ///< jumps from monster to monster
  SKill_TARGET_Anyway_Cell = 15,       ///< any cell in sight
  SKill_TARGET_ARow = 16,
  SKill_ADD_BUFF_TO_MONSTER_SELF = 17,
  SKill_ADD_BUFF_TO_MONSTER_ALL = 18,
  SKill_TARGET_Random = 19,   ///< one monster
  SKill_TARGET_Surface = 20,  ///< an empty cell of the map
  SKill_TARGET_Monster_Sleep = 21,
  SKill_TARGET_Zhz_Grid = 22,  ///< the cells of a summoning circle
  SKill_TARGET_AList = 23,     ///< a column
  SKill_TARGET_Flags = 24,     ///< marked cells
  SKill_ADD_BUFF_TO_OTHER_MONSTER = 25,
  SKill_TARGET_SOIL_Flags = 26,  ///< walls that a monster marked
};

// Further codes of skills, which no screen compares.
enum class SkillType { PASSIVE = 1, AURA = 2, CONDITION = 3, COMMON = 4 };
enum class SkillTargetSel { MANUAL = 1, RANDOM = 2, ALL = 3 };
enum class SkillDamageType { NOT_VALIDE = 0, AD = 1, AP = 2, HP = 3 };
enum class SkillAtkState { NONE = 0, CRITED = 1, DODGE = 2, SUCK_BLOOD = 3, REDAMAGAED = 4 };

inline constexpr int kNormalAttackClass = 1;  ///< column `type1`

// Codes in the column `spxiaohao`.
inline constexpr int kCostsValueOfLevel = 98;
inline constexpr int kCostsAll = 99;

struct SkillRow {
  Whole id;
  CellText name;
  Whole pictureID;
  Whole nameImg;  ///< the picture of its name
  Whole skillid;
  Whole type;   ///< 1 active, 2 passive, 3 triggered
  Whole type1;  ///< 1 normal attack, 2 card, 3 profession, 4 magic attack, 5 magic defence, 6 aura, 7 talent
  Whole type2;
  Whole lvmax;
  Whole sound;
  Whole cooldown{0};      ///< rounds
  Whole xianshi{0};       ///< 1: a monster's information lists it
  Whole passiveType;      ///< what triggers it
  Whole jinengleixing;    ///< the kind of card: 1 to 6
  Whole shanghaileixing;  ///< the kind of damage: 1 to 9, 0 for none
  Whole xiyoudu;          ///< rarity
  Whole aim;              ///< see `SkillTargetType`
  Whole spxiaohao;        ///< energy: a number, `kCostsAll` or `kCostsValueOfLevel`
  Whole counterattack;
  Whole yanse;     ///< the colour of its value in texts
  Whole baifenbi;  ///< 1: its value is a percentage; 2: its text has no value
  Whole qianzhi;   ///< the skill to learn first, 0 for none
  CellText att;    ///< the animation of the attack
  Numbers links;   ///< its value by level
  Numbers links2;
  Wholes buffids;
  Whole buffid;          ///< the same cell of a passive skill that gives one buff
  Wholes yitus;          ///< what a monster that will use it shows
  EffectRef effectid1T;  ///< the cast, then what follows it
  EffectRef effectid2T;
  EffectRef effectid3T;
  CellText explain;   ///< the whole description; `explainT` are its pieces
  Pieces explainT;    ///< the words before and after the value
  Pieces explainUT;   ///< first: what its figure is, "伤害", "回盾" or "附加伤害"
  Pieces explainUIT;  ///< the words of the card
};

/// What many cards of one kind in the deck give together.
struct SkillJCRow {
  Whole id;  ///< the kind of card
  Whole buffid;
  Numbers xiaoguo;  ///< with 3, 6 and 8 cards
  Numbers tiaojian;
  Pieces explainT;
};

/// The price of a card by its rarity; in a talent tree, the place of a skill.
struct SkillKuRow {
  Whole id;
  Whole duihuan;
  Wholes qianzhiSkill;
  CellText lie;
};

/// The skills of a profession.
struct SkillKu2Row {
  Whole id;  ///< the profession
  Wholes skillIDs;
  Wholes needStars;  ///< the star at which each of them opens
};

/// The skills that a hero may learn, in groups.
struct ZhuanJingRow {
  Whole id;
  Wholes lvLimtT;          ///< the level from which a group counts
  List<Wholes> skillIDsT;  ///< that group
};

/// A buff of a hero or a monster.
struct SkBuffRow {
  Whole buffid;
  CellText note;  ///< its name
  Whole type;     ///< what it changes
  Whole xianshi;  ///< how its value is shown
  Number value1;
  Whole effecttype;     ///< 1 once, 2 for some rounds
  Whole buffordebuff;   ///< 0: it harms
  Whole picID;          ///< its icon on a hero
  Whole picID1;         ///< on a monster
  Whole picID2;         ///< the effect on a monster that gets it
  Whole picID3;         ///< the icon in a monster's information
  Whole effect1;        ///< the picture of its name
  Whole effect2;        ///< the picture when it acts
  Pieces bufftipT;      ///< its description on monsters, in pieces around the values
  Pieces buffHeroTipT;  ///< on heroes
  Pieces buffRoomTipT;  ///< of a room
};

/// An effect in the bestiary.
struct TushuGuanRow {
  Whole buffid;
  Whole picID;
  CellText note;
  CellText bufftip;   ///< on monsters
  CellText bufftip1;  ///< on the hero
};

/// How a hero moves when he uses a skill.
struct SkillActionRow {
  Whole id;              ///< the skill
  List<Pieces> acTable;  ///< by kind of weapon, 1 to 6: the animations to choose from
};

/// What a team does in the arena.
struct SkillZuDuiRow {
  Whole id;
  CellText name;
  Whole skillID;
  Whole sound;
  Whole aim;             ///< which of the others it hits
  EffectRef effectid1T;  ///< on the attacker
  EffectRef effectid2T;  ///< on each one hit
};

/// A bloodline.
struct XueMaiCTRow {
  Whole ID;
  CellText name;
  CellText name2;         ///< what it does; "|" stands for its value
  CellText pieceMiaoshu;  ///< describes its fragments
  Whole shifou;           ///< 1: its value is a percentage
  Whole picID;            ///< what rises over the hero when it acts
  Whole imageID;          ///< its icon
  Whole imageID1;         ///< its card
  Whole levelmax;
  Numbers links;    ///< its value by level
  Wholes cailiaos;  ///< fragments to each level
  Wholes jinbis;    ///< gold to each level
};

/// A formation of the arena.
struct ZhenXingRow {
  Whole ID;
  CellText name;
  CellText name2;  ///< what it does; "|" stands for its value
  Whole shifou;    ///< 1: its value is a percentage
  Whole kezhi;     ///< the formation that it counters
  Whole levelmax;
  Whole itemID;   ///< its fragment
  Numbers links;  ///< its value by level
  Numbers ctlinks;
  Wholes cailiaos;  ///< fragments to each level
  Wholes jinbis;    ///< gold to each level
};

/// The skills above 300 of one kind of card (`jinengleixing`).
std::vector<int> getSkillIDsByType(const Config& sheets, int category);
/// The buffs that the bestiary lists.
std::vector<int> getAllEffectIDs(const Config& sheets);
int getSkillZuDuiCount(const Config& sheets);

}  // namespace app
