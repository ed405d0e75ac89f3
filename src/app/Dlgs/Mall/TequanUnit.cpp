/*
 * Builds the cell of one privilege from its config row: name, description, duration, price and
 * rewards. The buy button runs the callback given by the owner, and the followed data switches
 * between that button and the owned mark.
 */
#include "app/Dlgs/Mall/TequanUnit.h"

#include "app/Base/Follow.h"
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

TequanUnit::TequanUnit(const TequanRow& conf, std::function<void()> buy) {
  Layout& view = addLayout("ui/shangcheng4.json");
  view.text("mingzi1").set(conf.name);
  view.text("shuo").set(conf.tequan);
  if (conf.shijian != kLimitedDays) view.text("shuo2_0").set("永久");
  view.text("jiaqian").set(conf.jiage.text());
  placeRewards<LevelAwardUnit>(
      view, {"jiangli1", "jiangli2", "jiangli3"},
      Rewards().gems(conf.baoshi).item(conf.itemIDInfo1).item(conf.itemIDInfo2).item(conf.itemIDInfo3));
  view.button("kaishi").onClick(std::move(buy));

  // Worked out here so that the follower keeps only this flag and a copy of the id, and doesn't
  // need conf after the constructor.
  const bool costsGems = conf.leixing == kPricedInGems;
  follow(*this, [&view, costsGems, id = int(conf.id)] {
    const bool owned = playerdata.IsHasTheTequan(id);
    // A privilege that is neither owned nor priced in gems shows no button and no mark.
    view.widget("kaishi").setVisible(!owned && costsGems);
    view.widget("owned").setVisible(owned);
  });
}

}  // namespace app
