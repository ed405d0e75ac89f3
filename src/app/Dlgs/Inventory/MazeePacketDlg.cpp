/*
 * Adapts the hero sheet to a run: it lists all of `bagdata` and adds a mode for discarding.
 * `startDiscarding` hands the taps to `SheetItems` for choosing; confirming and undoing both leave
 * through `endDiscarding`, which collects the choices and restores the controls. Each page shown
 * refreshes `isPacketFull_`, which `leave` passes on after closing, unless an overloaded pack
 * keeps the sheet open.
 */
#include "app/Dlgs/Inventory/MazeePacketDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kUndoSound = 126;
constexpr int kProfessionWithoutView = 100;
// Steps of the tutorial: the first opens the pack, the second points at its one-key button.
constexpr int kOpenPackStep = 30;
constexpr int kEquipBestStep = 31;
constexpr int kDiscardingEffect = dbEID::ID_366;
constexpr std::string_view kOverloadedTip = "j137";

}  // namespace

void MazeePacketDlg::show(std::function<void(bool)> closePacketDlg) {
  closePacketDlg_ = std::move(closePacketDlg);
  // Comes before everything that uses `view()` or `items()`, as both exist only from here on.
  open(Source::Pack, HitPoints::Current);
  if (!isTrainingRun()) showProfession();

  view().onClick([this] { items().clearSelection(); });
  view().button("fanhui").onClick([this] { leave(); });
  view().button("shanchu").setVisible(true).onClick([this] { startDiscarding(); });
  view().button("queren").onClick([this] { confirmDiscarding(); });
  view().button("chexiao").onClick([this] { undoDiscarding(); });
  // The discarded items keep their marks until this answer. If the player is already choosing
  // again, the new choices stay marked.
  onAnswer<DiscardItems>([this](const auto&, const auto&) { items().markChosen(); });

  // The second step starts only after the first is done, and its action is the same `equipBest` as
  // the button's.
  if (tutorial::isDone(kOpenPackStep))
    tutorial::start(*this, kEquipBestStep, {{view().button("chuanzhuang"), [this] { equipBest(); }}},
                    {.delay = 0.2});
}

BagData::Items MazeePacketDlg::listedItems() const {
  const auto all = bagdata.items | std::views::values;
  return {all.begin(), all.end()};
}

void MazeePacketDlg::onListed() {
  // Puts the controls into their normal state. A discard begun before the items came ends here
  // too, and its result is dropped.
  endDiscarding();
}

void MazeePacketDlg::onWarehouseFull() {
  toast.tip(TipKey::WarehouseFull);
}

void MazeePacketDlg::onPageShown() {
  // Equal numbers already count as full, whereas `leave` is held up only by an overload.
  isPacketFull_ = std::ssize(bagdata.items) >= bagdata.bagSize;
  view().widget("tishiman").setVisible(bagdata.isOverload());
}

void MazeePacketDlg::onArmDetain() {
  const auto hero = herodatamgr.currentHero();
  if (hero && hero->base->heroArm != kProfessionWithoutView) HeroSheetDlg::onArmDetain();
}

void MazeePacketDlg::startDiscarding() {
  soundhelper.simplePlayEffect(SoundId::StartSelling);
  items().startChoosing();
  showDiscardControls(true);
}

void MazeePacketDlg::confirmDiscarding() {
  // While an earlier discard is unanswered, confirming does nothing, and the mode and choices
  // remain.
  if (pendingRequests.has<DiscardItems>()) return;
  if (const auto chosen = endDiscarding(); !chosen.empty()) ask(DiscardItems{chosen});
  soundhelper.simplePlayEffect(SoundId::ConfirmSale);
}

void MazeePacketDlg::undoDiscarding() {
  endDiscarding();
  // `endDiscarding` has emptied the choices, so this removes all marks; called before it, it would
  // keep them.
  items().markChosen();
  soundhelper.simplePlayEffect(kUndoSound);
}

std::vector<uint32_t> MazeePacketDlg::endDiscarding() {
  showDiscardControls(false);
  return items().endChoosing();
}

void MazeePacketDlg::showDiscardControls(bool discarding) {
  for (const auto name : {"queren", "chexiao"}) view().widget(name).setVisible(discarding);
  // The tabs are hidden during discarding, so the player can't switch away from the list with
  // choices open.
  for (const auto name : {"shanchu", "biaoqian1_0", "biaoqian2_0", "biaoqian3_0"})
    view().widget(name).setVisible(!discarding);
  switchEffect(view().widget("discardEffect"), kDiscardingEffect, discarding);
}

void MazeePacketDlg::leave() {
  soundhelper.simplePlayEffect(SoundId::Back);
  if (bagdata.isOverload()) return toast.tip(kOverloadedTip);
  // The sheet closes before the callback runs, and the callback may be absent.
  close();
  if (closePacketDlg_) closePacketDlg_(isPacketFull_);
}

}  // namespace app
