/*
 * Builds the tooltip of an item: its description panel, the buttons that the options call for and,
 * for a piece that can be put on, a list of what would change. The constructor works out from the
 * item's row and the given actions which parts apply. Buttons are wired by one helper, which
 * removes the tooltip before the action runs. `valuesOf` serves a screen that wants to know
 * whether an item has changed.
 */
#include "app/Dlgs/Items/ItemTipsFrame.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroRecord.h"
#include "app/Dlgs/Items/EquipEntries.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kOrder = 100;
constexpr Vec2 kPanelAlone{360, 792};
constexpr Vec2 kPanelBesideComparison{520, 792};
constexpr int kLowestQuality = 1;  ///< has no entries to reroll
constexpr int kAwakeningQuality = 4;
constexpr int kLongEntryTypes[] = {2, 4};  ///< their words take two lines

// Copies the action, as the options that it comes from may be gone by the time of the tap. The
// tooltip is held by reference and has to live as long as the button can be tapped. An empty
// action just closes the tooltip.
Button& offer(Widget& view, std::string_view name, Node& tooltip, const std::function<void()>& action) {
  Button& button = view.button(name);
  button.setVisible(true).onClick([&tooltip, action] {
    tooltip.remove();
    if (action) action();
  });
  return button;
}

/// Moves the row of workshop buttons so that those that are shown stand in the middle.
void centerWorkshopRow(Widget& row) {
  double shownWidth = 0;
  for (const Node* button : row.children())
    if (button->visible()) shownWidth = std::max(shownWidth, button->box().origin.x + button->size().x);
  // In a row 400 wide whose last visible button ends at 200, this moves the row 100 to the right.
  // The shift is relative, so a second call would add to it.
  row.setPosition(row.position() + Vec2{(row.size().x - shownWidth) / 2, 0});
}

NodePtr<Layout> makeDiffRow(const EntryDiff& diff) {
  // Relies on `CalcDiffEntry` to leave out entries without a row, as the row is read unchecked.
  const int type = config.find<MagicAttrRow>(diff.entryID)->type;
  const bool twoLines = std::ranges::count(kLongEntryTypes, type) > 0;
  auto row = make<Layout>(twoLines ? "ui/zhuangbei3UI.json" : "ui/zhuangbei2UI.json");
  const bool rises = diff.diffVal > 0;
  const std::string_view shown = rises ? "zhang" : "die";
  row->text("shuxing").set(diff.entryName);
  // Only a rise needs a sign written: 12 reads "+12", while -5 brings its own minus.
  row->text(shown).set(rises ? "+" : "", diff.diffVal, diff.isPer ? "%" : "");
  row->showOnly(shown, {"zhang", "die"});
  return row;
}

}  // namespace

bool isTheEquipCanQianghua(const ItemInfo& piece) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  return equipment && piece.equipLevel < equipment->jieceng;
}

void wireWorkshopButtons(Widget& view, const ItemInfo& piece, const WorkshopActions& actions, Node& tooltip) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  const int quality = equipment ? equipment->pinzhi : 0;
  // `offer` makes the button visible, so the conditions have to be applied after it. A piece at
  // its highest level keeps the button, but unusable.
  offer(view, "qianghua", tooltip, actions.enhance)
      .setUsable(isTheEquipCanQianghua(piece))
      .setVisible(equipment && actions.enhance);
  offer(view, "xilian", tooltip, actions.reroll)
      .setUsable(quality != kLowestQuality)
      .setVisible(equipment && actions.reroll);
  // Needs no test for the row: without one the quality is 0, which never equals 4.
  offer(view, "juexing", tooltip, actions.awaken).setVisible(quality == kAwakeningQuality && actions.awaken);
}

ItemValues valuesOf(const std::shared_ptr<ItemInfo>& item) {
  if (!item) return {};
  // Copies the values instead of keeping the pointer, so that a record changed in place still
  // differs from an earlier answer.
  return std::tuple(item->onlyID, item->itemNum, item->equipLevel, allEntries(*item));
}

ItemValues valuesOf(const std::shared_ptr<WornEquip>& piece) {
  return piece ? valuesOf(asItem(*piece)) : ItemValues();
}

ItemTipsFrame::ItemTipsFrame(const ItemInfo& item, const TipsOptions& options)
    : view_(add<Layout>("ui/zhuangbeiUI.json")) {
  setOrder(kOrder);
  view_.center();
  const bool isEquipment = !isShards(asReward(item)) && config.find<EquipmentRow>(item.itemID);
  const bool compares = isEquipment && options.equip;
  const bool isWorn = isEquipment && options.unequip;

  std::optional<Price> price;
  // An item without an `ItemRow` gets no price even if one is asked for. The currency stays at its
  // default, gold.
  if (const auto row = config.find<ItemRow>(item.itemID); row && options.sellPrice)
    price = {double(row->moneySell)};
  view_.panel("kuang")
      .add<ItemGridTips>(item, price)
      .setPosition(compares ? kPanelBesideComparison : kPanelAlone);

  if (compares) {
    // With nothing worn the piece is compared with an empty one, so its entries appear as they
    // are.
    showComparison(item, options.worn.get());
    offer(view_, options.worn ? "tihuan" : "zhuangbei", *this, options.equip);
  }
  if (isWorn) offer(view_, "xiexia", *this, options.unequip);
  offer(view_, compares || isWorn ? "quxiao" : "guanbi", *this, options.closed);
  if (isEquipment) wireWorkshopButtons(view_, item, options.workshop, *this);
  // Has to follow the wiring, which decides which buttons are visible and so how wide the row is.
  centerWorkshopRow(view_.widget("gongfang"));
}

void ItemTipsFrame::showComparison(const ItemInfo& piece, const WornEquip* worn) {
  Panel& rows = view_.show("diban2").panel("neirong");
  double top = rows.size().y;
  for (const EntryDiff& diff : CalcDiffEntry(allEntries(piece), allEntries(worn ? *worn : WornEquip{}))) {
    auto row = makeDiffRow(diff);
    top -= row->size().y;
    // Rows stack from the top down and stop before one would cross the lower edge: in a height of
    // 100, rows of 40 stand at 60 and 20, and the third is dropped.
    if (top < 0) return;
    rows.adopt(std::move(row)).setAnchor({0, 0}).setPosition({0, top});
  }
}

}  // namespace app
