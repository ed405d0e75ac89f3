/*
 * Shows building buttons and product items side by side in their different states on a single
 * page. The building records are written out by hand, so the page does not depend on what an
 * account owns.
 */
#include "app/Dlgs/Buildings/BuildingBtn.h"
#include "app/Dlgs/Buildings/ProductItem.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

void openBuildings() {
  Page& page = Page::open();
  // The buttons take a handler, and this one does nothing, so the page stays as it is when one is
  // tapped.
  const auto ignore = [](const BuildingInfo&, BuildingBtn&) {};
  page.heading("BuildingBtn");
  page.show<BuildingBtn>("can be built", BuildingInfo{.id = 13}, ignore);
  page.show<BuildingBtn>("built", BuildingInfo{.id = 13, .level = 1}, ignore);
  page.show<BuildingBtn>("can rise", BuildingInfo{.id = 16, .level = 1}, ignore);
  page.show<BuildingBtn>("highest level", BuildingInfo{.id = 16, .level = 3}, ignore);
  page.heading("ProductItem");
  page.show<ProductItem>("gems", BuildingInfo{13, 1, 5});
  // `show` returns the item it made, so its countdown can be started once it is on the page.
  page.show<ProductItem>("gold, waiting", BuildingInfo{16, 1, 400}).beginCD(40, 60);
  page.show<ProductItem>("nothing", BuildingInfo{16, 1, 0}).beginCD(0, 60);
}

const Screens kScreens{{"buildings", openBuildings}};

}  // namespace

}  // namespace look
