#pragma once
#include "app/Common/Constants/Moments.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Message.h"

// Blows between the hero and the monsters.
namespace app {

/// One side of an exchange.
struct SpellInfo {
  int spellerPos = 0;
  int targetPos = 0;
  int spellerSkillID = 0;  ///< 0: this side did nothing
  int hurtVal = 0;
  int armorHurt = 0;
  int isCrit = 0;  ///< see `BlowLuck`
  int isHit = 0;
  int isShan = 0;  ///< dodged, see `BlowLuck`
  int isDikang = 0;
  int isKezhi = 0;
  int skillAddBuffID = 0;
  int attType = 0;  ///< damage type
};

// Stand in a HeroAction where a card sends its place.
inline constexpr int kTouchChest = 98;  ///< a monster that is disguised as one
inline constexpr int kNormalAttack = 99;

/// The hero strikes or plays a card. Answered by HeroAttackResult, HeroSpellResult or HeroAreaSkillResult.
struct HeroAction {
  static constexpr int id = 1126;
  int targetGrid = 0;  ///< kHeroGrid: the hero, 0: all enemies
  int skill = 0;       ///< 1 to 9: place in the deck, `kTouchChest` or `kNormalAttack`
};

/// After a normal attack.
struct HeroAttackResult {
  static constexpr int id = 1127;
  int result = kAbsent;
  SpellInfo attck;          ///< the hero
  SpellInfo counterattack;  ///< the monster
};

/// After a skill that doesn't strike.
struct HeroSpellResult {
  static constexpr int id = 1148;
  ActionOutcome result{kAbsent};
  int spellerSkillID = 0;
  int spellerPos = kNoGrid;
  int targetPos = kNoGrid;
};

/// After a skill that strikes.
struct HeroAreaSkillResult {
  static constexpr int id = 1149;
  int spellerSkillID = 0;
  std::vector<SpellInfo> spellInfos;  ///< in pairs: blow, answer
  std::vector<int> tagGrids;
  std::vector<int> desSoilGrids;  ///< walls that fell
};

struct FollowUpAttack {
  static constexpr int id = 1160;
  int gridNO = 0;
  int skillID = 0;  ///< row of the skills table
};

struct MonsterAttack {
  static constexpr int id = 1120;
  SpellInfo attck;          ///< the hero's answer
  SpellInfo counterattack;  ///< the monster's blow
};

struct EnergyChanged {
  static constexpr int id = 1255;
  int allNum = 0;  ///< energy after the change
  EnergyMoment whenUpdate{};
  int toGrid = kNoGrid;
  int addNum = 0;
};

struct SkillExpGained {
  static constexpr int id = 1254;
  eExp_And_LevelUp whenUpdate{};
  int toGrid = kNoGrid;  ///< a cell, or for `Profession_Skill` a place of the skill bar
  int addNum = 0;
};

}  // namespace app
