/*
 * Shows a piece beside the form it awakens to, with the price, and orders the change. Two config
 * lookups give the target form, and the piece's tier gives the price. The order is fixed when the
 * dialog opens; a successful answer is presented first, and the dialog goes back when that
 * presentation calls back.
 */
#include "app/Dlgs/Workshop/EquipJuexingDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Workshop/WorkshopOrders.h"
#include "app/Dlgs/Workshop/WorkshopResult.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kTooFewItemsTip = "j164";

void showForm(Widget& holder, Text& name, const RewardItem& form) {
  holder.removeChildren();
  ItemGrid& cell = holder.add<ItemGrid>(form);
  cell.fitWidth(holder.size().x).center();
  name.set(nameOf(form)).setColor(qualityColor(cell.quality()));
}

// Goes from the piece's row through its hechengID to a second row. Null when either row is
// missing, which leaves the target form empty and makes the button unusable.
Row<EquipmentRow> awakenedForm(const ItemInfo& piece) {
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  return equipment ? config.find<EquipmentRow>(equipment->hechengID) : nullptr;
}

void showForms(Layout& view, const ItemInfo& piece) {
  const auto awakened = awakenedForm(piece);
  showForm(view.widget("uuuuuuuuuuu"), view.text("nameBefore"), asReward(piece));
  showForm(view.widget("uuuuuuuuuuu2"), view.text("nameAfter"),
           awakened ? RewardItem{awakened->ID, 1, piece.equipLevel} : RewardItem{});
}

}  // namespace

void EquipJuexingDlg::show(const ItemInfo& piece, uint32_t hallHero) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/juexingUI.json");

  showForms(view, piece);
  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  if (const auto price = equipment ? config.find<HechengRow>(equipment->cengji1) : nullptr) {
    cost_.wire(view, price->jxItem.id);
    cost_.set(price->jinbi1, price->jxItem.num);
  }

  view.button("xilian")
      .setUsable(bool(awakenedForm(piece)))
      .onClick([this, request = AwakenEquip{hallHero, piece.onlyID}] { onJuexingBtn(request); });
  onAnswer<AwakenEquip>([this, onlyID = piece.onlyID](const auto& order, const auto& reply) {
    if (order.onlyID == onlyID) onJuexingResult(reply);
  });
  // Redraws only while the item id is unchanged, for instance after a level gain. A piece that has
  // become another item is left out, so the before and after pictures stay as they were.
  followWorkshop(*this, [&view, piece](uint32_t sentID, const ItemInfo& made) {
    if (sentID == piece.onlyID && made.itemID == piece.itemID) showForms(view, made);
  });
  closeWithPiece(*this, piece.onlyID);
  backOn(view.button("guanbi"));
}

void EquipJuexingDlg::onJuexingBtn(const AwakenEquip& request) {
  // Without the items no order is sent; the check itself makes the offer.
  if (cost_.hasItemsOrOffersThem()) placeOrder(request);
}

void EquipJuexingDlg::onJuexingResult(const AwakenEquipResult& reply) {
  using enum AwakenOutcome;
  if (succeeded(reply.result, {{LacksGold, TipKey::LacksGold}, {LacksMaterials, kTooFewItemsTip}}))
    presentAwakened(*this, *reply.finaEquipInfo, [this] { back(); });
}

}  // namespace app
