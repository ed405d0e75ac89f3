#include "app/Dlgs/Mall/TequanUnit.h"

#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kPricedInGems = 1;
constexpr int kLimitedDays = 30;  ///< the one duration that ends; the layout words it

}  // namespace

TequanUnit::TequanUnit(const TequanRow& conf, std::function<void(TequanUnit&)> buy)
    : tequanID_(conf.id), costsGems_(conf.leixing == kPricedInGems), view_(addLayout("ui/shangcheng4.json")) {
  view_.text("mingzi1").set(conf.name);
  view_.text("shuo").set(conf.tequan);
  if (conf.shijian != kLimitedDays) view_.text("shuo2_0").set("永久");
  view_.text("jiaqian").set(conf.jiage.text());
  placeRewards<LevelAwardUnit>(
      view_, {"jiangli1", "jiangli2", "jiangli3"},
      Rewards().gems(conf.baoshi).item(conf.itemIDInfo1).item(conf.itemIDInfo2).item(conf.itemIDInfo3));
  UpdateState();

  view_.button("kaishi").onClick([this, buy = std::move(buy)] { buy(*this); });
}

void TequanUnit::UpdateState() {
  const bool owned = playerdata.IsHasTheTequan(tequanID_);
  view_.widget("kaishi").setVisible(!owned && costsGems_);
  view_.widget("owned").setVisible(owned);
}

void TequanUnit::setBuyable(bool buyable) {
  view_.button("kaishi").setUsable(buyable);
}

}  // namespace app
