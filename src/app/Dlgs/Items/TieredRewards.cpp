/*
 * Splits one row of cells at firstRewards_: a first claim ticks the cells below it, and those from
 * it on get a "jinjie" mark.
 */
#include "app/Dlgs/Items/TieredRewards.h"

#include "app/Common/Constants/TaskTypes.h"
#include "platform/base/Concat.h"

namespace app {

void TieredRewards::placeCells(Widget& view, const Rewards& rewards) {
  allUnits_ = placeRewards<LevelAwardUnit>(view, {"jiangli1", "jiangli2", "jiangli3"}, rewards);
  // With two free rewards and three cells, only "jinjie3" is shown.
  for (size_t i = firstRewards_; i < allUnits_.size(); ++i)
    view.widget(concat("jinjie", i + 1)).setVisible(true);
}

void TieredRewards::tick(int claimed) {
  for (size_t i = 0; i < allUnits_.size(); ++i)
    if (claimed == LevelClaim::Both || (claimed == LevelClaim::First && i < firstRewards_))
      allUnits_[i]->setHasGet();
}

}  // namespace app
