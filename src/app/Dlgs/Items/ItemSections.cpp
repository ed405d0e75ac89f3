/*
 * Writes the details of an item into named widgets of a view that the caller passes in. A table
 * gives the widget names of each section, and the fillers for plain text and prices look them up
 * there. The equipment fillers use fixed names, apart from those in `EquipmentWidgets`, which
 * differ between layouts. Filling a section doesn't show its panel; that is a separate step.
 */
#include "app/Dlgs/Items/ItemSections.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Items/EquipEntries.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "platform/widgets/RichText.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// The widgets of each section.
struct Section {
  // `currencies` follows the values of `Currency` from 1 on: the icon at index 0 belongs to value
  // 1.
  ItemKind kind;
  std::string_view panel, name, kindText, description, icon;
  std::string_view pricePanel, price, currencies[3];
};
// clang-format off
constexpr Section kSections[] = {
    {ItemKind::Equipment, "diban_ZBMS", "wupinmingcheng",   "zbleixing2", "miaoshu",        "uuuuuuuuuuu",
                          "diban_ZBJG", "jiage_0", {"jinbi", "baoshi1_1", "duihuan1"}},
    {ItemKind::Prop,      "diban_DJMS", "daojumingcheng",   "daoju",      "wupinmiaoshu",   "wupinkuang",
                          "diban_DJJG", "jiage_1", {"jinbi1", "baoshi2", "duihuan2"}},
    {ItemKind::Material,  "diban_CLMS", "cailiaomingcheng", "cailiao",    "cailiaomiaoshu", "cailiaokuang",
                          "diban_CLJG", "jiage_2", {"jinbi2", "baoshi3", "duihuan3"}},
};
// clang-format on

const Section& sectionOf(ItemKind kind) {
  // The kind has to be one of the three in the table, since the result of the search is read
  // unchecked.
  return *std::ranges::find(kSections, kind, &Section::kind);
}

// Anchored by its top left corner, so that words that take a second line grow downwards from the
// same height.
NodePtr<RichText> createCitiaoRichText(std::string_view markup) {
  constexpr double kWidth = 328;
  auto label = make<RichText>(TextStyle{.size = 20, .color = {56, 113, 39}, .lineSpacing = -10}, kWidth);
  label->setMarkup(markup).setAnchor({0, 1}).setPosition({0, 26});
  return label;
}

void fillBaseEntry(Widget& view, const std::vector<EquipEntry>& entries) {
  // Without entries a blank one stands in, so that the calls below have something to read; both
  // texts are then hidden.
  const EquipEntry first = entries.empty() ? EquipEntry{} : entries.front();
  view.text("jichushuxing1").set(entryName(first)).setVisible(!entries.empty());
  view.text("jichushuzhi1").set(signedEntryValue(first)).setVisible(!entries.empty());
}

void fillQualityEntries(Widget& view, const std::vector<EquipEntry>& entries,
                        const EquipmentWidgets& widgets) {
  // Runs over the rows, not the entries: with two entries the last two rows are cleared and
  // hidden, and a fifth entry has no row to appear in.
  for (size_t i = 0; i < widgets.qualityRows.size(); ++i) {
    Text& row = view.text(widgets.qualityRows[i]);
    // The words sit in a child label, because the row's own text can't colour the value alone. The
    // label of an earlier piece has to go first, or both would overlap.
    row.removeChildren();
    row.set("").setVisible(i < entries.size());
    if (i < entries.size()) row.adopt(createCitiaoRichText(entryMarkup(entries[i])));
  }
}

}  // namespace

void showSection(Widget& view, ItemKind kind) {
  for (const Section& section : kSections) view.widget(section.panel).setVisible(section.kind == kind);
}

void fillEquipment(Widget& view, const ItemInfo& piece) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  if (!equipment) return;
  view.text("pinji").set(equipment->cengji);
  view.text("gongjileixing_1_0_1").set(piece.equipLevel, "/", int(equipment->jieceng));
  fillEquipmentSummary(view, piece);
}

void fillEquipmentSummary(Widget& view, const ItemInfo& piece, const EquipmentWidgets& widgets) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  if (!equipment) return;
  view.text("wupinmingcheng").set(nameOf(asReward(piece))).setColor(qualityColor(equipment->quality));
  const std::string_view type = eEquip_Type_Name(equipment->position2);
  view.text("zbleixing2").set(type);
  // The flag behind the type is hidden when the position has no type name.
  view.widget(widgets.typeFlag).setVisible(!type.empty());
  fillBaseEntry(view, piece.equipBaseEntrys);
  fillQualityEntries(view, piece.equipPinzhiEntrys, widgets);
  fillEquipmentIcon(view, piece, widgets);
}

void fillEquipmentIcon(Widget& view, const ItemInfo& piece, const EquipmentWidgets& widgets) {
  Widget& holder = view.widget(widgets.icon);
  // Built from a reward, the cell is a display cell: it never shows the new mark. It is scaled to
  // the holder, whose width differs between layouts.
  showIn<ItemGrid>(holder, asReward(piece)).fitWidth(holder.size().x);
}

PlainText plainTextOf(const ItemInfo& item) {
  const auto row = config.find<ItemRow>(item.itemID);
  return {row->name, row->rarity, kindOf(item) == ItemKind::Material ? "材料" : "道具", row->description};
}

// Takes over the icon and replaces the one before it. Any node will do: props and materials pass
// an `ItemGrid`, shards a `BoxItemUnit`.
void fillPlainSection(Widget& view, ItemKind kind, const PlainText& text, NodePtr<> icon) {
  const Section& section = sectionOf(kind);
  view.text(section.name).set(text.name).setColor(qualityColor(text.rarity));
  view.text(section.kindText).set(text.kind);
  view.text(section.description).set(text.description);
  Widget& holder = view.widget(section.icon);
  holder.removeChildren();
  holder.adopt(std::move(icon)).center();
}

void fillPrice(Widget& view, ItemKind kind, const Price& price) {
  const Section& section = sectionOf(kind);
  view.widget(section.pricePanel).setVisible(true);
  colorPrice(view.text(section.price).set(price.amount), price.affordable, kCostOnDark);
  // With a currency of value 2 only the icon at index 1 is shown. That one is required, while the
  // others are merely searched for and skipped if the layout lacks them.
  for (int i = 0; i < std::ssize(section.currencies); ++i) {
    const bool paid = i + 1 == int(price.currency);
    Widget* icon = paid ? &view.widget(section.currencies[i]) : view.find(section.currencies[i]);
    if (icon) icon->setVisible(paid);
  }
}

}  // namespace app
