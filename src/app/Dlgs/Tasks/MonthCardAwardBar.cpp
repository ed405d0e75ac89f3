/*
 * Builds the row of one sign-in day. Number and rewards are set once from the config, while a
 * follower picks the state widget from the player's flags and the day now due. A tap on the claim
 * button only sends the request; the row changes when the record does.
 */
#include "app/Dlgs/Tasks/MonthCardAwardBar.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/Claims.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kAdvertisedDay = 2;

Rewards rewardsOf(const QiandaoRow& day) {
  Rewards rewards;
  rewards.gold(day.jinbi).gems(day.baoshi);
  for (const Reward& shards : day.armPieces) rewards.shards(shards);
  return rewards.item(day.items);
}

}  // namespace

MonthCardAwardBar::MonthCardAwardBar(int dayInd) {
  Layout& view = addLayout("ui/yuekaUI2.json");
  view.text("dianshu").set(dayInd);
  view.widget("dianshu_0").setVisible(dayInd == kAdvertisedDay);
  if (const auto row = config.find<QiandaoRow>(dayInd))
    placeRewards<LevelAwardUnit>(view, {"jiangli1", "jiangli2", "jiangli3", "jiangli4"}, rewardsOf(*row));

  follow(*this, [&view, dayInd] {
    const bool claimed = entry(playerdata.getSignAwardFlags, dayInd) == 1;
    // The claimed flag is tested first, so a day already taken shows as such even if signInDay
    // still names it. A day that is neither falls through to "w".
    view.showOnly(claimed                         ? "yilinqu"
                  : claims::signInDay() == dayInd ? "lingqu"
                                                  : "w",
                  {"lingqu", "yilinqu", "w"});
  });
  view.button("lingqu").onClick([dayInd] { ask(ClaimSignInDay{dayInd}); });
}

}  // namespace app
