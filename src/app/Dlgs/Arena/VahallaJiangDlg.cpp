/*
 * Shows what the player's place on the ladder earns, beside the next better tier, and lets him
 * claim it. Two followers keep the view current: one redraws the tiers from the place, the other
 * switches between the claim button and the claimed mark. A claim goes out as a request, and its
 * successful answer opens the reward pop-up.
 */
#include "app/Dlgs/Arena/VahallaJiangDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

void showTier(Layout& view, std::initializer_list<std::string_view> holders, const ArenaAwardRow& tier) {
  placeRewards<ItemGrid>(view, holders,
                         Rewards().gold(tier.jinbi).gems(tier.baoshi).item(tier.item1).item(tier.item2),
                         ItemGrid::Count::Always);
}

/// 0: not ranked.
int ownPlace() {
  // In this record `roleID` holds the place on the ladder. A missing record gives 0 as well, so
  // callers have one case for "not ranked".
  return herodatamgr.rankInfo ? int(herodatamgr.rankInfo->roleID) : 0;
}

void showTiers(Layout& view, int place) {
  const bool ranked = place > 0;
  view.text("mingci").set(ranked ? concat("第 ", place, " 名") : "未上榜");
  view.button("lingqu").setUsable(ranked);
  view.widget("unranked").setVisible(!ranked);
  view.widget("diyi").setVisible(place == 1);
  // Hidden before the early returns, so that a redraw for the first place, or for a place without
  // a tier, does not keep the better tier of the last one.
  view.hide("kehuode");
  const auto tier = ranked ? getArenaAward(config, place) : nullptr;
  if (!tier) return;
  showTier(view, {"tubiao1", "tubiao2", "tubiao3", "tubiao4"}, *tier);
  // Nothing is better than the first place, so the second group stays hidden.
  if (place == 1) return;

  view.show("kehuode");
  // Better tiers have smaller ids: from tier 3 this looks up tier 2.
  const auto better = config.find<ArenaAwardRow>(tier->ID - 1);
  if (!better) return;
  view.text("mingci2").set(int(better->level.nth(2)));
  showTier(view, {"tubiao1_1", "tubiao2_1", "tubiao3_1", "tubiao4_1"}, *better);
}

void showClaimed(Layout& view) {
  const bool claimed = playerdata.vahallaGateInfo.curGate > 0;
  view.widget("yilingqu").setVisible(claimed);
  // The button also goes while a claim is pending, so that a second tap cannot send another.
  view.widget("lingqu").setVisible(!claimed && !pendingRequests.has<ClaimRankReward>());
}

}  // namespace

void VahallaJiangDlg::show() {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/pvpjiangliUI.json");
  popIn(view);
  follow(view, ownPlace, [&view](int place) { showTiers(view, place); });
  follow(view, [&view] { showClaimed(view); });

  view.button("lingqu").onClick([&view] {
    ask(ClaimRankReward{});
    // Must follow `ask`: only then does the new claim count as pending and hide the button.
    showClaimed(view);
  });
  closeOn(view.button("guanbi"));
  onAnswer<ClaimRankReward>([this](const auto&, const auto& reply) {
    if (reply.result == 0) showRankRewards(reply.retAwardItems, *this);
  });
}

}  // namespace app
