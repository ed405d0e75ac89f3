#pragma once
#include <array>
#include <string_view>

#include "app/Common/Constants/Currency.h"
#include "app/Data/BagData.h"
#include "app/app.h"
#include "platform/widgets/Widget.h"

// Fills the widgets that describe an item. `ItemGridTips` is made of these; a dialog with a layout of its own
// that uses the same widget names calls them directly.

namespace app {

/// The widgets of the quality entries, from the top.
inline constexpr std::array<std::string_view, 4> kQualityRows = {"shanghai", "shanghai_0", "shanghai_0_1",
                                                                 "shanghai_0_1_2"};

/// Shows the section of that kind and hides the other two.
void showSection(Widget& view, ItemKind kind);

/// The widgets of a piece that are not named alike in all layouts.
struct EquipmentWidgets {
  std::string_view icon = "uuuuuuuuuuu";
  std::string_view typeFlag = "zbleixing";
  std::array<std::string_view, 4> qualityRows = kQualityRows;
};

/// Name, tier, level, type, first base entry, quality entries and icon of a piece of equipment.
void fillEquipment(Widget& view, const ItemInfo& piece);
/// The same without tier and level.
void fillEquipmentSummary(Widget& view, const ItemInfo& piece, const EquipmentWidgets& widgets = {});
/// Its cell alone, as wide as the holder.
void fillEquipmentIcon(Widget& view, const ItemInfo& piece, const EquipmentWidgets& widgets = {});

/// What the section of a prop or a material says.
struct PlainText {
  std::string name;
  int rarity = 1;
  std::string_view kind;
  std::string description;
};
/// Of an item that has a row.
PlainText plainTextOf(const ItemInfo& item);
void fillPlainSection(Widget& view, ItemKind section, const PlainText& text, NodePtr<> icon);

struct Price {
  double amount = 0;
  Currency currency = Currency::Gold;
  bool affordable = true;

  bool operator==(const Price&) const = default;
};
/// Shows the price row of a section. A layout needs only the icons of the currencies that it is given.
void fillPrice(Widget& view, ItemKind section, const Price& price);

}  // namespace app
