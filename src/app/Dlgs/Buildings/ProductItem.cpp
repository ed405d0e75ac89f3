/*
 * Shows what a building has ready and asks the server for the harvest on a tap. Init puts in a new
 * ring at 0 percent, so beginCD has to be called after it, not before.
 */
#include "app/Dlgs/Buildings/ProductItem.h"

#include "app/Network/Client.h"
#include "app/Network/messages/Spouse.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFull = 100;

/// The icon of what a building yields. Any other building shows none.
constexpr struct {
  int buildingID;
  std::string_view icon;
} kProducts[] = {{13, "baoshi"}, {16, "jinbi"}};

}  // namespace

ProductItem::ProductItem(const BuildingInfo& building) : view_(addLayout("ui/shouhuo.json")) {
  for (const auto& product : kProducts)
    view_.widget(product.icon).setVisible(product.buildingID == building.id);
  // Keeps the id by value, since the record belongs to the caller.
  onClick([id = building.id] { client.sendMsg(HarvestBuilding{id}); });
  Init(building);
}

void ProductItem::Init(const BuildingInfo& building) {
  // With nothing to collect the bubble takes no taps, so no request goes out.
  setTouchable(building.productNum > 0);
  view_.text("shuzhi_3_0").set(building.productNum);
  cleanUP();
  ring_ = view_.panel("diban").add<Ring>("mainUI2/UI_main_cd02.png");
  ring_->setPercent(0).setAnchor({0, 0});
}

void ProductItem::beginCD(double left, double length) {
  // After cleanUP there is no ring until the next Init.
  if (!ring_) return;
  if (left <= 0 || length <= 0)
    ring_->setPercent(kFull);
  else
    ring_->setPercent((length - left) * kFull / length).sweep(left, kFull);
}

}  // namespace app
