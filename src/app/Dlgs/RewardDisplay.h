#pragma once
#include <string_view>
#include <vector>

#include "app/Base/BaseSprite.h"

namespace app {

struct RewardItem;

/// What the player has just won, five to a row, over `parent`. A tap anywhere closes it.
void showRewards(const std::vector<RewardItem>& items, Node& parent, std::string_view text = {});

/// One item of a reward: its picture in the frame of its quality, and how many.
class RewardCell : public BaseSprite {
 public:
  explicit RewardCell(const RewardItem& item);
};

}  // namespace app
