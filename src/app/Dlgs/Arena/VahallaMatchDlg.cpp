/*
 * Lists opponents from the server and leads from a tapped row to the line-up screen. Each refresh
 * empties the list and asks anew, and the reply fills the rows. A challenge first asks for the
 * opponent's line-up, stores it in `herodatamgr.EmenyInfo` and then opens `VahallaArrayDlg`, which
 * reads it from there. Whoever has neither a free try nor a ticket is led to the purchase instead.
 */
#include "app/Dlgs/Arena/VahallaMatchDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Arena/VahallaArrayDlg.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Mall/BuyFlushSpouseItemDlg.h"
#include "app/Dlgs/Ranks/RankRows.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kRows = 4;

int freeTries() {
  return playerdata.vahallaGateInfo.gateRecode;
}

int tickets() {
  return bagdata.getItemNum(ItemId::ArenaTicket);
}

}  // namespace

void VahallaMatchDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/tiaozhanUI.json");
  popIn(*view_);
  follow(*view_, [this] {
    view_->text("mianfeicishu").set(freeTries());
    // The count is coloured against a price of one ticket.
    colorCost(view_->text("z1").set(tickets()), tickets(), 1, kCostOnDark);
    // All rows cost the same: with 2 free tries left each reads "免费", with none each reads "X 1".
    for (int row = 1; row <= kRows; ++row)
      view_->text(concat("shuliang", row)).set(freeTries() > 0 ? "免费" : "X 1");
  });

  for (int row = 1; row <= kRows; ++row)
    view_->button(concat("tiaozhan", row)).onClick([this, row] { challenge(row); });
  view_->button("shuaxin").onClick([this] { askForOpponents(); });
  view_->button("jia").onClick([this] { buyTickets(); });
  closeOn(view_->button("guanbi"));
  // The listener is in place before the first request goes out.
  listen<OpponentList>([this](const OpponentList& reply) { onOpponents(reply); });
  askForOpponents();
}

void VahallaMatchDlg::askForOpponents() {
  // The old rows stay on screen until the reply, but with the list empty `challenge` ignores taps
  // on them.
  opponents_.clear();
  client.sendMsg(AskOpponents{});
}

void VahallaMatchDlg::onOpponents(const OpponentList& reply) {
  opponents_ = reply.valhallaList;
  // Runs over all rows and not over the reply, so that a shorter list also redraws the rows past
  // its end.
  for (int row = 1; row <= kRows; ++row) showArenaRow(*view_, row, listedAt(opponents_, row));
}

void VahallaMatchDlg::buyTickets() {
  curDlg_.open<BuyFlushSpouseItemDlg>(Shade::None, ItemId::ArenaTicket);
}

// One at a time: the server fights the opponent asked for last, and that must be the one shown.
void VahallaMatchDlg::challenge(int row) {
  // Checked before the row, so the purchase opens even while the list is empty.
  if (freeTries() <= 0 && tickets() <= 0) return buyTickets();
  // Rows count from 1 and the list from 0: row 4 reads entry 3, and with three opponents it does
  // nothing.
  if (row > std::ssize(opponents_)) return;
  ask(AskOpponentLineup{opponents_[row - 1].roleID}, *this,
      [this](const OpponentLineup& reply) { onOpponentLineup(reply); });
}

void VahallaMatchDlg::onOpponentLineup(const OpponentLineup& reply) {
  // Stored before the line-up opens, because its `show` reads the opponent from here.
  herodatamgr.EmenyInfo = ArenaOpponent{reply.vahallaInfo, reply.vahallaGroup, reply.vahallaHeroInfo};
  if (!curDlg_) curDlg_.open<VahallaArrayDlg>(Shade::None);  // unless he buys tickets meanwhile
}

}  // namespace app
