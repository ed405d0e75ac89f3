/*
 * Shows what the guardian slots add to the hero and leads on to the guardian dialog. The figures
 * sit in a follow and are rewritten from fresh GuardianSlot objects. The mode decides between the
 * guardian button with its tutorial and a note in its place.
 */
#include "app/Dlgs/Guardians/FamilyHallDlg.h"

#include "app/Base/Follow.h"
#include "app/Dlgs/Guardians/FamilyGuardDlg.h"
#include "app/Dlgs/Guardians/GuardianSlot.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kGuardiansStep = 35;

}  // namespace

void FamilyHallDlg::show(Mode mode) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/jiazudatingUI.json");
  follow(*this, [this] { showBonuses(); });
  for (const auto name : {"shanbiTxt", "baojiTxt"}) view_->text(name).set("0%");
  popIn(*view_);

  tellStoryOn(view_->button("shuoming1"), Story::FamilyHall);
  backOn(view_->button("fanhui"));
  Button& guardians = view_->button("shouhu");
  guardians.setVisible(mode == Mode::Hub).onClick([this] { onShouhuBtn(); });
  view_->widget("runNote").setVisible(mode == Mode::Run);
  // The tutorial points at the guardian button, which is hidden in the other mode, and its step
  // runs the same handler as a tap.
  if (mode == Mode::Hub)
    tutorial::start(*this, kGuardiansStep, {{guardians, [this] { onShouhuBtn(); }}}, {.delay = 0.3});
}

void FamilyHallDlg::showBonuses() {
  for (const QuantityWidgets& widgets : kQuantityWidgets) {
    // The value of a Quantity serves as the slot number, so the entries of the table must stay
    // within the combat slots.
    const GuardianSlot slot(int(widgets.quantity));
    showGrowthBonus(view_->text(widgets.growth), slot.aptitude());
    view_->text(widgets.attribute).set(slot.activeBonus());
  }
}

void FamilyHallDlg::onShouhuBtn() {
  curDlg_.open<FamilyGuardDlg>(Shade::None);
}

}  // namespace app
