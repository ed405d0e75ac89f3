/*
 * Shows achievements in pages of five rows and sends the claims for their rewards. buildPage
 * orders a copy of the player's list, fills the panel and collects the new rows, whose claim
 * buttons allowClaims then switches together. A page is rebuilt when the pager asks or the number
 * of achievements changes; a change within one achievement is left to its row.
 */
#include "app/Dlgs/Tasks/AchievementDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Dlgs/Tasks/AchievementUnit.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kRowsPerPage = 5;
constexpr double kRowGap = 23;

/// The claimable ones first, and none that the sheet lacks. A page keeps its order until it is built anew.
std::vector<AchievementInfo> listedAchievements() {
  // Works on a copy, so the record keeps its own order. That order also survives within both
  // groups: ids 4, 7, 9 with only 9 claimable become 9, 4, 7.
  std::vector<AchievementInfo> listed = playerdata.achievementInfos;
  std::erase_if(listed, [](const AchievementInfo& info) { return !config.find<AchievementRow>(info.id); });
  std::ranges::stable_partition(listed, PlayerTasks::IsHasJiangli);
  return listed;
}

}  // namespace

void AchievementDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/chengjiuUI.json");
  popIn(*view_);

  pager_.wire(*view_, {.perPage = kRowsPerPage, .text = "z1"}, [this] { buildPage(); });
  follow(*this, [] { return playerdata.achievementInfos.size(); }, [this](size_t) { buildPage(); });
  onAnswer<ClaimAchievement>([this](const auto& claim, const auto& reply) {
    allowClaims();
    if (reply.result == ClaimOutcome::Claimed) DisLevBoxItems(claim.reward, *this);
  });
  backOn(view_->button("fanhui"));
}

void AchievementDlg::buildPage() {
  Widget& holder = view_->widget("Panel_2");
  holder.removeChildren();
  allItemGrids_.clear();
  const std::vector<AchievementInfo> listed = listedAchievements();
  // The first row gets four rows' height and gaps below it, the fifth none, so a shorter page
  // fills from the top.
  for (int rowsBelow = kRowsPerPage - 1; const AchievementInfo& achievement : pager_.pageOf(listed)) {
    // The id is copied because the achievement belongs to a list that ends with this build.
    const auto claim = [this, id = achievement.id](const RewardItem& reward) {
      ask(ClaimAchievement{id, reward});
      allowClaims();
    };
    auto& row = holder.add<AchievementUnit>(achievement.id, claim);
    row.setAnchor({0, 0}).setPosition({0, (row.size().y + kRowGap) * rowsBelow--});
    allItemGrids_.push_back(row);
  }
  allowClaims();
}

void AchievementDlg::allowClaims() {
  for (const auto& row : allItemGrids_) row->setClaimEnabled(!pendingRequests.has<ClaimAchievement>());
}

}  // namespace app
