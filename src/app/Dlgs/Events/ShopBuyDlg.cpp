/*
 * Shows a single good in the layout section for its kind and lets the player buy it. Equipment
 * gets its own rows of attributes, while other items go through the shared plain section. The
 * price is worked out by the same function for display and at the tap, so both follow the same
 * rule. The dialog itself changes no money; it only hands control to the caller's callback.
 */
#include "app/Dlgs/Events/ShopBuyDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/EquipEntries.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/ItemSections.h"
#include "app/Media/SoundHelper.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr size_t kBaseRows = 3;
constexpr int kFirstQualityValue = 3;  ///< the number in the name of its widget

/// With the player's money as it is now.
Price priceOf(const HeiShopItem& goods) {
  // A currency other than Gold is paid from yb and shown as Gems. Having exactly the price is
  // enough: 50 in the purse buys a good for 50.
  const RoleBasicInfo& purse = playerdata.roleInfo.basicInfo;
  const bool forGold = goods.needMoneyType == Currency::Gold;
  return {double(goods.needMoney), forGold ? Currency::Gold : Currency::Gems,
          goods.needMoney <= (forGold ? purse.money : purse.yb)};
}

void showEntry(Text& name, Text& value, const std::vector<EquipEntry>& entries, size_t row) {
  // Rows beyond the entries return before setVisible(), so their widgets stay as the layout has
  // them.
  if (row >= entries.size()) return;
  name.set(entryName(entries[row])).setVisible(true);
  value.set(signedEntryValue(entries[row])).setVisible(true);
}

void showEquipment(Widget& view, const ItemInfo& piece) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  if (!equipment) return;
  // The suffix is one less than the level: level 4 reads +3, and level 1 has none.
  view.text("wupinmingcheng")
      .set(nameOf(asReward(piece)), piece.equipLevel > 1 ? concat("+", piece.equipLevel - 1) : "")
      .setColor(qualityColor(equipment->quality));
  if (!equipment->typeIconPath.empty()) view.widget("leixing").add<Image>(equipment->typeIconPath).center();
  for (size_t row = 0; row < kBaseRows; ++row)
    showEntry(view.text(concat("jichushuxing", row + 1)), view.text(concat("jichushuzhi", row + 1)),
              piece.equipBaseEntrys, row);
  // The value widgets are numbered from 3, so row 0 writes to shuzi_3 and row 1 to shuzi_4.
  for (size_t row = 0; row < kQualityRows.size(); ++row)
    showEntry(view.text(kQualityRows[row]), view.text(concat("shuzi_", kFirstQualityValue + row)),
              piece.equipPinzhiEntrys, row);
  fillEquipmentIcon(view, piece);
}

}  // namespace

void ShopBuyDlg::show(const HeiShopItem& goods, Callback onBuy) {
  BaseDlg::show();
  // Both the piece and its item row are needed below, so the dialog closes before it builds a
  // view.
  if (!goods.equipInfo || !config.find<ItemRow>(goods.equipInfo->itemID)) return close();
  addBackdrop().opacity("diban", 0);
  Layout& view = addLayout("ui/daoju.json");

  const ItemInfo& item = *goods.equipInfo;
  const ItemKind kind = kindOf(item);
  showSection(view, kind);
  if (kind == ItemKind::Equipment)
    showEquipment(view, item);
  else
    fillPlainSection(view, kind, plainTextOf(item), make<ItemGrid>(RewardItem{item.itemID, 1, 1}));
  fillPrice(view, kind, priceOf(goods));

  closeOn(view.button("closesss"));
  // The good is captured by copy, since the tap comes after show() has returned and the reference
  // may be gone.
  view.button("goumai").onClick([this, goods, onBuy] {
    soundhelper.simplePlayEffect(SoundId::Buy);
    // The price is worked out again because the player's money may have changed since the dialog
    // opened.
    const Price price = priceOf(goods);
    if (price.affordable) return answer(onBuy);
    toast.tip(price.currency == Currency::Gold ? TipKey::LacksGold : TipKey::LacksGems);
  });
}

}  // namespace app
