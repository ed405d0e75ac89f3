/*
 * Registers the bloodline library, with single bloodlines opened by a tap, and a page that shows
 * the widgets of bloodlines side by side.
 */
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Bloodlines/XuemaiKuDlg.h"
#include "app/Dlgs/Bloodlines/XuemaiPiece.h"
#include "app/Dlgs/Bloodlines/XuemaiUnit.h"
#include "app/Dlgs/Bloodlines/xuemaiBar.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

void openLibrary() {
  openDlg<XuemaiKuDlg>(Shade::None);
}

/// The library with bloodlines in every state.
Screen library(std::string_view name, Lines steps = {}) {
  // The numbers after "bloodline" match the taps below: `z3`, `z5` and `z7` open the ones that the
  // first three orders set up, so a changed order changes what those screens show.
  return {.name = name,
          .open = openLibrary,
          .orders = {"bloodline 3 0 12", "bloodline 5 3 44", "bloodline 7 10", "bloodline 11 6 9"},
          .steps = std::move(steps)};
}

// The samples get their values here, so the page does not depend on the account's bloodlines.
void showParts() {
  Page& page = Page::open();
  page.heading("bloodlines");
  page.show<XuemaiUnit>("display only", XuemaiInfo{1, 2, 4}, XuemaiUnit::Progress::Hidden);
  page.show<XuemaiPiece>("fragment", 2);
  page.show<XuemaiPiece>("twelve", 2, 12);
  page.show<xuemaiBar>("row", XuemaiInfo{1, 2});
  page.show<xuemaiBar>("percentage", XuemaiInfo{5, 3});
}

const Screens kScreens{
    library("bloodlines"),
    library("bloodline-locked", {"wait 0.3", "tap z3"}),
    library("bloodline-raise", {"wait 0.3", "tap z5"}),
    library("bloodline-top", {"wait 0.3", "tap z7"}),
    {.name = "bloodlines-empty", .open = openLibrary, .account = "xinren"},
    {"bloodline-parts", showParts},
};

}  // namespace

}  // namespace look
