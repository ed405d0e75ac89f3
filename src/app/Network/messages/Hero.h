#pragma once
#include "app/Common/Constants/Attributes.h"
#include "app/Common/Constants/Moments.h"
#include "app/Common/Constants/RequestKinds.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Network/messages/Buffs.h"
#include "app/Network/messages/Cards.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Message.h"

// The heroes of the family, above all the one who is out in the maze.
namespace app {

/// What a hero inherited.
struct JichengAttrs {
  OrderedMap<eEffect_Attribute, int> jichengAttrs;
  std::vector<int> tianfuIDs;
};

/// A hero: the own one, a child, a fallen one, one of another family.
struct HeroInfo {
  uint32_t onlyID = 0;
  int heroID = 0;  ///< row of the heroes table
  std::string heroName;
  int heroArm = 0;  ///< profession, -1: none yet
  int pinzhi = 0;
  int isTrainHero = 0;  ///< 1: lent for a run of the training camp
  int curHP = 0;
  int huDun = 0;
  int curLevel = 0;  ///< from 0
  int curExp = 0;
  std::vector<int> liveupPoints;  ///< hit points, attack, magic, counter, shield, shield regained
  int liliang = 0;
  int zhili = 0;
  int minjie = 0;
  int naili = 0;
  std::vector<std::shared_ptr<SkillCardInfo>> zhuanJingInfo;  ///< skill cards
  int zhuanJingPoint = 0;
  std::vector<std::shared_ptr<WornEquip>> equips;
  std::vector<int> xingzuoXues;  ///< constellation and blood type
  JichengAttrs jichengAttrs;
  std::vector<int> jichengSkill;  ///< inherited skills
  std::vector<int> avatars;
};

/// The heroes by unique id. One of the first replies, and a push.
struct HeroList {
  static constexpr int id = 971;
  OrderedMap<uint32_t, std::shared_ptr<HeroInfo>> heros;          ///< the first to arrive is the current hero
  OrderedMap<uint32_t, std::shared_ptr<HeroInfo>> unSelectHeros;  ///< children, one becomes the heir
  std::vector<tagBuff> heroBuffs;
};

struct AppearanceChanged {
  static constexpr int id = 1008;
  std::vector<int> newAvatar;
};

struct HeroDied {
  static constexpr int id = 1124;
  uint32_t deadHeroId = 0;  ///< the unique id of the hero
};

struct HeroExpChanged {
  static constexpr int id = 1300;
  uint32_t onlyID = 0;
  int exp = 0;
  int lev = 0;  ///< from 0
  eExp_When_Update whenUpdate{};
};

struct HeroEquipsChanged {
  static constexpr int id = 1301;
  uint32_t heroID = 0;  ///< the unique id of the hero
  std::vector<std::shared_ptr<WornEquip>> updateEquips;
};

/// Two pushes in one: what the hero inherited now, and an attribute that floats up over the board.
/// Either half may be empty.
struct InheritedAttrsChanged {
  static constexpr int id = 1303;
  uint32_t heroID = 0;  ///< the unique id of the hero
  JichengAttrs jichengAttrs;
  eEffect_Attribute attrID{};
  int addVal = 0;
};

struct HeroHpAndArmorSet {
  static constexpr int id = 1304;
  uint32_t onlyID = 0;
  int curHP = 0;
  int curArmor = 0;
};

struct HeroRecordChanged {
  static constexpr int id = 1305;
  uint32_t heroID = 0;  ///< the unique id of the hero
  std::shared_ptr<HeroInfo> info;
};

struct HeroCardsChanged {
  static constexpr int id = 1306;
  uint32_t heroID = 0;  ///< the unique id of the hero
  int avaiZjPoint = 0;  ///< the new `zhuanJingPoint`
  std::vector<std::shared_ptr<SkillCardInfo>> zhuanJingInfo;
};

struct HeroBasicAttrsChanged {
  static constexpr int id = 1307;
  uint32_t onlyID = 0;
  int liliang = 0;
  int zhili = 0;
  int minjie = 0;
  int naili = 0;
};

struct LevelUpGains {
  static constexpr int id = 1309;
  std::vector<int> addAttris;  ///< in the order of `HeroInfo::liveupPoints`
};

struct HeroCardEntriesChanged {
  static constexpr int id = 1313;
  uint32_t onlyID = 0;                                ///< the hero
  std::vector<std::shared_ptr<SkillCardInfo>> zjSks;  ///< each replaces the card of its unique id
};

struct GrowthPointsChanged {
  static constexpr int id = 1317;
  std::vector<int> liveupPoints;
};

/// Hit points that show when their moment comes.
struct HeroHpHeld {
  static constexpr int id = 1320;
  int curHP = 0;
  eHP_When_Update updateWhen{};
};

struct HeroShieldHeld {
  static constexpr int id = 1321;
  int curHudun = 0;
  eHP_When_Update updateWhen{};
};

/// Hit points of the current hero that show at once.
struct HeroHpSet {
  static constexpr int id = 1324;
  int curHP = 0;
};

/// Replaces the buffs of the current hero.
struct HeroBuffList {
  static constexpr int id = 1325;
  std::vector<tagBuff> heroBuffs;
};

/// What is about to take effect on the hero's side.
struct HeroEffectList {
  static constexpr int id = 1349;
  HeroEffect xgType{};
  Passive_Skill_Type upWhen{};
  std::vector<int> effectIDs;
};

struct ReviveHero {
  static constexpr int id = 1121;
  using Reply = struct ReviveHeroResult;
  ReviveKind kind{};
};

struct ReviveHeroResult {
  static constexpr int id = 1122;
  ReviveOutcome result{kAbsent};
};

}  // namespace app
