/*
 * Opens the warehouse and the workshop dialogs for enhancing, merging, awakening and rerolling
 * equipment. Most workshop screens work on one piece: an order such as "piece 21152 3" adds it,
 * then the opener takes the last piece of the warehouse. Screens on the new family's account show
 * the same dialogs with little or nothing in stock.
 */
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Inventory/MainPackDlg.h"
#include "app/Dlgs/Workshop/EquipHechengDlg.h"
#include "app/Dlgs/Workshop/EquipJuexingDlg.h"
#include "app/Dlgs/Workshop/EquipOpDlg.h"
#include "app/Dlgs/Workshop/EquipXilianDlg.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

constexpr auto kNewFamily = "xinren";

template <class Dlg>
void open() {
  openDlg<Dlg>(Shade::None);
}

/// On the piece that the screen's last order has put into the warehouse.
template <class Dlg>
void openOnLastPiece() {
  // Relies on two things: a new piece goes to the end, and there is at least one. An entry that
  // uses this opener therefore needs a "piece" order, and any further piece ordered after it would
  // be opened instead.
  openDlg<Dlg>(Shade::None, *bagdata.getAllEquipGrid().back());
}

void enhance() {
  // Marks the step as done, so that the dialog opens without its tutorial. It is set here each
  // time rather than left to the account.
  playerdata.setYindaoFlag(StepId::Enhance, 1);
  openOnLastPiece<EquipOpDlg>();
}

void enhanceForTheFirstTime() {
  // With 0 the step counts as not yet done. The flag must be reset before the dialog opens.
  playerdata.setYindaoFlag(StepId::Enhance, 0);
  openOnLastPiece<EquipOpDlg>();
}

// Builds a step for one cell of the equipment list, so pick(2) gives "tap
// zhuangbeidiban_rongqi/2".
std::string pick(int place) {
  return concat("tap zhuangbeidiban_rongqi/", place);
}

// clang-format off
const Screens kScreens{
    {"warehouse", open<MainPackDlg>},
    {.name = "warehouse-empty", .open = open<MainPackDlg>, .account = kNewFamily,
     .steps = {"wait 0.5", "tap zhuangbei"}},
    {.name = "warehouse-sale", .open = open<MainPackDlg>,
     .steps = {"wait 0.5", "tap you", "tap mai", "tap wupin/1", "tap wupin/10"}},

    {.name = "enhance", .open = enhance, .orders = {"piece 21152 3"},
     .steps = {pick(1), pick(1), pick(2)}},
    {.name = "enhance-empty", .open = enhance, .account = kNewFamily,
     .orders = {"piece 21111"}},
    {.name = "enhance-capped", .open = enhance, .orders = {"piece 21142 13"}},
    {.name = "enhance-tutorial", .open = enhanceForTheFirstTime, .orders = {"piece 21122"}},

    {.name = "merge", .open = open<EquipHechengDlg>, .orders = {"progress 10"}},
    {.name = "merge-ready", .open = open<EquipHechengDlg>, .orders = {"progress 24", "piece 21131 8"},
     .steps = {pick(5), pick(2), pick(3)}},
    {.name = "merge-empty", .open = open<EquipHechengDlg>, .account = kNewFamily},

    {.name = "awaken", .open = openOnLastPiece<EquipJuexingDlg>, .orders = {"piece 21142 9"}},
    {.name = "awaken-short", .open = openOnLastPiece<EquipJuexingDlg>, .account = kNewFamily,
     .orders = {"piece 22341"}},

    {.name = "reroll", .open = openOnLastPiece<EquipXilianDlg>, .orders = {"piece 21152 9"}, .steps = {"tap suo2"}},
    {.name = "reroll-short", .open = openOnLastPiece<EquipXilianDlg>, .account = kNewFamily,
     .orders = {"piece 21221"}},
};
// clang-format on

}  // namespace

}  // namespace look
