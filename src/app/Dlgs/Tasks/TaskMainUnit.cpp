/*
 * Builds a main task's row on TaskBar by placing its configured rewards and then, if a holder is
 * left, the first piece of equipment.
 */
#include "app/Dlgs/Tasks/TaskMainUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Layout.h"

namespace app {

TaskMainUnit::TaskMainUnit(int taskid, std::function<void()> claimed)
    : TaskBar("ui/renwuUI_3.json", "diban", taskid, std::move(claimed)) {
  const auto row = config.find<TaskRow>(taskid);
  Rewards rewards;
  rewards.gold(row->money).gems(row->IB).item(row->items).item(row->item1s).shards(row->pieces);
  const size_t taken =
      placeRewards<LevelAwardUnit>(view(), {"tubiao1", "tubiao2", "tubiao3"}, rewards).size();

  const int piece = row->equips.nth(1);
  // Takes the holder after the last one used: with two rewards placed, the piece goes into
  // tubiao3. If the layout has no such holder, the piece is not drawn.
  Widget* holder = view().find(concat("tubiao", taken + 1));
  if (piece == 0 || !holder) return;
  holder->add<ItemGrid>(RewardItem{.itemID = piece, .itemNum = 1, .equipLevel = 1})
      .fitWidth(holder->size().x)
      .center();
}

}  // namespace app
