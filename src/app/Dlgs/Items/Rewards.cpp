/*
 * Turns items, sheet cells and messages into RewardItem and looks up what to show for one. Shards
 * share the struct with items: the level holds a marker and the item id holds a profession. Each
 * lookup therefore asks isShards first and then reads either ArmRow or ItemRow, and isKnown guards
 * the rows that the others dereference.
 */
#include "app/Dlgs/Items/Rewards.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/ItemIds.h"

namespace app {

namespace {

// Stands in equipLevel, so no real equipment may have this level.
constexpr int kShards = -1;

constexpr Color kQualityColors[] = {
    {255, 246, 217}, {170, 244, 98}, {125, 210, 249}, {210, 151, 248}, {255, 151, 58}};

}  // namespace

RewardItem shardsOf(int professionID, int count) {
  return {.itemID = professionID, .itemNum = count, .equipLevel = kShards};
}

bool isShards(const RewardItem& reward) {
  return reward.equipLevel == kShards;
}

// The level is copied here and in asItem, so shards are still shards after a round trip.
RewardItem asReward(const ItemInfo& item) {
  return {.itemID = item.itemID, .itemNum = item.itemNum, .equipLevel = item.equipLevel};
}

ItemInfo asItem(const RewardItem& reward) {
  return {.itemID = reward.itemID, .itemNum = reward.itemNum, .isNew = 1, .equipLevel = reward.equipLevel};
}

RewardItem dismissalReward(const RewardItem& received) {
  // Item -1 with count 20 and level 7 becomes profession 7 with count 20 and level -1. Anything
  // else passes unchanged.
  return received.itemID == kShards ? shardsOf(received.equipLevel, received.itemNum) : received;
}

bool isKnown(const RewardItem& reward) {
  return isShards(reward) ? bool(config.find<ArmRow>(reward.itemID))
                          : bool(config.find<ItemRow>(reward.itemID));
}

std::string nameOf(const RewardItem& reward) {
  if (!isKnown(reward)) return {};
  if (isShards(reward)) return config.find<ArmRow>(reward.itemID)->name + "碎片";
  return config.find<ItemRow>(reward.itemID)->name;
}

std::string descriptionOf(const RewardItem& reward) {
  if (!isKnown(reward)) return {};
  if (isShards(reward)) return config.find<ArmRow>(reward.itemID)->miaoshu1;
  return config.find<ItemRow>(reward.itemID)->description;
}

Row<ImageRow> pictureOf(const RewardItem& reward) {
  if (!isKnown(reward)) return nullptr;
  // The profession is known here, but its picture may not be, so a caller has to expect null for a
  // known reward too.
  if (isShards(reward)) return config.find<ImageRow>(config.find<ArmRow>(reward.itemID)->tubiao2);
  return config.find<ItemRow>(reward.itemID)->image;
}

Color qualityColor(int quality) {
  // Quality 3 takes index 2; 0 and 6 both fall back to index 0.
  return kQualityColors[quality >= 1 && quality <= std::ssize(kQualityColors) ? quality - 1 : 0];
}

Rewards& Rewards::gold(int amount) {
  if (amount > 0) list_.push_back({.itemID = ItemId::Gold, .itemNum = amount});
  return *this;
}

Rewards& Rewards::gems(int amount) {
  if (amount > 0) list_.push_back({.itemID = ItemId::Gems, .itemNum = amount});
  return *this;
}

Rewards& Rewards::item(const Reward& cell) {
  // Only the id decides: unlike gold and gems, a cell with a count of 0 is still listed.
  if (cell.id > 0) list_.push_back({.itemID = cell.id, .itemNum = cell.num, .equipLevel = 1});
  return *this;
}

Rewards& Rewards::shards(const Reward& cell) {
  if (cell.id > 0) list_.push_back(shardsOf(cell.id, cell.num));
  return *this;
}

}  // namespace app
