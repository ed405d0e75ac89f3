#pragma once
#include <memory>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct ItemInfo;

/// The panels that show what the hero has won. Each task ends when the player has tapped its panel away.
class Awards : public RunPart {
 public:
  explicit Awards(RunParts& run);

  /// One award by its type: 1 crystals, 4 and 11 gold, 37, 47 and 48 prizes of the wheel. Any other type
  /// shows one piece of `itemInfo`. The gold is redrawn afterwards.
  Task AddHuodeDlg(int awardType, int itemNum, std::shared_ptr<ItemInfo> itemInfo = nullptr);
  /// One prize of the wheel.
  Task addDecLunpanAward(int awardType);
  /// The rewards of the tower's floor that was just passed. Notes whether it is a checkpoint.
  Task CreateBoxResult();
  /// The flash of a cleared room; its chest is laid in the same moment.
  void AddFinishedBoxEffect2();
};

}  // namespace app
