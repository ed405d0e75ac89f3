/*
 * Draws a profession's cell and keeps it current: the follower works out whether the next star is
 * affordable, then updates the icon, the stars or lock, and the badge. The same test is open to
 * other code as isAbleUnlock.
 */
#include "app/Dlgs/Portraits/ArmUnit.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void showProfessionIcon(Widget& view, const ArmData& profession, bool affordable) {
  // Without a config row the name and picture are left as they are.
  if (const auto row = profession.conf()) {
    view.text("mingtxt").set(row->name);
    showPicture(view.panel("tubiao"), row->tubiao1);
  }
  const int stars = profession.base->armStar;
  view.text("dengji").set(stars);
  view.showOnly(stars > 0 ? "lv" : affordable ? "suo2" : "suo", {"lv", "suo", "suo2"});
}

ArmUnit::ArmUnit(std::shared_ptr<const ArmData> profession, Attention attention)
    : view_(addLayout("ui/zhiyetubiaoUI.json")) {
  // The capture copies the shared pointer, so the record lives as long as the follower.
  follow(*this, [=, this] {
    const bool affordable = isAbleUnlock(*profession);
    showProfessionIcon(view_, *profession, affordable);
    showBadge(view_.panel("tanhao"), affordable && attention == Attention::Shown);
  });
}

ArmUnit* ArmUnit::showIn(Node& holder, int armID, Attention attention) {
  holder.removeChildren();
  const auto profession = armdatamgr.getArmByID(armID);
  // The holder has been emptied by now, so an unknown profession leaves it blank.
  if (!profession) return nullptr;
  ArmUnit& cell = holder.add<ArmUnit>(profession, attention);
  cell.center();
  return &cell;
}

bool ArmUnit::isAbleUnlock(const ArmData& profession) {
  const ArmInfo& held = *profession.base;
  const auto row = profession.conf();
  if (!row || held.armStar >= claims::kMostStars) return false;
  // The first star has its own price and all later ones share the second. With needPieces of 10
  // and 20, a profession at 0 stars needs 10 shards and one at 3 stars needs 20.
  const int cost = held.armStar == 0 ? 1 : 2;
  return held.armPices >= row->needPieces.nth(cost) &&
         playerdata.roleInfo.basicInfo.money >= row->needMoneys.nth(cost);
}

void ArmUnit::hideName() {
  view_.hide("mingzi").hide("mingtxt");
}

}  // namespace app
