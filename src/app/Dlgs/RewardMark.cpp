#include "app/Dlgs/RewardMark.h"

#include "app/Common/Config/MapTables.h"

namespace app {

namespace {

/// By the kind within the reward's type. A reward of any other kind is a card, which goes by its first link.
constexpr struct {
  int code;
  std::string_view byKind, byCard;
} kRewardMarks[] = {
    {2, "hp", "fangyukapai"},     {3, "hudunshangxian", "shengcunkapai"}, {4, "jinbi", "yinmikapai"},
    {5, "baoshi", "monengkapai"}, {6, "zhuangbei", "qianchengkapai"},
};

}  // namespace

std::string_view rewardMarkOf(const MazeElementRow& reward) {
  for (const auto& mark : kRewardMarks)
    if (reward.types.nth(2) == mark.code) return mark.byKind;
  for (const auto& mark : kRewardMarks)
    if (reward.linkIds.nth(1) == mark.code) return mark.byCard;
  return "zhandoukapai";
}

}  // namespace app
