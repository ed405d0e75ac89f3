/*
 * Turns idle seconds into a clock text, a chest look and the rewards to preview. The rewards are
 * first totalled for each item; preview splits the totals into cells, while topUp raises the cells
 * that are there and reports whether they could take everything.
 */
#include "app/Dlgs/Adventure/IdleRules.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "platform/base/Concat.h"

namespace app::idle {

namespace {

constexpr int kMinute = 60;
constexpr int kHour = 60 * kMinute;
/// The hours from which the chest looks fuller.
constexpr int kFullnessHours[] = {1, 3, 6};
constexpr int kFull = 5;

int periods(int seconds, int minutes) {
  // Counts whole periods only: 1500 seconds at 10 minutes give 2. A length of 0 gives none and
  // avoids the division.
  return minutes > 0 ? seconds / (minutes * kMinute) : 0;
}

int stackSize(int itemID) {
  const auto item = config.find<ItemRow>(itemID);
  return item ? item->maxWarpNum : 0;
}

/// One entry for each item. Before the end of the first period there is nothing, not even a chest.
std::vector<RewardItem> totals(const CapterRow& chapter, int seconds) {
  std::vector<RewardItem> all;
  if (chapter.time > 0) {
    const int loops = periods(seconds, chapter.time);
    if (loops < 1) return {};
    all = {{ItemId::Gold, chapter.money * loops},
           {ItemId::FamilyExp, chapter.expNum * loops},
           {ItemId::Iron, chapter.matnum * loops}};
  }
  // Chests have a period of their own, so there may be 0 of them while other rewards have accrued.
  all.push_back({ItemId::IdleChest, periods(seconds, chapter.time1)});
  return all;
}

void addStacks(std::vector<RewardItem>& cells, const RewardItem& total, int size) {
  // A total of 45 with a size of 20 becomes 20, 20 and 5. Without the test of `size`, a size of 0
  // would never end the loop.
  for (int left = total.itemNum; size > 0 && left > 0; left -= size)
    cells.push_back({total.itemID, std::min(left, size)});
}

bool topUp(std::vector<RewardItem>& cells, const RewardItem& total) {
  int missing = total.itemNum;
  for (const RewardItem& cell : cells)
    if (cell.itemID == total.itemID) missing -= cell.itemNum;
  // Fills the free room in order. With one cell of 18, a stack of 20 and a total of 25, 7 are
  // missing, 2 fit and 5 remain, so the result is false.
  for (RewardItem& cell : cells) {
    if (cell.itemID != total.itemID) continue;
    // Gold is not split and may exceed a stack; the lower bound of 0 keeps such a cell from
    // shrinking.
    const int added = std::max(0, std::min(missing, stackSize(cell.itemID) - cell.itemNum));
    cell.itemNum += added;
    missing -= added;
  }
  return missing <= 0;
}

}  // namespace

int cap(const CapterRow& chapter) {
  return chapter.max * kMinute;
}

std::string clockText(int seconds) {
  const auto padded = [](int part) { return concat(part < 10 ? "0" : "", part); };
  // Hours don't wrap at a day: 3725 seconds read 01:02:05, 100 hours 100:00:00.
  return concat(padded(seconds / kHour), ":", padded(seconds % kHour / kMinute), ":",
                padded(seconds % kMinute));
}

int chestFullness(const CapterRow* chapter, int seconds) {
  int fullness = 1;
  for (const int hours : kFullnessHours) {
    if (seconds < hours * kHour) return fullness;
    ++fullness;
  }
  // The cap matters only from six hours on. Seven hours give 4, or 5 if the cap is reached;
  // without a chapter it stays 4.
  return chapter && seconds >= cap(*chapter) ? kFull : fullness;
}

std::vector<RewardItem> preview(const CapterRow& chapter, int seconds) {
  std::vector<RewardItem> cells;
  for (const RewardItem& total : totals(chapter, seconds)) {
    if (total.itemID == ItemId::Iron) {
      addStacks(cells, total, stackSize(total.itemID));
    } else if (total.itemID == ItemId::IdleChest) {
      addStacks(cells, total, 1);
    } else {
      cells.push_back(total);
    }
  }
  return cells;
}

bool topUp(std::vector<RewardItem>& cells, const CapterRow& chapter, int seconds) {
  // Stops at the first item that doesn't fit, with earlier items already raised, so after false
  // the caller has to build the cells anew.
  return std::ranges::all_of(totals(chapter, seconds),
                             [&cells](const RewardItem& total) { return topUp(cells, total); });
}

}  // namespace app::idle
