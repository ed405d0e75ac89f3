/*
 * Draws one row of the family road and sends its claims. The constructor fills in the fixed parts,
 * then follows the stored claim flag together with isCanGetAward, so that button and rewards
 * change with the player's data. The free and the privileged claim send the same ClaimFamilyRoad
 * request with the row's level. The row never sets the flag itself; it only reads it from
 * playerdata.
 */
#include "app/Dlgs/Family/FamilyAwardBar.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Common/Constants/TaskTypes.h"
#include "app/Data/PlayerData.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// What stands at the end of a level's row.
std::string_view buttonOf(int claimed) {
  if (claimed == LevelClaim::Both) return "yilinqu";
  return claimed == LevelClaim::First ? "jixu" : "lingqu";
}

}  // namespace

FamilyAwardBar::FamilyAwardBar(int lev) : lev_(lev), view_(addLayout("ui/jiazuUI2.json")) {
  // A claim needs lev_ to be below the player's level, so the row shows the level to reach: the
  // row of level 4 reads 5.
  view_.text("dianshu").set(lev + 1, "级");
  if (const auto row = config.find<MainRow>(lev)) rewards_.place(view_, *row);
  const auto progress = [this] {
    return std::pair(playerdata.getLevelAwardFlags.get(lev_), isCanGetAward());
  };
  follow(*this, progress, [this](const auto& progress) {
    const auto [state, claimable] = progress;
    const bool claimed = state == LevelClaim::First || state == LevelClaim::Both;
    view_.widget("tiao").setVisible(claimed || claimable);
    // A state other than First or Both falls to "lingqu", which the next line makes usable only
    // when the claim is open.
    view_.showOnly(buttonOf(state), {"lingqu", "jixu", "yilinqu"});
    view_.button("lingqu").setUsable(claimable);
    rewards_.tick(state);
  });

  view_.button("lingqu").onClick([this] { onGetAwardBtn(); });
  view_.button("jixu").onClick([this] { onGetJiXuAwardBtn(); });
}

bool FamilyAwardBar::isCanGetAward() const {
  return playerdata.getLevelAwardFlags.get(lev_) == LevelClaim::None &&
         lev_ < playerdata.roleInfo.basicInfo.level;
}

Node& FamilyAwardBar::getBtn() {
  return view_.button("lingqu");
}

void FamilyAwardBar::onGetAwardBtn() {
  ask(ClaimFamilyRoad{lev_});
}

void FamilyAwardBar::onGetJiXuAwardBtn() {
  if (playerdata.IsHasTheTequan(PrivilegeId::FamilyRoad)) ask(ClaimFamilyRoad{lev_});
}

}  // namespace app
