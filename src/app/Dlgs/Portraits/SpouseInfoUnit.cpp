/*
 * Makes one portrait card from either a spouse candidate or a hero. Both public constructors
 * reduce their record to a name, a profession, a quality and bare looks, and hand these to the
 * private one, which fills the layout. After that only the selection frame changes.
 */
#include "app/Dlgs/Portraits/SpouseInfoUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Spouse.h"
#include "platform/widgets/Layout.h"

namespace app {

SpouseInfoUnit::SpouseInfoUnit(const SpouseInfo& candidate)
    : SpouseInfoUnit(candidate.heroName, candidate.armID, qualityOf(candidate), bareLooksOf(candidate)) {}

SpouseInfoUnit::SpouseInfoUnit(const HeroInfo& hero)
    : SpouseInfoUnit(hero.heroName, hero.heroArm, hero.pinzhi, bareLooksOf(hero)) {}

SpouseInfoUnit::SpouseInfoUnit(std::string_view name, int armID, int quality, const HeroLooks& looks)
    : view_(addLayout("ui/peioutouxiangUI.json", "Panel_56")) {
  showNamePlate(view_, name, quality);
  showQualityFrame(view_, "kuang1_", quality);
  addBust(view_.panel("moxing1"), looks);
  // showIn may return null, so the name is hidden only on a unit that was made.
  if (ArmUnit* profession = ArmUnit::showIn(view_.panel("zhiye"), armID)) profession->hideName();
}

// Static, so that the delegating constructor can call it before the object exists. A candidate
// without a row counts as 1, and so does a row with the value 11; other values pass unchanged.
int SpouseInfoUnit::qualityOf(const SpouseInfo& candidate) {
  constexpr int kCountsAsLowest = 11;
  const auto row = config.find<HaoganRow>(candidate.spouseID);
  return row && row->pinzhi != kCountsAsLowest ? int(row->pinzhi) : 1;
}

void SpouseInfoUnit::setunSelect(bool frameVisible) {
  view_.widget("xuankuang").setVisible(frameVisible);
}

}  // namespace app
