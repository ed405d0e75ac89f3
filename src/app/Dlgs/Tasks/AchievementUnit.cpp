/*
 * Draws one achievement at its current tier, with texts, progress, reward and claim button. The
 * constructor wires the widgets once and follows the achievement's record; updateInfoDisplay then
 * redraws the row and sets reward_, which the claim button later hands to the owner's callback.
 */
#include "app/Dlgs/Tasks/AchievementUnit.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Tasks/Progress.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kTiers = 5;
constexpr int kGoldReward = 1;
constexpr int kEmblems = 114900;  ///< plus the id: the image row; without one the layout's trophy stays

}  // namespace

AchievementUnit::AchievementUnit(int id, std::function<void(const RewardItem&)> claim)
    : view_(addLayout("ui/chengjiu2UI.json")) {
  // An achievement that the record lacks is drawn from an AchievementInfo holding just its id, so
  // the display code needs no null case.
  const auto record = [id] {
    const AchievementInfo* known = playerdata.getAchievementInfoByID(id);
    return known ? *known : AchievementInfo{id};
  };
  follow(*this, record, [this](const AchievementInfo& achievement) { updateInfoDisplay(achievement); });
  if (const auto emblem = config.find<ImageRow>(kEmblems + id)) showPicture(view_.panel("emblem"), emblem);
  view_.button("lingqu").onClick([this, claim = std::move(claim)] {
    // Hidden before the claim goes out; the next updateInfoDisplay decides whether it shows again.
    view_.hide("lingqu");
    claim(reward_);
  });
}

void AchievementUnit::updateInfoDisplay(const AchievementInfo& achievement) {
  const auto row = config.find<AchievementRow>(achievement.id);
  // curLev counts finished tiers, while tier is the one in progress, from 1: curLev 0 gives 1, 2
  // gives 3, and 5 stays at 5 instead of reading past the last tier.
  const int tier = std::clamp(achievement.curLev, 0, kTiers - 1) + 1;
  const int target = row->maxNums.nth(tier);
  const bool complete = achievement.curLev >= kTiers;
  const bool claimable = PlayerTasks::IsHasJiangli(achievement);

  const Pieces description(row->miaoshu);
  view_.text("mingzi").set(row->name);
  view_.text("shuoming").set(description.nth(1), target, description.nth(2));
  for (int taken = 0; taken <= kTiers; ++taken)
    view_.widget(concat("xing", taken)).setVisible(taken == achievement.curLev);

  const bool isGold = row->awardTypes.nth(tier) == kGoldReward;
  reward_ = {isGold ? ItemId::Gold : ItemId::Gems, row->awardNums.nth(tier)};
  // Both amounts are set whatever the kind, as at most one of the two panels is shown.
  view_.text("jinbishu").set(reward_.itemNum);
  view_.text("baoshishu").set(reward_.itemNum);
  const std::string_view rewardPanel = isGold ? "jinbi1" : "jinbi2";
  view_.showOnly(complete ? "" : rewardPanel, {"jinbi1", "jinbi2"});

  view_.bar("tiao").setPercent(percentOf(achievement.curNum, target));
  view_.text("jishu").set(achievement.curNum, "/", target);
  // Completion is tested first, so a finished achievement shows "dacheng" and no claim button,
  // whatever claimable says.
  view_.showOnly(complete ? "dacheng" : claimable ? "lingqu" : "jindu", {"dacheng", "lingqu", "jindu"});
}

void AchievementUnit::setClaimEnabled(bool enabled) {
  view_.button("lingqu").setEnabled(enabled);
}

}  // namespace app
