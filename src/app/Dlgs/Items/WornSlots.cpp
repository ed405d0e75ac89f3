/*
 * Keeps one cell for each slot widget and reports the taps on both through one callback. Pieces
 * enter through put, which finds the slot by the equipment sheet and updates the cell there or
 * replaces it; show first drops the cells of pieces no longer worn, while wear touches one slot.
 * The closures hold this object, so it must outlive the taps on its layout.
 */
#include "app/Dlgs/Items/WornSlots.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroRecord.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

/// By position. The names do not say what the slots hold.
constexpr std::string_view kSlotWidgets[] = {"xiezi", "toukui", "yifu", "shipin", "wuqi", "beishi"};

constexpr int kChoiceOrder = 10;
constexpr int kSparkleOrder = 10;
// Higher than kChoiceOrder, so the highlight lies over the frame when both are on one slot.
constexpr int kTargetOrder = 21;
constexpr double kEntranceStep = 0.05;

}  // namespace

WornSlots::WornSlots(Widget& view, Tapped tapped) : tapped_(std::move(tapped)) {
  for (int position = 1; const std::string_view name : kSlotWidgets) {
    Widget& widget = view.widget(name);
    // The closure copies the position before it is raised below, so the first widget reports 1.
    widget.onClick([this, position] { tapped_(position, nullptr); });
    slots_[indexOf(position++)].widget = widget;
  }
}

size_t WornSlots::indexOf(int position) {
  // Positions out of range share the last slot: 0 and 9 both give index 5. The result is thus a
  // valid index for any input.
  return position >= 1 && position <= std::ssize(kSlotWidgets) ? position - 1 : std::size(kSlotWidgets) - 1;
}

ItemGrid* WornSlots::put(std::shared_ptr<ItemInfo> piece) {
  const auto equipment = config.find<EquipmentRow>(piece->itemID);
  // A piece without an equipment row has no slot, so the callers must expect null.
  if (!equipment) return nullptr;
  Slot& slot = slots_[indexOf(equipment->position)];
  // The piece is moved away only further down, as it is needed again when the cell does not accept
  // the update.
  if (slot.cell && slot.cell->UpdateInfo(piece)) return slot.cell.get();
  slot.cell.remove();
  ItemGrid& cell = slot.widget->add<ItemGrid>(std::move(piece), ItemGrid::Kind::Worn);
  // A cell that took no item is dropped before it is wired, because wire reads the item.
  if (!cell.itemInfo()) {
    cell.remove();
    return nullptr;
  }
  cell.center();
  wire(cell);
  slot.cell = cell;
  return &cell;
}

void WornSlots::wire(ItemGrid& cell) {
  // This is the position from the sheet, not limited to the six slots as the one of an empty slot
  // is.
  const int position = config.find<EquipmentRow>(cell.itemInfo()->itemID)->position;
  cell.onBrowse([this, position, &cell] { tapped_(position, cell.itemInfo()); });
  if (!browsable_) cell.onTap([] {});  // it still keeps the tap from its slot
}

void WornSlots::setBrowsable(bool browsable) {
  browsable_ = browsable;
  for (const Slot& slot : slots_)
    if (slot.cell) wire(*slot.cell);
}

void WornSlots::show(const std::vector<std::shared_ptr<WornEquip>>& equips, Entrance entrance) {
  // put only replaces cells in slots that get a piece, so a slot that became empty has to be
  // cleared here.
  for (Slot& slot : slots_)
    if (slot.cell && !std::ranges::count(equips, slot.cell->itemInfo()->onlyID, &WornEquip::onlyID))
      slot.cell.remove();
  for (size_t i = 0; i < equips.size(); ++i) {
    ItemGrid* cell = put(asItem(*equips[i]));
    if (!cell || entrance == Entrance::AtOnce) continue;
    // Cell i starts after 0.05 * i seconds, the third one after 0.1. A skipped piece still uses up
    // its step, and cells that stayed play the entrance too.
    cell->setVisible(false).setScale(0.1).run(
        sequence(delay(kEntranceStep * i), showSelf(), scaleTo(0.2, 1)));
  }
}

void WornSlots::wear(std::shared_ptr<ItemInfo> piece) {
  ItemGrid* cell = put(std::move(piece));
  if (!cell) return;
  cell->SetNewVisible();
  playEffect(*cell, EffectId::Sparkle, {.order = kSparkleOrder}, {});
}

void WornSlots::showChoice(int position, bool hasCandidates) {
  hideChoice();
  Layout& frame = slotAt(position).widget->adopt(make<Layout>("ui/zhuangbeixuankuang.json"), kChoiceOrder);
  frame.showOnly(hasCandidates ? "youzhuangbei" : "wuzhuangbei", {"youzhuangbei", "wuzhuangbei"});
  choice_ = frame.center();
}

void WornSlots::showTarget(int position) {
  hideTarget();
  target_ = addEffect(*slotAt(position).widget, EffectId::EquipHighlight,
                      {.clip = "zhuangbeilan", .order = kTargetOrder, .loop = Loop::Forever});
}

}  // namespace app
