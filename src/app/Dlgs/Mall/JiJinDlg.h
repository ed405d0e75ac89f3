#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Mall/FundTrack.h"
#include "app/Network/messages/Mall.h"

namespace app {

/// A fund: rewards by the day for those who hold its privilege, and a preview for all others.
class JiJinDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Fund fund);

 private:
  void showProgress(const FundProgress& progress);
  void claim();
  void onClaimed(const ClaimFundResult& reply);

  Handle<Layout> view_;
  FundTrack track_;
  DlgSlot allDays_{*this};
};

}  // namespace app
