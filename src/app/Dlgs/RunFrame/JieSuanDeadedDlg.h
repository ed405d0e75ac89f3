#pragma once
#include "app/Dlgs/RunFrame/SettlementDlg.h"

namespace app {

/// The settlement of a run in which the hero died.
class JieSuanDeadedDlg : public SettlementDlg {
 public:
  using SettlementDlg::SettlementDlg;
  void show(const tagAdventrueCountInfo& statistics, Callback goldCounted);

 private:
  Task raiseTombstone(Handle<Node> place);
};

}  // namespace app
