/*
 * Shows the arena ladder a page at a time with the player's own row, and opens the screens for
 * rewards, defence and matches. shuaxin asks for the ladder, and onLadder stores the reply and
 * redraws; turning a page reads the stored copy without a new request. The player's own rank also
 * goes to herodatamgr, where the reward hint and openRewards look for it.
 */
#include "app/Dlgs/Arena/RankPvPDlg.h"

#include "app/Base/Follow.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Arena/VahallaJiangDlg.h"
#include "app/Dlgs/Arena/VahallaMatchDlg.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Guide/TishiCommandDlg.h"
#include "app/Dlgs/Hall/VahallaListDlg.h"
#include "app/Dlgs/Lineups/VahallaGroupDlg.h"
#include "app/Dlgs/Ranks/RankRequests.h"
#include "app/Dlgs/Ranks/RankRows.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kRows = 10;
// The player's own row is filled by slot number like the rows of the page, so it takes the number
// after their ten.
constexpr int kOwnSlot = 11;

}  // namespace

void RankPvPDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/rongyaoUI.json");
  // When a match is due, the dialog skips its entrance and opens the match screen once the ladder
  // has arrived.
  matchingDue_ = playerdata.BattlePVP == 1;
  if (!matchingDue_) popIn(*view_);

  pager_.wire(*view_, {.perPage = kRows, .text = "yema"}, [this] { showPage(); });
  view_->button("jiangli").onClick([this] { openRewards(); });
  view_->button("tiaozhan").onClick([this] { onTiaozhanBtn(); });
  // Both can change the power of the defence, which the ladder shows.
  const Callback askAgain = whileAlive([this] { shuaxin(); });
  view_->button("fangshou").onClick([=] { openDlg<VahallaGroupDlg>(Shade::None).onClosed(askAgain); });
  view_->button("yuan").onClick([=] { openDlg<VahallaListDlg>(Shade::None).onClosed(askAgain); });
  view_->button("jilu").onClick([] { toast.say("此功能暂未开放"); });
  tellStoryOn(view_->button("gushi"), Story::Arena);
  backOn(view_->button("fanhui"));
  follow(*this, [this] { showRewardHint(); });
  shuaxin();
}

void RankPvPDlg::shuaxin() {
  askHallRanks(*this, HallBoard::Arena, [this](const HallRanks& reply) { onLadder(reply); });
}

void RankPvPDlg::onLadder(const HallRanks& reply) {
  rankInfos_ = reply;
  herodatamgr.rankInfo = reply.valRankInfo;
  pager_.setCount(int(reply.valhallaRanks.size()));
  showPage();
  showOwnRow(reply.valRankInfo);
  if (matchingDue_) onTiaozhanBtn();
}

void RankPvPDlg::showPage() {
  const auto& entries = rankInfos_.valhallaRanks;
  showMedals(*view_, entries, pager_.page());
  for (int slot = 1; slot <= kRows; ++slot) {
    // Slot 3 on page 2 is place 13.
    const int place = pager_.first() + slot;
    // Null past the end of the ladder: if the last page has 4 entries, slots 5 to 10 are hidden
    // and get place 0.
    const HallRankInfo* entry = listedAt(entries, place);
    view_->widget(concat("row", slot)).setVisible(entry != nullptr);
    showPlace(*view_, slot, entry ? place : 0);
    showArenaRow(*view_, slot, entry);
  }
}

void RankPvPDlg::showOwnRow(const HallRankInfo& own) {
  // In the player's own entry roleID holds the place on the ladder, and 0 stands for no place.
  showOwnPlace(*view_, kOwnSlot, int(own.roleID), "_2");
  showOwnFamily(*view_, kOwnSlot, true);
  showArenaNumbers(*view_, kOwnSlot, own);
}

void RankPvPDlg::showRewardHint() {
  // There may be no rank yet, as it is set when a ladder arrives.
  const bool ranked = herodatamgr.rankInfo && herodatamgr.rankInfo->roleID != 0;
  showBadge(view_->widget("tishi1_2_0"), ranked && playerdata.vahallaGateInfo.curGate != 1);
}

void RankPvPDlg::openRewards() {
  // Does nothing until a rank is known.
  if (herodatamgr.rankInfo) openDlg<VahallaJiangDlg>(Shade::None);
}

void RankPvPDlg::onTiaozhanBtn() {
  // Cleared before the match screen opens, or the ladder that is asked for on its closing would
  // open it again.
  matchingDue_ = false;
  openDlg<VahallaMatchDlg>(Shade::None).onClosed(whileAlive([this] {
    // Goes back to page 1 with the stored ladder at once, and the new one replaces it when the
    // reply comes.
    pager_.setPage(1);
    showPage();
    shuaxin();
  }));
}

}  // namespace app
