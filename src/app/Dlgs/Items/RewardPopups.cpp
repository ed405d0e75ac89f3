/*
 * Builds the reward pop-ups from one pattern: open lays a view on a fresh overlay, the view is
 * filled with cells and texts, and then the backdrop is given the tap that closes it. Single
 * rewards go through openSingle, lists through fill. The pop-ups differ in their layout, order and
 * cell type, and in when the closing tap is armed.
 */
#include "app/Dlgs/Items/RewardPopups.h"

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kOrder = 300;
// Lower than kOrder, so that on one parent the pop-up of a single reward stands above a grid.
constexpr int kGridOrder = 290;
constexpr double kArmingDelay = 0.05;
constexpr char kSingleName[] = "singleReward";

struct Popup {
  Layout& backdrop;
  Layout& view;
};

Popup open(std::string_view layout, Node& parent, int order) {
  Layout& backdrop = addOverlay(parent, order);
  Layout& view = backdrop.add<Layout>(layout);
  view.center();
  return {backdrop, view};
}

/// Until then a tap does nothing.
void armAfter(double seconds, Layout& backdrop, std::function<void()> closed = {}) {
  // The closure keeps a reference to the backdrop, so the timer is set on that same node and not
  // on the parent.
  backdrop.after(seconds, [&backdrop, closed = std::move(closed)] { tapToContinue(backdrop, closed); });
}

// The cell is built by the caller, which thereby chooses its type; ownership passes to the panel
// "tubiao".
Popup openSingle(const RewardItem& reward, std::string_view name, NodePtr<> cell, Node& parent) {
  const Popup popup = open("ui/gongxihuodeUI.json", parent, kOrder);
  popup.view.text("mingtxt").set(name);
  popup.view.text("shuoming").set(descriptionOf(reward));
  popup.view.panel("tubiao").adopt(std::move(cell)).center();
  return popup;
}

// Returns the backdrop, not the view, so that a name set on it finds and removes the whole pop-up.
Layout& present(const Popup& popup) {
  popIn(popup.view);
  armAfter(kPopInSeconds + kArmingDelay, popup.backdrop);
  return popup.backdrop;
}

/// Rewards that do not fill their list stand in its middle.
void centerCells(ListView& list, int count) {
  Grid grid = list.grid();
  // Half the width of the missing columns goes to the left: with 5 columns, 3 rewards, cells of
  // 100 and gaps of 10 that is 2 * 110 / 2 = 110. A full row adds nothing.
  grid.margin.x += std::max(0, grid.columns - count) * (grid.cell.x + grid.gap.x) / 2;
  // Rows taller than the list would give a negative margin; the 0 keeps them starting at the top.
  grid.margin.y += std::max(0.0, list.size().y - grid.height(count)) / 2;
  list.setGrid(grid);
}

template <class Cell, class... More>
void fill(ListView& list, const std::vector<RewardItem>& rewards, const More&... more) {
  list.setSwallowsTouches(false);  // a tap on it closes the pop-up, a drag does not
  centerCells(list, int(rewards.size()));
  for (const RewardItem& reward : rewards) list.addCell<Cell>(reward, more...);
}

Popup openGrid(const std::vector<RewardItem>& rewards, Node& parent) {
  const Popup popup = open("ui/gongxihuode3UI.json", parent, kGridOrder);
  fill<BoxItemUnit>(popup.view.list("neirong"), rewards);
  return popup;
}

}  // namespace

void DisLevBoxItems(const RewardItem& reward, Node& parent) {
  // Pop-ups of DisSingleItems bear the same name, so they are removed here too. DisSingleItems
  // itself removes none.
  for (Node* child : parent.children())
    if (child->name() == kSingleName) child->remove();
  // The cell hides its name, so this heading is the only one; for shards it stays empty although
  // nameOf has a name for them.
  const std::string name = isShards(reward) ? "" : nameOf(reward);
  present(openSingle(reward, name, make<BoxItemUnit>(reward, BoxItemUnit::Name::Hidden), parent))
      .setName(kSingleName);
}

void DisSingleItems(const RewardItem& reward, Node& parent) {
  present(openSingle(reward, "", make<BoxItemUnit>(reward), parent)).setName(kSingleName);
}

void showRewardDetail(const RewardItem& reward, Node& parent) {
  present(openSingle(reward, nameOf(reward), make<ItemIcon>(reward, LevelAwardUnit::kStyle), parent));
}

void showAward(const RewardItem& reward, Node& parent, std::function<void()> closed) {
  // There is no pop-in and no arming delay here, so the tap is set up at once.
  tapToClose(openSingle(reward, nameOf(reward), make<ItemGrid>(reward), parent).backdrop, std::move(closed));
}

void DisMijingItems(const std::vector<RewardItem>& rewards, Node& parent, std::string_view text) {
  const Popup popup = openGrid(rewards, parent);
  popup.view.text("miaoshu").set(text);
  armAfter(kArmingDelay, popup.backdrop);
}

void showPlainRewards(const std::vector<RewardItem>& rewards, Node& parent) {
  Layout& backdrop = openGrid(rewards, parent).backdrop;
  // The same short delay as armAfter, but ending in tapToClose instead of tapToContinue.
  backdrop.after(kArmingDelay, [&backdrop] { tapToClose(backdrop); });
}

void DisGuajiItems(const std::vector<RewardItem>& rewards, const std::vector<RewardItem>& extras,
                   Node& parent) {
  const Popup popup = open("ui/gongxihuode4UI.json", parent, kOrder);
  fill<BoxItemUnit>(popup.view.list("neirong"), rewards);
  fill<BoxItemUnit>(popup.view.list("neirong2"), extras);
  // "wu" takes the place of the second list when there are no extras.
  popup.view.widget("wu").setVisible(extras.empty());
  armAfter(kArmingDelay, popup.backdrop);
}

void showChestRewards(const std::vector<RewardItem>& rewards, Node& parent, std::function<void()> closed) {
  const Popup popup = open("ui/gongxihuode3UI.json", parent, kOrder);
  fill<ItemGrid>(popup.view.list("neirong"), rewards);
  armAfter(kArmingDelay, popup.backdrop, std::move(closed));
}

void showRankRewards(const std::vector<RewardItem>& rewards, Node& parent) {
  const Popup popup = open("ui/gongxihuode3UI.json", parent, kOrder);
  // Count::Always reaches the constructor of each cell through the extra arguments of fill.
  fill<ItemGrid>(popup.view.list("neirong"), rewards, ItemGrid::Count::Always);
  tapToClose(popup.backdrop);
}

}  // namespace app
