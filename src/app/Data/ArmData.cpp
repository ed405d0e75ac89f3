/*
 * Works out what a piece of equipment adds to a hero, from its own record and its row in the
 * sheet. The `getBase` methods share `growth`, which depends on the stars; the specialisation is
 * summed separately.
 */
#include "app/Data/ArmData.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/RoundDown.h"
#include "app/Data/Quantities.h"

namespace app {

Row<ArmRow> ArmData::conf() const {
  return config.find<ArmRow>(base->armID);
}

int ArmData::GetZJItemAddVal(eEffect_Attribute attribute) const {
  const ArmZjInfo& specialisation = base->zjInfo;
  double sum = 0;
  // Each star opens one more entry, as far as the list goes.
  for (int star = 1; star <= base->armStar && star <= int(specialisation.zjAttrs.size()); ++star) {
    const ArmZjAttr& entry = specialisation.zjAttrs[size_t(star) - 1];
    const auto row = config.find<MagicAttrRow>(entry.atrrID);
    if (!row || row->effectAttri != attribute) continue;
    const double value = row->values.nth(1) + row->zengliang * (specialisation.zjLevel - 1);
    // A value of 14 with `xilianPer` 50 counts as 21. Fractions are kept until the sum is
    // complete: 1.5 twice gives 3, not 2.
    sum += value + value * entry.xilianPer / 100;
  }
  return roundDown(sum);
}

double ArmData::growth(Quantity quantity) const {
  const auto row = conf();
  if (!row || base->armStar == 0) return 0;
  const Numbers& gain = (*row).*rowOf(quantity).growth;
  // With gains of 5 and 2, three stars give 5 + 2 * 2 = 9.
  return gain.nth(1) + (base->armStar - 1) * gain.nth(2);
}

double ArmData::getBaseHpUp() const {
  return growth(Quantity::HitPoints);
}

double ArmData::getBaseAttackUp() const {
  return growth(Quantity::Attack);
}

double ArmData::getBaseMaxhujiaUp() const {
  return growth(Quantity::Shield);
}

double ArmData::getBaseHuidunUp() const {
  return growth(Quantity::ShieldRegained);
}

double ArmData::getBaseYuansuUp() const {
  return growth(Quantity::Magic);
}

double ArmData::getBaseFanjiUp() const {
  return growth(Quantity::Counter);
}

Wholes ArmData::getActiveList() const {
  const auto row = conf();
  return row ? row->jiesuos : Wholes{};
}

}  // namespace app
