#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Arena.h"

namespace app {

/// Offers up to four opponents. A challenge takes a free try while there is one, and then a ticket.
class VahallaMatchDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void askForOpponents();
  void onOpponents(const OpponentList& reply);
  void buyTickets();
  void challenge(int row);
  void onOpponentLineup(const OpponentLineup& reply);

  Handle<Layout> view_;
  std::vector<HallRankInfo> opponents_;  ///< none from each request until its reply
  DlgSlot curDlg_{*this};                ///< the quick purchase or the line-up
};

}  // namespace app
