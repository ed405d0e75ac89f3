/*
 * Shows all nine guardian slots and spends star stones on pieces for them. A follow on the layout
 * rewrites the stone count and the numbers of each slot, while every portrait has a follow of its
 * own, keyed by looks(), so that a change of numbers does not rebuild the pictures. Slots are
 * walked by number, but most of their widgets are named by place(). A draw disables its button
 * until onDrawResult hands it back.
 */
#include "app/Dlgs/Guardians/FamilyGuardDlg.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/Claims.h"
#include "app/Dlgs/Guardians/FamilyGuardDatail.h"
#include "app/Dlgs/Guardians/GuardianSlot.h"
#include "app/Dlgs/Guardians/SlotEffect.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Portraits/GuardUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kGuardAllStep = 36;
constexpr std::string_view kNoStarStoneTip = "j165";

/// The level-up marks by slot, from 1. They are not numbered like the other widgets of their slot.
constexpr std::string_view kLevelUpMarks[GuardianSlot::kCount] = {
    "tishi_4", "tishi_1", "tishi_3", "tishi_2", "tishi_5", "tishi_6", "tishi_7", "tishi_8", "tishi_9"};

// Slot 1 has place 6, so its card is "juese6"; using the slot number here would put guardians on
// the wrong cards.
Panel& cardHolder(Widget& view, const GuardianSlot& slot) {
  return view.panel(concat("juese", slot.place()));
}

Text& piecesText(Widget& view, const GuardianSlot& slot) {
  return view.text(concat("z", slot.place()));
}

}  // namespace

void FamilyGuardDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/jiazushouhuUI.json");
  follow(*view_, [this] {
    view_->text("shuliang_0").set(bagdata.getItemNum(ItemId::StarStone));
    for (int number = 1; number <= GuardianSlot::kCount; ++number) UpdateTheLand(GuardianSlot(number));
  });
  for (const auto name : {"shanbiTxt", "baojiTxt"}) view_->text(name).set("+0");
  popIn(*view_);

  for (int number = 1; number <= GuardianSlot::kCount; ++number) {
    Panel& holder = cardHolder(*view_, GuardianSlot(number));
    // The number is captured by value, as the loop moves on long before a tap.
    holder.onClick([this, number] { curDlg_.open<FamilyGuardDatail>(Shade::None, number); });
    follow(
        holder, [number] { return GuardianSlot(number).looks(); },
        [number, &holder](const auto&) {
          // Cleared in every case, so that a slot that has lost its guardian is left empty.
          holder.removeChildren();
          if (const GuardianSlot slot(number); slot.guardian())
            holder.add<GuardUnit>(*slot.guardian()).center();
        });
  }
  view_->button("xianji").onClick([this] { drawPieces(); });
  // Shared by the button and the tutorial step, so both send the same request.
  const auto guardAll = [] { ask(GuardAllSlots{}); };
  view_->button("shouhu").onClick(guardAll);
  tellStoryOn(view_->button("shuoming"), Story::Guardians);
  backOn(view_->button("fanhui"));
  onAnswer<DrawStarStone>([this](const auto&, const auto& reply) { onDrawResult(reply); });
  tutorial::start(*this, kGuardAllStep, {{view_->button("shouhu"), guardAll}}, {.delay = 0.2});
}

void FamilyGuardDlg::UpdateTheLand(const GuardianSlot& slot) {
  view_->text(concat("dengji_", slot.place())).set(slot.record().lev);
  const auto cost = slot.stepCost();
  // Reads as owned over needed, such as 12/30; at the highest level, where there is no next cost,
  // it is blank.
  piecesText(*view_, slot).set(cost ? concat(slot.record().pieceNum, "/", cost->suipian) : "");
  // Slots count from 1 and the array from 0. The index is the number and not the place: slot 1
  // takes "tishi_4".
  view_->widget(kLevelUpMarks[slot.number() - 1]).setVisible(claims::guardianLevel(slot.record()));
  // Idle slots end here, as the figures below exist for combat slots only.
  if (!slot.isCombat()) return;
  // A combat slot's number is also the value of its Quantity. The result of the search is
  // dereferenced directly, so each of the six needs an entry in kQuantityWidgets.
  const QuantityWidgets& widgets =
      *std::ranges::find(kQuantityWidgets, Quantity(slot.number()), &QuantityWidgets::quantity);
  showGrowthBonus(view_->text(widgets.growth), slot.aptitude());
  view_->text(widgets.attribute).set("+", slot.activeBonus());
}

void FamilyGuardDlg::drawPieces() {
  // Without a stone no request is sent; the purchase dialog opens instead.
  if (bagdata.getItemNum(ItemId::StarStone) <= 0) {
    curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::StarStone);
    return;
  }
  // Disabled only when the request was taken, because the answer is what enables the button again.
  if (ask(DrawStarStone{})) view_->button("xianji").setEnabled(false);
}

// The button comes back with the first effect that ends, or at once if none starts.
void FamilyGuardDlg::onDrawResult(const DrawStarStoneResult& reply) {
  const auto allowDraw = [this] { view_->button("xianji").setEnabled(true); };
  if (reply.result != 0) {
    toast.tip(kNoStarStoneTip);
    return allowDraw();
  }
  bool playing = false;
  for (int number = 1; number <= GuardianSlot::kCount; ++number) {
    // Only slots that gained pieces flash. With gains for slots 2 and 5, two effects start and
    // each carries allowDraw.
    if (reply.changeNums.get(number) <= 0) continue;
    playSlotEffect(piecesText(*view_, GuardianSlot(number)), "suipian", allowDraw);
    playing = true;
  }
  // With no gain in any slot there is no effect to call allowDraw, so it is called here.
  if (!playing) allowDraw();
}

}  // namespace app
