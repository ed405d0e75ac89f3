/*
 * Shows up to six pieces of loot and turns the player's choice into one of two callbacks. Giving
 * up answers at once, while clearing opens the pack, which reports on closing whether it is still
 * full.
 */
#include "app/Dlgs/Inventory/ClearPacketDlg.h"

#include "app/Dlgs/Inventory/MazeePacketDlg.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kColumns = 3;
constexpr int kPlaces = 6;
constexpr Vec2 kGap{64, 16};

}  // namespace

void ClearPacketDlg::show(const std::vector<std::shared_ptr<ItemInfo>>& dropItems, Callback giveUp,
                          Callback cleared, Ends nType) {
  BaseDlg::show();
  Layout& view = addLayout("ui/qinglibeibao.json");
  view.showOnly(dropItems.empty() ? "goumai" : "diban3", {"goumai", "diban3"});
  showLoot(view, dropItems);

  const auto closePacketDlg = [this, cleared, nType](bool isPacketFull) {
    // With `OnceThereIsRoom`, a pack closed while still full leaves the prompt open for another
    // try.
    if (nType == Ends::WhenThePackCloses || !isPacketFull) answer(cleared);
  };
  view.button("qingli").onClick([=, this] { pack_.open<MazeePacketDlg>(Shade::None, closePacketDlg); });
  view.button("fangqi").onClick([this, giveUp] { answer(giveUp); });
}

void ClearPacketDlg::showLoot(Layout& view, const std::vector<std::shared_ptr<ItemInfo>>& dropItems) {
  Widget& holder = view.widget("zhangbei");
  for (int place = 0; const auto& item : dropItems | std::views::take(kPlaces)) {
    // A null item uses up one of the six taken but leaves no gap, because `place` advances only
    // for a cell.
    if (!item) continue;
    ItemGrid& cell = holder.add<ItemGrid>(asReward(*item));
    const Vec2 step = cell.size() + kGap;
    const int row = place / kColumns;
    // A lone item is centred. Otherwise `place` gives the cell: place 4 is column 1 of row 1, both
    // from 0.
    const double x =
        dropItems.size() == 1 ? holder.size().x / 2 : place % kColumns * step.x + cell.size().x / 2;
    cell.setPosition({x, holder.size().y - (row + 0.5) * step.y});
    ++place;
  }
}

}  // namespace app
