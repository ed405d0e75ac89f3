#pragma once
#include "app/Data/HeroRecord.h"

namespace app {

/// What each source adds to one attribute of a hero: equipment, inheritance, birth, profession, skills. The
/// combat numbers are made of these.
class HeroAttributes : public HeroRecord {
 public:
  using HeroRecord::HeroRecord;
  using Attribute = eEffect_Attribute;

  // Percent and flat value of one piece, of all that he wears, and the two together as a whole number.
  static double getEquipPer(Attribute attribute, const WornEquip& piece);
  static double getEquipVal(Attribute attribute, const WornEquip& piece);
  double equipPer(Attribute attribute) const;
  double equipVal(Attribute attribute) const;
  int GetEquipValAddByType(Attribute attribute) const;

  int getJichengAttr(Attribute attribute) const;            ///< inherited
  double GetTheTianfuAttriPer(Attribute attribute) const;   ///< percent, by inherited talents
  double GetXingAndXueAttrByID(Attribute attribute) const;  ///< by constellation and blood type
  double armAttr(Attribute attribute) const;                ///< by the specialisation of his profession

  /// What a skill adds to an amount while it is placed.
  double GetSkillAtt(int skillID, double amount) const;
  /// The value of a placed skill at its level, else 0.
  double skillValue(int skillID) const;
  /// Up to level 3 a skill gives at least its level.
  static double getValue(int level, double value);
};

}  // namespace app
