/*
 * Lays out a page of item cells and reuses those that already show the same items, so that their
 * marks survive a refill.
 */
#include "app/Dlgs/Items/ItemPage.h"

#include <algorithm>

#include "platform/widgets/ListView.h"

namespace app {

ItemCells fillItemPage(Node& holder, int places, const std::vector<std::shared_ptr<ItemInfo>>& items) {
  const Grid grid{.columns = kItemsPerRow, .cell = {112, 112}, .gap = {4, 20}, .margin = {10, 10}};
  std::vector<Node*> old = holder.children();
  ItemCells filled;
  for (int place = 0; place < places; ++place) {
    const auto item = place < std::ssize(items) ? items[place] : nullptr;
    // `UpdateInfo` both tests and updates: the cell that ends the search has already taken the new
    // record.
    const auto shown = std::ranges::find_if(old, [&](Node* node) {
      auto* cell = dynamic_cast<ItemGrid*>(node);
      return cell && cell->UpdateInfo(item);
    });
    ItemGrid& cell = shown == old.end() ? holder.add<ItemGrid>(item) : static_cast<ItemGrid&>(**shown);
    // Once claimed, a cell must leave `old`, or the cleanup at the end would remove it.
    if (shown != old.end()) old.erase(shown);
    cell.setAnchor({0.5, 0.5}).setPosition(grid.place(place, holder.size().y)).setOrder(place);
    if (!cell.isEmpty()) filled.push_back(cell);
  }
  for (Node* gone : old) gone->remove();
  return filled;
}

}  // namespace app
