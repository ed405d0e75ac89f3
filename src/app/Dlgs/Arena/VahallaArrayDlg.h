#pragma once
#include "app/Dlgs/Lineups/LineupDlg.h"

namespace app {

struct StartArenaFightResult;

/// Sets the attack line-up face to face with the defence of `herodatamgr.EmenyInfo`, and starts the fight.
class VahallaArrayDlg : public LineupDlg {
 public:
  using LineupDlg::LineupDlg;

  void show();

 private:
  void showStrength(Layout& view, int zhenXingID, int64_t power) override;
  void startFight();
  void onFightDecided(const StartArenaFightResult& reply);

  LineupFigures defenders_;
};

}  // namespace app
