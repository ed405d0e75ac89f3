/*
 * Keeps a column of item slots in step with the player's record and turns clicks on them into
 * messages to the server. A click either puts the picker's chosen item into a slot or starts an
 * aim, which the targeting part holds until a cell is tapped, the slot is clicked again or
 * something else ends it. The slots themselves change when the server's push arrives, not when a
 * message is sent. The selected state of a slot carries the meaning of the next click in both
 * modes.
 */
#include "app/Battle/UI/ItemShortcutBar.h"

#include <algorithm>

#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/ItemPicker.h"
#include "app/Dlgs/RunCells/ItemShortcutUnit.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

namespace {

constexpr int kOverPanels = 4;
constexpr Grid kSlots{.cell = {88, 88}, .gap = {0, 8}};
constexpr double kUpdateDelay = 1;
constexpr int kMostSlotsRemoved = 6;
constexpr int kBlinkType = 18;  ///< of an item that is aimed at free floor

// Use on the hero wins over the item's type. An item without a row is aimed at monsters, like the
// ordinary ones.
Marking markingOf(const ItemShortcutUnit& slot) {
  if (slot.isUseToOwner()) return Marking::Owner;
  const auto item = config.find<ItemRow>(slot.itemID());
  return item && item->type == kBlinkType ? Marking::ToWhere : Marking::AllMonster;
}

}  // namespace

void ItemShortcutBar::addTo(RunParts& run) {
  run.ui->adopt(make<ItemShortcutBar>(run), kOverPanels);
}

// view_ must be declared before picker_, which is built inside it. The callbacks reach
// allItemBarUnit_, which is constructed after picker_, so the picker may keep them but must not
// call them from its constructor.
ItemShortcutBar::ItemShortcutBar(RunParts& run)
    : RunPart(run, "itemBar"),
      view_(add<Layout>("ui/daojulanUI.json")),
      picker_(view_.panel("xuanze").add<ItemPicker>(
          ItemPicker::Bar{.holds = [this](int itemID) { return holds(itemID); },
                          .opening = [this] { run_.targeting->cancel(); },
                          .offerSlots = [this](bool offered) { selectAll(offered); }})) {
  view_.dock({0, 0});
  picker_.center();
  for (const auto& [number, entry] : playerdata.pveMapInfo.itemShortBars) addSlot(number, entry);

  view_.widget("tishi").onClick([this] { run_.targeting->cancel(); });
  listen<ItemShortcutsChanged>([this](const ItemShortcutsChanged& push) { OnCmdUpdateItemShortbar(push); });
}

ItemShortcutUnit& ItemShortcutBar::addSlot(int number, const ItemShortBar& entry) {
  Panel& column = view_.panel("lanwei");
  ItemShortcutUnit& slot = column.add<ItemShortcutUnit>(entry);
  // Slots count from 1 and places from 0, so slot 1 takes place 0. The click keeps the number and
  // not the item, because a push can change the item in the slot.
  slot.setPosition(kSlots.place(number - 1, column.size().y)).onClick([this, number] { onClickUi(number); });
  allItemBarUnit_[number] = slot;
  return slot;
}

// Takes the push by value, since a reference might not outlive the wait. Record and slots stay as
// they were until the delay is over, and then change together.
Task ItemShortcutBar::OnCmdUpdateItemShortbar(ItemShortcutsChanged push) {
  co_await seconds(kUpdateDelay);
  auto& record = playerdata.pveMapInfo.itemShortBars;
  for (const auto& [number, entry] : push.itemShortBars) {
    record.set(number, entry);
    if (!allItemBarUnit_.contains(number)) {
      addSlot(number, entry).flash();
      continue;
    }
    ItemShortcutUnit& slot = *allItemBarUnit_.at(number);
    // The pending aim was marked for the old item, so it ends before the slot changes. If only
    // other data of the same item changed, the aim goes on.
    if (slot.itemID() != entry.itemID) stopAiming(slot);
    slot.UpdateUnit(entry);
  }
  // The push has to hold the full list, numbered from 1 without gaps, because whatever lies behind
  // its size is removed. With 2 entries, slots 3 to 8 are cleared.
  const int count = int(push.itemShortBars.size());
  for (int number = count + 1; number <= count + kMostSlotsRemoved; ++number) {
    record.erase(number);
    const auto slot = allItemBarUnit_.extract(number);
    if (!slot) continue;
    // Has to come before the removal: targeting calls removeSelect only while the node lives, and
    // without that call the item's words would stay on screen.
    stopAiming(*slot.mapped());
    slot.mapped()->remove();
  }
}

// Compares the node, so the aim of a card or of another slot is left alone.
void ItemShortcutBar::stopAiming(const ItemShortcutUnit& slot) {
  if (run_.targeting->selectUnit() == &slot) run_.targeting->cancel();
}

bool ItemShortcutBar::holds(int itemID) const {
  return std::ranges::any_of(allItemBarUnit_,
                             [=](const auto& slot) { return slot.second->itemID() == itemID; });
}

void ItemShortcutBar::selectAll(bool selected) {
  for (const auto& [number, slot] : allItemBarUnit_) slot->SetSelected(selected);
}

void ItemShortcutBar::onClickUi(int number) {
  const bool selected = allItemBarUnit_.at(number)->selectState();
  // While the picker is placing an item, a selected slot is one that was offered through
  // offerSlots. Otherwise selected means that this slot's own aim is pending.
  if (picker_.IsDropItemShortcutState()) {
    if (selected) replaceItemShortcut(number);
  } else if (run_.targeting->ifOperate()) {
    // The second click uses an item meant for the hero. For any other item, kNoGrid makes
    // spellCurOperate() send nothing and just end the aim.
    if (selected)
      spellCurOperate(number, kNoGrid);
    else
      addCurItemOperateTip(number);
  }
}

void ItemShortcutBar::addCurItemOperateTip(int number) {
  ItemShortcutUnit& slot = *allItemBarUnit_.at(number);
  // The old operation has to end first. If it came from this bar, its removeSelect hides the same
  // words and may deselect the same slot, which would undo the lines below if it ran later from
  // addCurOperateItem().
  run_.targeting->esc_endCurOperate();
  slot.SetSelected(true);
  showItemWords(view_.widget("tishi"), slot.itemID());
  // The slot is captured by reference; that holds because targeting checks the node's handle
  // before it calls this.
  const auto removeSelect = [this, &slot] {
    slot.SetSelected(false);
    view_.hide("tishi");
  };
  run_.targeting->addCurOperateItem(
      {slot, [this, number](int grid) { spellCurOperate(number, grid); }, removeSelect}, markingOf(slot));
}

void ItemShortcutBar::spellCurOperate(int number, int grid) {
  ItemShortcutUnit& slot = *allItemBarUnit_.at(number);
  // The message names the place where the item lies now, looked up at the moment of use. If none
  // is found, nothing is sent, but the aim still ends.
  const auto place = playerdata.getGridByItemID(slot.itemID());
  if (place && (slot.isUseToOwner() || grid != kNoGrid)) {
    // `target` has two meanings: the slot's number for an item used on the hero, else the tapped
    // cell. Slot 2 with a hero's item sends 2; an aimed item tapped onto cell 17 sends 17.
    client.sendMsg(UseRunItem{.gridNO = *place, .target = slot.isUseToOwner() ? number : grid});
    playEffect(slot, EffectId::Cast);
  }
  run_.targeting->esc_endCurOperate();
}

void ItemShortcutBar::replaceItemShortcut(int number) {
  if (picker_.chosenItem() == 0) return;
  selectAll(false);
  client.sendMsg(SetItemShortcut{number, picker_.chosenItem()});
  // The slot still holds its old item here, since only the push updates it, so this passes on the
  // item that is being replaced.
  picker_.showReplaced(allItemBarUnit_.at(number)->itemID());
}

}  // namespace app
