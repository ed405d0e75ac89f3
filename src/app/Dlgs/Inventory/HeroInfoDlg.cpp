/*
 * Opens the hero sheet on the warehouse for the hub, and carries the tutorial from there to
 * enhancing a piece. After the tap on the hub's button, `onListed` points at the first cell; once
 * that is tapped, `onTipsShown` points at the enhance button. Both check the stage tapped last,
 * and do nothing at any other.
 */
#include "app/Dlgs/Inventory/HeroInfoDlg.h"

#include "app/Common/Constants/FeatureIds.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Workshop/EquipHechengDlg.h"
#include "app/Dlgs/Workshop/WorkshopActions.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

/// The spotlights of the step that leads from the hub to enhancing a piece.
enum EnhanceStage { OnHeroButton = 1, OnFirstPiece = 2, OnEnhanceButton = 3 };

}  // namespace

void HeroInfoDlg::show(Handle<HubHost> hub) {
  hub_ = hub;
  open(Source::Warehouse, HitPoints::Maximum);
  showProfession();

  backOn(view().button("fanhui"));
  openHelpOn(view().button("tishi1").setVisible(true));
  view().button("hechang").setVisible(true).onClick([this] {
    if (IsOpenLevel(FeatureId::Merging)) curDlg().open<EquipHechengDlg>(Shade::None);
  });

  userdefault.saveNewHeroFlag(0);
}

BagData::Items HeroInfoDlg::listedItems() const {
  return bagdata.getAllEquipGrid();
}

void HeroInfoDlg::onListed() {
  if (tutorial::tappedStage(StepId::HeroSheet) != OnHeroButton) return;
  // A function rather than a pointer, so the cell is looked up when it is needed; it may be null.
  const auto firstCell = [this]() -> Node* { return items().firstCell(); };
  const auto browse = [this] {
    if (ItemGrid* cell = items().firstCell()) items().browse(*cell);
  };
  tutorial::resume(*this, StepId::HeroSheet, {{firstCell, browse}},
                   {.delay = 0.3, .firstStage = OnFirstPiece});
}

void HeroInfoDlg::onTipsShown(ItemTipsFrame& tips, const ItemInfo& piece) {
  // A piece that cannot be enhanced does not advance the tutorial.
  if (tutorial::tappedStage(StepId::HeroSheet) != OnFirstPiece || !isTheEquipCanQianghua(piece)) return;
  // The action is made now, because `piece` is a reference that need not last until the tap.
  const auto enhance = [&tips, openEnhancing = workshopFor(piece).enhance] {
    tips.remove();
    openEnhancing();
  };
  tutorial::resume(tips, StepId::HeroSheet, {{tips.enhanceButton(), enhance}},
                   {.delay = 0.1, .firstStage = OnEnhanceButton});
}

void HeroInfoDlg::onWarehouseFull() {
  close();
  if (hub_) hub_->cheakBagIsFull();
}

WorkshopActions HeroInfoDlg::workshopFor(const ItemInfo& piece) {
  // The pieces listed here are not worn by a hall hero, hence `kNoHallHero`.
  return workshopActions(curDlg(), piece, kNoHallHero, [this] { items().clearSelection(); });
}

}  // namespace app
