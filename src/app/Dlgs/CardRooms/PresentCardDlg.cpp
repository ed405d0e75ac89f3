/*
 * Shows up to six cards of a parcel and lets the player take one. A tap on a card opens a larger
 * view and stores its slot in selected_, which the confirming button sends; leaving the view sets
 * it back to 0. The window closes when TakeParcelCard is answered.
 */
#include "app/Dlgs/CardRooms/PresentCardDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Dlgs/CardRooms/PresentSendDlg.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Cards/SkUnit1.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kSlots = 6;
constexpr int kIntroduction = 34;

}  // namespace

void PresentCardDlg::show(int mapID, const DriftingParcel& parcel) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/piaoliubaoguoUI.json");
  popIn(*view_);
  view_->text("miaoshu_0").set(config.localize(kIntroduction));
  showCards(parcel);

  view_->panel("kapai").onClick([this] { deselect(); });
  view_->button("kuizeng").onClick([mapID] { openDlg<PresentSendDlg>(Shade::Dark, mapID); });
  view_->button("quedin").onClick([this, mapID] { ask(TakeParcelCard{mapID, selected_}); });
  closeOn(view_->button("fanhui"));
  onAnswer<TakeParcelCard>([this](const auto&, const auto&) { close(); });
}

void PresentCardDlg::showCards(const DriftingParcel& parcel) {
  // Slots count from 1 and the list from 0: slot 3 shows entry 2 in the panel "ka3". A shorter
  // parcel leaves the remaining places blank.
  for (int slot = 1; slot <= std::min<int>(kSlots, parcel.sixCardInfos.size()); ++slot) {
    const auto& [card, familyName] = parcel.sixCardInfos[slot - 1];
    // An entry without a card shows no family name either and takes no taps.
    if (!card) continue;
    const auto tap = [this, slot](CardCell& cell) { OpenSkillCard(slot, cell.card()); };
    view_->panel(concat("ka", slot))
        .add<SkUnit>(CardUse::Loose, Card{card->skillID, card->skillLev}, tap)
        .center();
    view_->text(concat("jiazuming", slot)).set(familyName);
  }
}

void PresentCardDlg::OpenSkillCard(int slot, const Card& card) {
  // Empties the view first, or the new card would lie on the previous one. It also sets selected_
  // to 0, so the slot has to be stored afterwards.
  deselect();
  selected_ = slot;
  popIn(view_->show("kapai").panel("kapai"));
  view_->panel("ka").add<SkUnit1>(card).center();
  view_->text("zengyan").set(drawFarewell());
}

void PresentCardDlg::deselect() {
  selected_ = 0;
  view_->hide("kapai").panel("ka").removeChildren();
}

}  // namespace app
