/*
 * Turns what was won into reward items and shows them over the battle screen. Each panel gets the
 * `done` callback of a task, so a caller that awaits the task goes on only after the panel has
 * reported back. The single award redraws the money afterwards; the chest panel does not.
 */
#include "app/Battle/UI/Awards.h"

#include <algorithm>

#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kChestFlashEffect = dbEID::ID_76;
constexpr int kChestFlashOrder = 71;
constexpr Vec2 kChestFlashPlace{360, 840};

/// The item that stands for a type of award.
constexpr struct AwardItem {
  AwardType awardType;
  int itemID;
} kAwardItems[] = {
    {AwardType::Crystals, ItemId::FamilyExp},  {AwardType::GoldPile, ItemId::Gold},
    {AwardType::Gold, ItemId::Gold},           {AwardType::Respin, ItemId::Respin},
    {AwardType::ExtraSpin, ItemId::ExtraSpin}, {AwardType::LostSpin, ItemId::LostSpin},
};

// The table wins over `itemInfo`: a gold pile of 50 becomes 50 of `ItemId::Gold`. Other types
// ignore `itemNum` and show one piece; without `itemInfo` the result is an empty item.
RewardItem awardOf(AwardType awardType, int itemNum, const ItemInfo* itemInfo) {
  const auto row = std::ranges::find(kAwardItems, awardType, &AwardItem::awardType);
  if (row != std::end(kAwardItems)) return {row->itemID, itemNum};
  return itemInfo ? RewardItem{itemInfo->itemID, 1, itemInfo->equipLevel} : RewardItem{};
}

std::vector<RewardItem> rewardsOf(const LayerRow& floor) {
  Rewards rewards;
  rewards.gold(floor.jiangli2);
  for (const Reward& reward : floor.rewardItem) rewards.item(reward);
  return rewards;
}

}  // namespace

Awards::Awards(RunParts& run) : RunPart(run, "awards") {}

Task Awards::AddHuodeDlg(AwardType awardType, int itemNum, std::shared_ptr<ItemInfo> itemInfo) {
  Task closed;
  showAward(awardOf(awardType, itemNum, itemInfo.get()), *run_.ui, closed.done());
  co_await closed;
  run_.topBar->updateMoney();
}

Task Awards::addDecLunpanAward(AwardType awardType) {
  return AddHuodeDlg(awardType, 1);
}

// `floor` is read before the function returns, so it need not outlive the wait.
Task Awards::CreateBoxResult(const LayerRow& floor) {
  Task closed;
  showChestRewards(rewardsOf(floor), *run_.ui, closed.done());
  return closed;
}

void Awards::AddFinishedBoxEffect2() {
  playEffect(*run_.ui, kChestFlashEffect, {.at = kChestFlashPlace, .order = kChestFlashOrder});
}

}  // namespace app
