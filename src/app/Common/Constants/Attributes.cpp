/*
 * Translates numeric codes of attributes, equipment, damage types and skill types into names,
 * icons and deck buffs. All of it lies in constant tables: equipment names are found by position,
 * everything else by comparing codes from the first entry on. An unknown code leads to an empty
 * name or an all-zero row, so callers need no check before they read the result.
 */
#include "app/Common/Constants/Attributes.h"

#include <cstddef>

namespace app {
namespace {

struct AttributeName {
  eEffect_Attribute code;
  std::string_view name;
};

using enum eEffect_Attribute;
// Found by code, so the order is free and gaps do no harm: 131 has no entry and gets an empty
// name. The minus sign of the lowering attributes is not part of the name.
constexpr AttributeName kAttributeNames[] = {
    {EFFECT_ATTRIBUTE_HP, "生命"},
    {EFFECT_ATTRIBUTE_ALL_ATTACK, "攻击和魔力"},
    {EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, "攻击"},
    {EFFECT_ATTRIBUTE_MAX_HUJIA, "护盾上限"},
    {EFFECT_ATTRIBUTE_HUJIA_ZENGFU, "回盾"},
    {EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, "魔力"},
    {EFFECT_ATTRIBUTE_HURT_ZENGFU, "伤害"},
    {EFFECT_ATTRIBUTE_CRIT, "暴击"},
    {EFFECT_ATTRIBUTE_CRIT_RATE, "暴击率"},
    {EFFECT_ATTRIBUTE_DODGE, "闪避"},
    {EFFECT_ATTRIBUTE_DODGE_RATE, "闪避率"},
    {EFFECT_ATTRIBUTE_HIT, "命中"},
    {EFFECT_ATTRIBUTE_ADD_HIT_PER, "命中率"},
    {EFFECT_ATTRIBUTE_TOUGHNESS, "韧性"},
    {EFFECT_ATTRIBUTE_REFUN_ATTACK, "反击"},
    {EFFECT_ATTRIBUTE_YAZHI_HURT_ADD, "压制伤害"},
    {EFFECT_ATTRIBUTE_REDUCE_CRIT_RATE, "降低被暴击率"},
    {EFFECT_ATTRIBUTE_LIANJI_HURT_ADD, "连击伤害"},
    {EFFECT_ATTRIBUTE_BAOJI_HURT_ADD, "暴击伤害"},
    {EFFECT_ATTRIBUTE_DAJI_HURT_ADD, "打击伤害"},
    {EFFECT_ATTRIBUTE_CHUANCI_HURT_ADD, "穿刺伤害"},
    {EFFECT_ATTRIBUTE_PIKAN_HURT_ADD, "劈砍伤害"},
    {EFFECT_ATTRIBUTE_HUO_HURT_ADD, "火伤害"},
    {EFFECT_ATTRIBUTE_SHUI_HURT_ADD, "水伤害"},
    {EFFECT_ATTRIBUTE_TU_HURT_ADD, "土伤害"},
    {EFFECT_ATTRIBUTE_FENG_HURT_ADD, "风伤害"},
    {EFFECT_ATTRIBUTE_AN_HURT_ADD, "暗伤害"},
    {EFFECT_ATTRIBUTE_GUANG_HURT_ADD, "光伤害"},
    {EFFECT_ADD_TOUXI_HURT, "偷袭伤害"},
    {EFFECT_ATTRIBUTE_DEC_HIT_PER, "降低敌人命中率"},
};

// The position in the array is the code, so the empty entries at 0 and 7 to 10 must stay: they
// keep the three armours at 11 to 13.
constexpr std::string_view kEquipTypeNames[] = {"", "重武器", "剑", "匕首", "法杖", "弩",   "弓",
                                                "", "",       "",   "",     "重甲", "中甲", "轻甲"};

// The numbers run along with the type: type 4 has icon 9110 + 4, attack icon 9100 + 4 and buff 510
// + 4. Type 10 has no icon for a normal attack, hence the 0.
constexpr DamageTypeRow kDamageTypes[] = {
    // type, name, icon, icon of a normal attack, buff of the deck
    {1, "打击", 9111, 9101, 511}, {2, "穿刺", 9112, 9102, 512}, {3, "劈砍", 9113, 9103, 513},
    {4, "火", 9114, 9104, 514},   {5, "水", 9115, 9105, 515},   {6, "土", 9116, 9106, 516},
    {7, "风", 9117, 9107, 517},   {8, "暗", 9118, 9108, 518},   {9, "光", 9119, 9109, 519},
    {10, "混合", 9120, 0, 520},
};

constexpr SkillTypeRow kSkillTypes[] = {
    // type, name, icon, buff of the deck
    {1, "战斗", 9121, 501}, {2, "防御", 9122, 502}, {3, "生存", 9123, 503},
    {4, "隐秘", 9124, 504}, {5, "魔能", 9125, 505}, {6, "虔诚", 9126, 506},
};

template <size_t N>
std::string_view entry(const std::string_view (&names)[N], int place) {
  // With 14 names, 13 is the last valid place; 14 and -1 both give an empty name, as do the gaps
  // within the table.
  return place >= 0 && size_t(place) < N ? names[place] : std::string_view{};
}

template <class Row, size_t N>
const Row& rowOf(const Row (&rows)[N], int type) {
  // Static, because the function returns a reference: it must outlive the call just as the table
  // rows do. Its type is 0, which no table row uses.
  static constexpr Row kNone{};
  for (const Row& row : rows)
    if (row.type == type) return row;
  return kNone;
}

}  // namespace

std::string_view eEffect_Attribute_Name(eEffect_Attribute attribute) {
  for (const auto& [code, name] : kAttributeNames)
    if (code == attribute) return name;
  return {};
}

std::string_view eEquip_Type_Name(int position2) {
  return entry(kEquipTypeNames, position2);
}
const DamageTypeRow& damageType(int type) {
  return rowOf(kDamageTypes, type);
}
const SkillTypeRow& skillType(int type) {
  return rowOf(kSkillTypes, type);
}

}  // namespace app
