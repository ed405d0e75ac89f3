#include "app/Dlgs/Family/FamilyAwardBar.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

enum Claimed { kNone = 0, kFirst = 1, kBoth = 2 };

}  // namespace

FamilyAwardBar::FamilyAwardBar(int lev) : lev_(lev), view_(addLayout("ui/jiazuUI2.json")) {
  view_.text("dianshu").set(lev + 1, "级");
  if (const auto row = config.getMain(lev)) {
    Rewards rewards;
    rewards.gold(row->jinbi).gems(row->baoshi).item(row->items).item(row->item1s).shards(row->armPieces);
    firstRewards_ = rewards.list().size();
    rewards.gems(row->baoshi1).item(row->item2s).item(row->item3s).shards(row->armPiece1s);
    allUnits_ = placeRewards<LevelAwardUnit>(view_, {"jiangli1", "jiangli2", "jiangli3"}, rewards);
  }
  for (size_t i = firstRewards_; i < allUnits_.size(); ++i) view_.show(concat("jinjie", i + 1));
  setVisibleBtn();

  view_.button("lingqu").onClick([this] { onGetAwardBtn(); });
  view_.button("jixu").onClick([this] { onGetJiXuAwardBtn(); });
}

bool FamilyAwardBar::isCanGetAward() const {
  return playerdata.getLevelAwardFlags.get(lev_) == kNone && lev_ < playerdata.roleInfo.basicInfo.level;
}

Node& FamilyAwardBar::getBtn() {
  return view_.button("lingqu");
}

void FamilyAwardBar::setVisibleBtn() {
  const int state = playerdata.getLevelAwardFlags.get(lev_);
  const bool claimed = state == kFirst || state == kBoth;
  view_.widget("tiao").setVisible(claimed || isCanGetAward());
  view_.showOnly(state == kBoth ? "yilinqu" : claimed ? "jixu" : "lingqu", {"lingqu", "jixu", "yilinqu"});
  view_.button("lingqu").setUsable(isCanGetAward());
  for (size_t i = 0; i < allUnits_.size(); ++i)
    if (i < firstRewards_ ? claimed : state == kBoth) allUnits_[i]->setHasGet();
}

void FamilyAwardBar::onGetAwardBtn() {
  view_.button("lingqu").setEnabled(false);
  client.sendMsg(ClaimFamilyRoad{lev_});
}

void FamilyAwardBar::onGetJiXuAwardBtn() {
  if (playerdata.IsHasTheTequan(PrivilegeId::FamilyRoad)) client.sendMsg(ClaimFamilyRoad{lev_});
}

}  // namespace app
