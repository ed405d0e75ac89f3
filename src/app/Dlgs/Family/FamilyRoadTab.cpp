/*
 * Fills a page with award rows and shows what a claim has brought. The constructor sets the
 * pager's count and page before it builds the first rows, and the pager's callback builds them
 * anew. The items of a claim come in a ClaimedItems push, which is stored; the answer to
 * ClaimFamilyRoad then decides whether they are shown.
 */
#include "app/Dlgs/Family/FamilyRoadTab.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Family/FamilyAwardBar.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kRowsPerPage = 5;
constexpr double kRowOverlap = 4;
constexpr double kClaimStepDelay = 0.6;

}  // namespace

FamilyRoadTab::FamilyRoadTab(Widget& view) : view_(view) {
  follow(
      *this, [] { return playerdata.IsHasTheTequan(PrivilegeId::FamilyRoad); },
      [&view](bool held) {
        view.showOnly(held ? "jihuo2" : "qian", {"jihuo2", "qian"});
        view.button("gaoji").setChosen(held);
      });
  pager_.wire(view, {.perPage = kRowsPerPage, .text = "yema"}, [this] { createAwardItemList(); });
  pager_.setCount(getFamilyMaxLev(config));
  // Rounds up to the page that holds the player's level: level 10 gives (10 + 4) / 5 = 2, level 11
  // gives 3.
  pager_.setPage((playerdata.roleInfo.basicInfo.level + kRowsPerPage - 1) / kRowsPerPage);
  createAwardItemList();

  listen<ClaimedItems>([this](const ClaimedItems& push) { GetItemList_ = push.items; });
  onAnswer<ClaimFamilyRoad>([this](const auto&, const auto& reply) { onClaimed(reply); });
  after(kClaimStepDelay, [this] { pointAtFirstRow(); });
}

void FamilyRoadTab::createAwardItemList() {
  Widget& rows = view_.widget("neirong");
  rows.removeChildren();
  // The handles go together with the rows they point to, so the list holds just the rows of the
  // current page, lowest level first.
  allExpGrids_.clear();
  // The second condition cuts the last page short when the levels run out before five rows are
  // filled.
  for (int k = 1; k <= kRowsPerPage && pager_.first() + k <= getFamilyMaxLev(config); ++k) {
    FamilyAwardBar& row = rows.add<FamilyAwardBar>(pager_.first() + k);
    // The first row stands four steps up and the fifth at 0. A step is the row's height less
    // kRowOverlap, so neighbours overlap by 4.
    row.setAnchor({0, 0}).setPosition({0, (row.size().y - kRowOverlap) * (kRowsPerPage - k)});
    allExpGrids_.push_back(row);
  }
}

void FamilyRoadTab::onClaimed(const ClaimFamilyRoadResult& reply) {
  if (reply.result == ClaimOutcome::Claimed && GetItemList_) DisMijingItems(*GetItemList_, *parent());
  if (reply.result == ClaimOutcome::NoRoom) toast.tip(TipKey::PackFull);
}

void FamilyRoadTab::pointAtFirstRow() {
  // The list is tested for rows before front() is read.
  if (allExpGrids_.empty() || !allExpGrids_.front()->isCanGetAward() || !view_.visible()) return;
  const Handle<FamilyAwardBar> row = allExpGrids_.front();
  tutorial::resume(*parent(), StepId::FamilyRoad, {{row->getBtn(), [row] { row->onGetAwardBtn(); }}},
                   {.firstStage = 2});
}

}  // namespace app
