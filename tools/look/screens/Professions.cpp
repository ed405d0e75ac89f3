/*
 * Opens the profession list, the detail of one profession and the talent nodes. A detail is
 * reached as a player would reach it: an order sets stars and shards, the list opens, and steps
 * tap its first cell. The talent page instead builds single nodes in their states, from data that
 * it puts into unlockTianfuMgr beforehand.
 */
#include "app/Data/PlayerData.h"
#include "app/Data/UnlockTianfuMgr.h"
#include "app/Dlgs/Professions/ArmDetain.h"
#include "app/Dlgs/Professions/ArmInfo1Dlg.h"
#include "app/Dlgs/Professions/ArmListDlg.h"
#include "app/Dlgs/Professions/StarUp.h"
#include "app/Dlgs/Professions/TianfuUnit2.h"
#include "platform/base/Concat.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

void openList(bool withTutorial) {
  // The flag counts what is done, so 0 brings the tutorial and 1 leaves it out. It has to be set
  // before the dialog opens.
  playerdata.setYindaoFlag(kStarUpTutorial, withTutorial ? 0 : 1);
  openDlg<ArmListDlg>(Shade::None);
}

/// The detail of the first profession, which has so many stars and shards.
Screen detail(std::string_view name, int stars, int shards, std::string thenTap = {}) {
  // For 3 stars and 40 shards the order reads "profession 1 3 40". The waits around the tap give
  // the list and then the detail time to appear.
  Screen screen{.name = name,
                .open = [] { openList(false); },
                .orders = {concat("profession 1 ", stars, " ", shards)},
                .steps = {"wait 0.3", "tap liebiao/1", "wait 0.3"}};
  // Goes after the last wait, since its target lies on the detail: "jinjie" becomes "tap jinjie".
  // An empty name leaves the detail as it opened.
  if (!thenTap.empty()) screen.steps.push_back("tap " + thenTap);
  return screen;
}

void showTalentNodes() {
  using Size = TianfuUnit2::Size;
  constexpr int kHeld = 301, kAtTop = 318, kOpen = 555, kLocked = 567;
  // Only these two talents are added, at levels 2 and 3. The other two IDs keep the state that the
  // account gives them.
  unlockTianfuMgr.addTianfuData(kHeld, {.skillLev = 2});
  unlockTianfuMgr.addTianfuData(kAtTop, {.skillLev = 3});
  // One tree is shared by the nodes of the three sizes. A node built without it, the last in each
  // group, is for display only.
  const auto tree = std::make_shared<TalentTree>([](TianfuUnit2& node) { node.setSelect(true); }, [] {});

  Page& page = Page::open();
  // The first element spells out std::pair and so fixes the element type, which lets the others be
  // bare braces.
  for (const auto& [size, name] :
       {std::pair{Size::Large, "large"}, {Size::Small, "small"}, {Size::Plain, "plain"}}) {
    page.heading(name);
    page.show<TianfuUnit2>("selectable", size, kHeld, tree).setZhezhao(size);
    page.show<TianfuUnit2>("top, chosen", size, kAtTop, tree).setSelect(true);
    page.show<TianfuUnit2>("not held", size, kOpen, tree);
    page.show<TianfuUnit2>("locked", size, kLocked, tree);
    page.show<TianfuUnit2>("display only", size, kLocked);
  }
}

const Screens kScreens{
    {"professions", [] { openList(false); }},
    {.name = "professions-new", .open = [] { openList(false); }, .account = "xinren"},
    {"professions-tutorial", [] { openList(true); }},
    detail("profession", 3, 40),
    detail("profession-locked", 0, 4),
    detail("profession-top", 21, 0),
    detail("profession-skills", 4, 0, "biaoqian2"),
    detail("profession-confirm", 2, 40, "jinjie"),
    {"profession-of-hero", [] { openDlg<ArmInfo1Dlg>(Shade::None); }},
    {"profession-view", [] { openDlg<ArmDetain>(Shade::None); }},
    {"profession-view-locked", [] { openDlg<ArmDetain>(Shade::None, 12); }},
    {"talent-nodes", showTalentNodes},
};

}  // namespace

}  // namespace look
