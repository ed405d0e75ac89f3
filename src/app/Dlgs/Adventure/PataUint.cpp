/*
 * Draws one floor of the tower with its number and its cleared or open look. While it is open, it
 * also lays out reward icons from the floor's config row.
 */
#include "app/Dlgs/Adventure/PataUint.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kRewardStep = 110;

/// From right to left.
void showRewards(Node& area, const LayerRow& floor) {
  Rewards rewards = Rewards().gold(floor.jiangli2);
  for (const Reward& item : floor.rewardItem) rewards.item(item);
  // The first icon stands half a step in from the right edge: in an area 440 wide the places are
  // 385, 275, 165 and 55.
  Vec2 place{area.size().x - kRewardStep / 2, area.size().y / 2};
  for (const RewardItem& reward : rewards.list()) {
    area.add<ItemGrid>(reward).fitWidth(area.size().y).setPosition(place);
    place.x -= kRewardStep;
  }
}

}  // namespace

PataUint::PataUint(const MapRow& gate, int index, bool cleared) {
  Layout& view = addLayout("ui/wujingaota2UI.json");
  // The number goes on from the gate's own offset: with cengshu1 at 20, index 3 reads 23.
  view.text("cengshutxt").set("第", gate.cengshu1 + index, "层");
  // Only the last floor of the gate has it.
  view.widget("boss1").setVisible(index == gate.cengshu);
  view.show(cleared ? "putong2" : "putong1");
  view.widget("diban").setVisible(!cleared);
  if (const auto floor = config.find<LayerRow>(gate.cengIDs.nth(index)); floor && !cleared)
    showRewards(view.widget("jiangli"), *floor);
}

}  // namespace app
