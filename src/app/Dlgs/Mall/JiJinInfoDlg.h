#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Mall/FundTrack.h"

namespace app {

/// Lists all thirty days of a fund.
class JiJinInfoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Fund fund);
};

}  // namespace app
