#include "app/Dlgs/Workshop/EquipJuexingDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Workshop/WorkshopResult.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kTooFewItemsTip = "j164";

void showForm(Widget& holder, Text& name, const RewardItem& form) {
  ItemGrid& cell = holder.add<ItemGrid>(form);
  cell.fitWidth(holder.size().x).center();
  name.set(nameOf(form)).setColor(qualityColor(cell.quality()));
}

}  // namespace

void EquipJuexingDlg::show(const ItemInfo& piece, uint32_t hallHero) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/juexingUI.json");

  const auto equipment = config.find<EquipmentRow>(piece.itemID);
  const auto awakened = equipment ? config.find<EquipmentRow>(equipment->hechengID) : nullptr;
  showForm(view.widget("uuuuuuuuuuu"), view.text("nameBefore"), asReward(piece));
  showForm(view.widget("uuuuuuuuuuu2"), view.text("nameAfter"),
           awakened ? RewardItem{awakened->ID, 1, piece.equipLevel} : RewardItem{});
  if (const auto price = equipment ? config.find<HechengRow>(equipment->cengji1) : nullptr) {
    cost_.wire(view, price->jxItem.id);
    cost_.set(price->jinbi1, price->jxItem.num);
  }

  awaken_ = view.button("xilian");
  awaken_->setUsable(bool(awakened)).onClick([this, request = AwakenEquip{hallHero, piece.onlyID}] {
    onJuexingBtn(request);
  });
  listen<AwakenEquipResult>([this](const AwakenEquipResult& reply) { onJuexingResult(reply); });
  backOn(view.button("guanbi"));
}

void EquipJuexingDlg::onJuexingBtn(const AwakenEquip& request) {
  if (!cost_.hasItemsOrOffersThem()) return;
  client.sendMsg(request);
  awaken_->setUsable(false);
}

void EquipJuexingDlg::onJuexingResult(const AwakenEquipResult& reply) {
  enum Refusal { kLacksGold = 2, kTooFewItems = 3 };
  awaken_->setUsable(true);
  if (succeeded(reply, {{kLacksGold, TipKey::LacksGold}, {kTooFewItems, kTooFewItemsTip}}))
    presentAwakened(*this, *reply.finaEquipInfo, [this] { back(); });
}

}  // namespace app
