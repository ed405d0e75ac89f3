#pragma once
#include <memory>

#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Constants/RunResults.h"
#include "platform/scene/Task.h"

namespace app {

struct ItemInfo;
struct LayerRow;

/// The panels that show what the hero has won. Each task ends when the player has tapped its panel away.
class Awards : public RunPart {
 public:
  explicit Awards(RunParts& run);

  /// One award by its type; `AwardType::Item` shows one piece of `itemInfo`. The gold is redrawn afterwards.
  Task AddHuodeDlg(AwardType awardType, int itemNum, std::shared_ptr<ItemInfo> itemInfo = nullptr);
  /// One prize of the wheel.
  Task addDecLunpanAward(AwardType awardType);
  /// The rewards of a floor of the tower.
  Task CreateBoxResult(const LayerRow& floor);
  /// The flash of a cleared room; its chest is laid in the same moment.
  void AddFinishedBoxEffect2();
};

}  // namespace app
