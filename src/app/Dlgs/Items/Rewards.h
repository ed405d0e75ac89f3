#pragma once
#include <string>
#include <vector>

#include "app/Common/Config/Cells.h"
#include "app/Network/messages/Items.h"
#include "platform/base/Color.h"

// A `RewardItem` is all that a cell or a pop-up needs to show something: an item, a piece of equipment or
// shards of a profession.

namespace app {

struct ImageRow;

RewardItem shardsOf(int professionID, int count);
bool isShards(const RewardItem& reward);
RewardItem asReward(const ItemInfo& item);
ItemInfo asItem(const RewardItem& reward);
/// The reward of a dismissal, the one message that codes shards as item -1 with the profession as its level.
RewardItem dismissalReward(const RewardItem& received);

/// Whether the sheets have its row. Without one, the functions below answer nothing.
bool isKnown(const RewardItem& reward);
std::string nameOf(const RewardItem& reward);
std::string descriptionOf(const RewardItem& reward);
Row<ImageRow> pictureOf(const RewardItem& reward);

/// The colour of a name of quality 1 to 5; any other value has that of 1.
Color qualityColor(int quality);

/// The rewards of a sheet row in the order of the calls. What a row leaves empty is skipped:
///
///   Rewards().gold(row.jinbi).gems(row.baoshi).item(row.items).shards(row.armPieces)
class Rewards {
 public:
  Rewards& gold(int amount);
  Rewards& gems(int amount);
  /// Equipment is of level 1.
  Rewards& item(const Reward& cell);
  Rewards& shards(const Reward& cell);

  const std::vector<RewardItem>& list() const { return list_; }
  operator const std::vector<RewardItem>&() const { return list_; }

 private:
  std::vector<RewardItem> list_;
};

}  // namespace app
