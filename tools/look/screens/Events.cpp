/*
 * Shows the rooms, meetings and dialogs that a player comes across in a run. Most screens furnish
 * a room through orders, load the run past the tutorial, and then tap a cell or button as a player
 * would. The others open one dialog directly with data made up here or taken from the bag. The
 * helpers build the Screen values when the table is set up, and their openers run later.
 */
#include "app/Data/BagData.h"
#include "app/Dlgs/Events/MailBoxDlg.h"
#include "app/Dlgs/Events/MosterInfoDlg.h"
#include "app/Dlgs/Events/ShopBuyDlg.h"
#include "app/Dlgs/Inventory/ClearPacketDlg.h"
#include "app/Dlgs/Inventory/HeroInfoDlg.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

// The tutorial is passed before the run loads, so that its steps do not get in the way of the
// room.
void loadRunPastTutorial() {
  passTutorial();
  loadRun();
}

/// A room that the orders furnish, and what the player does in it.
Screen inRun(std::string_view name, const Lines& orders, Lines steps = {}) {
  // The caller's steps go between two fixed parts, so they do not start before the adventure
  // screen is up. "question" thus becomes: waitfor adventureScreen, wait 3, cell 12, wait 1.5. The
  // last wait gives whatever the final tap opened time to appear.
  steps = joined({"waitfor adventureScreen", "wait 3"}, steps);
  steps.push_back("wait 1.5");
  return {.name = name,
          .open = loadRunPastTutorial,
          .orders = joined({"run 4 1"}, orders),
          .scene = SceneKind::Battle,
          .steps = std::move(steps)};
}

// The element is put on cell 12 and the step taps cell 12, so the two numbers have to change
// together.
Screen meeting(std::string_view name, int elementID) {
  return inRun(name, {"floor", concat("element ", elementID, " 12")}, {"cell 12"});
}

Screen monster(std::string_view name, const MonsterSummary& summary) {
  // The summary is captured by value, since the opener runs after the argument in the table is
  // gone.
  return {.name = name,
          .open = [summary] { openDlg<MosterInfoDlg>(Shade::None, summary); },
          .scene = SceneKind::Battle};
}

Screen packFull(std::string_view name, size_t items) {
  const auto open = [items] {
    BagData::Items loot = bagdata.getAllEquipGrid();
    // `min` lets the list only shrink. A bag with 3 pieces still gives 3 when 4 are asked for,
    // where a plain resize would add blank entries. Asking for 0 gives the empty dialog. The list
    // is a copy, so the bag keeps its own.
    loot.resize(std::min(items, loot.size()));
    openDlg<ClearPacketDlg>(Shade::Dark, loot, Callback{}, Callback{},
                            ClearPacketDlg::Ends::WhenThePackCloses);
  };
  return {.name = name, .open = open, .scene = SceneKind::Battle};
}

void offerMaterial() {
  const auto iron = std::make_shared<ItemInfo>(ItemInfo{.itemID = 1001, .itemNum = 3});
  openDlg<ShopBuyDlg>(Shade::None, HeiShopItem{iron, 999999, Currency::Gold}, Callback{});
}

void openSheet() {
  // There is no hub behind the sheet here, so its host handle is empty.
  openDlg<HeroInfoDlg>(Shade::None, Handle<HubHost>());
}

// "campfire" and "event-campfire" furnish the same room; only the second taps the cell.
const Screens kScreens{
    {.name = "hero-sheet", .open = openSheet, .steps = {"wait 1"}},
    {.name = "hero-sheet-empty",
     .open = openSheet,
     .account = "xinren",
     .orders = {"found"},
     .steps = {"wait 1"}},
    inRun("pack", {"floor"}, {"tap beibaoBtn"}),
    inRun("pack-discard", {"floor"},
          {"tap beibaoBtn", "wait 0.5", "tap shanchu", "tap zhuangbeidiban_rongqi/2"}),
    packFull("pack-full", 4),
    packFull("pack-full-empty", 0),
    monster("monster-info", {102, 102, 180, 240, 14, 726, {{74, 2, 5}, {64, 2, 3}}, {{727, 18}, {726, 9}}}),
    monster("monster-info-plain", {1, 1, 12, 12, 3, 701, {}, {{701, 3}}}),
    inRun("question", {"room 146"}, {"cell 12"}),
    inRun("market", {"room 102"}, {"cell 12"}),
    {"mailbox", [] { openDlg<MailBoxDlg>(Shade::None, [](bool) {}); }},
    {"market-material", offerMaterial},
    inRun("campfire", {"room 109"}),
    inRun("event-campfire", {"room 109"}, {"cell 12"}),
    meeting("shrine", 352),
    meeting("shrine-choice", 354),
    meeting("event-blood-sucker", 754),
    meeting("event-slime", 755),
    meeting("event-mushroom", 766),
    meeting("event-tree", 757),
    meeting("event-bull", 758),
    meeting("event-gift", 759),
    meeting("event-monkey", 765),
};

}  // namespace

}  // namespace look
