#pragma once
#include <string_view>

// Attributes, damage types, skill types: their codes and how the screens name them.
// A code that a table does not know has an empty name and the picture 0.
namespace app {

/// Codes of the column `effectAttri` and of what a hero inherits.
enum class eEffect_Attribute {
  EFFECT_ATTRIBUTE_HP = 101,
  EFFECT_ATTRIBUTE_ALL_ATTACK = 102,
  EFFECT_ATTRIBUTE_PHYSICAL_ATTACK = 103,
  EFFECT_ATTRIBUTE_MAX_HUJIA = 104,
  EFFECT_ATTRIBUTE_HUJIA_ZENGFU = 105,
  EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU = 106,
  EFFECT_ATTRIBUTE_HURT_ZENGFU = 107,
  EFFECT_ATTRIBUTE_CRIT = 108,
  EFFECT_ATTRIBUTE_CRIT_RATE = 109,
  EFFECT_ATTRIBUTE_DODGE = 110,
  EFFECT_ATTRIBUTE_DODGE_RATE = 111,
  EFFECT_ATTRIBUTE_HIT = 112,
  EFFECT_ATTRIBUTE_ADD_HIT_PER = 113,
  EFFECT_ATTRIBUTE_TOUGHNESS = 114,
  EFFECT_ATTRIBUTE_REFUN_ATTACK = 115,
  EFFECT_ATTRIBUTE_YAZHI_HURT_ADD = 116,
  EFFECT_ATTRIBUTE_REDUCE_CRIT_RATE = 117,  ///< lowers, shown with a minus sign
  EFFECT_ATTRIBUTE_LIANJI_HURT_ADD = 118,
  EFFECT_ATTRIBUTE_BAOJI_HURT_ADD = 119,
  // 120 + damage type
  EFFECT_ATTRIBUTE_DAJI_HURT_ADD = 121,
  EFFECT_ATTRIBUTE_CHUANCI_HURT_ADD = 122,
  EFFECT_ATTRIBUTE_PIKAN_HURT_ADD = 123,
  EFFECT_ATTRIBUTE_HUO_HURT_ADD = 124,
  EFFECT_ATTRIBUTE_SHUI_HURT_ADD = 125,
  EFFECT_ATTRIBUTE_TU_HURT_ADD = 126,
  EFFECT_ATTRIBUTE_FENG_HURT_ADD = 127,
  EFFECT_ATTRIBUTE_AN_HURT_ADD = 128,
  EFFECT_ATTRIBUTE_GUANG_HURT_ADD = 129,
  EFFECT_ADD_TOUXI_HURT = 130,
  EFFECT_ATTRIBUTE_DEC_HIT_PER = 132,  ///< lowers, shown with a minus sign
};

std::string_view eEffect_Attribute_Name(eEffect_Attribute attribute);

/// By the column `position2` of the equipment.
std::string_view eEquip_Type_Name(int position2);

/// A damage type: `shanghaileixing`, `gongjileixing`, `ruodian`, `attType`.
struct DamageTypeRow {
  int type = 0;
  std::string_view name;
  int icon = 0;        ///< rows of the image table
  int attackIcon = 0;  ///< the same for a normal attack
  int deckBuff = 0;    ///< bonus of a deck that is full of it
};
const DamageTypeRow& damageType(int type);

inline std::string_view eStrong_Week_Name(int type) {
  return damageType(type).name;
}
inline int eSkill_Week_ID(int type) {
  return damageType(type).icon;
}
inline int eSkill_UI_Week_ID(int type) {
  return damageType(type).attackIcon;
}
inline int eStrong_Week_BuffID(int type) {
  return damageType(type).deckBuff;
}

/// A skill type: `jinengleixing`.
struct SkillTypeRow {
  int type = 0;
  std::string_view name;
  int icon = 0;
  int deckBuff = 0;
};
const SkillTypeRow& skillType(int type);

inline std::string_view eShuxing_Week_Name(int type) {
  return skillType(type).name;
}
inline int eShuxing_Week_ID(int type) {
  return skillType(type).icon;
}
inline int eShuxing_Week_BuffID(int type) {
  return skillType(type).deckBuff;
}

}  // namespace app
