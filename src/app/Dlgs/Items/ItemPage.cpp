#include "app/Dlgs/Items/ItemPage.h"

#include "platform/widgets/ListView.h"

namespace app {

ItemCells fillItemPage(Node& holder, int places, const std::vector<std::shared_ptr<ItemInfo>>& items) {
  const Grid grid{.columns = kItemsPerRow, .cell = {112, 112}, .gap = {4, 20}, .margin = {10, 10}};
  holder.removeChildren();
  ItemCells filled;
  for (int place = 0; place < places; ++place) {
    ItemGrid& cell = holder.add<ItemGrid>(place < std::ssize(items) ? items[place] : nullptr);
    cell.setAnchor({0.5, 0.5}).setPosition(grid.place(place, holder.size().y));
    if (!cell.isEmpty()) filled.push_back(cell);
  }
  return filled;
}

}  // namespace app
