/*
 * Keeps the hub's top bar in step with the player's data through follow(). Name, badge and level
 * are watched together as one value, apart from the experience, so that gaining experience alone
 * does not rebuild the badge. The followers hold a reference to the bar and are attached to it.
 */
#include "app/Main/FamilyBar.h"

#include <algorithm>
#include <tuple>

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

void showNameAndBadge(Layout& topBar) {
  const RoleRecord& role = playerdata.roleInfo;
  topBar.text("jiazumingcheng_0").set(role.nickName, "家族");
  Panel& holder = topBar.panel("jiazuhuizhang");
  // This runs again after a change, so the old badge is removed first. An id of 0 means no badge
  // and leaves the holder empty.
  holder.removeChildren();
  if (role.huizhangID != 0) holder.add<huizhangUnit>(role.huizhangID).setLev(role.basicInfo.level).center();
}

void UpdateExpSlider(Layout& topBar) {
  const RoleBasicInfo& info = playerdata.roleInfo.basicInfo;
  const auto row = config.find<MainRow>(info.level);
  const int needed = row ? row->mainexp : 0;
  // 30 of 120 gives 25, and 150 of 120 is held at 100. A level without a row counts as needing 0,
  // which shows a full bar instead of dividing by zero.
  topBar.bar("exp").setPercent(needed > 0 ? std::min(100.0, 100.0 * info.curExp / needed) : 100);
  topBar.text("lvshu").set(info.curExp, "/", needed);
}

}  // namespace

void followFamily(Layout& topBar) {
  const auto nameAndBadge = [] {
    const RoleRecord& role = playerdata.roleInfo;
    return std::tuple(role.nickName, role.huizhangID, role.basicInfo.level);
  };
  follow(topBar, nameAndBadge, [&topBar](const auto&) { showNameAndBadge(topBar); });
  follow(topBar, [&topBar] { UpdateExpSlider(topBar); });
}

Running followMoney(Layout& topBar) {
  return follow(topBar, [&topBar] {
    topBar.text("gemTxt_0").set(playerdata.getGoldString());
    topBar.text("goldTxt_0").set(playerdata.getMoneyString());
  });
}

}  // namespace app
