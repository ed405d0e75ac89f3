#pragma once
#include <memory>
#include <ranges>
#include <vector>

#include "app/Dlgs/Items/ItemGrid.h"

namespace app {

/// The cells of a page that hold an item, in the order of the page.
using ItemCells = std::vector<Handle<ItemGrid>>;

inline constexpr int kItemsPerRow = 5;

/// Fills the holder with `places` cells in rows of five, from the top left: the items first, then empty
/// frames. The cell of an item stays its cell, with its marks. The holder is 596 wide, and 132 high
/// for each row and 16 more.
ItemCells fillItemPage(Node& holder, int places, const std::vector<std::shared_ptr<ItemInfo>>& items);

/// The same for what `Pager::pageOf` answers.
template <std::ranges::view Page>
ItemCells fillItemPage(Node& holder, int places, Page page) {
  return fillItemPage(holder, places, std::vector(page.begin(), page.end()));
}

}  // namespace app
