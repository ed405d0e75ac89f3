#pragma once
#include "app/Dlgs/RunFrame/SettlementDlg.h"

namespace app {

/// The settlement of a run that the hero has survived.
class JieSuanDlg : public SettlementDlg {
 public:
  using SettlementDlg::SettlementDlg;
  void show(const tagAdventrueCountInfo& statistics, Callback goldCounted);

 private:
  Task presentTitle();
};

}  // namespace app
