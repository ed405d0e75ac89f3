#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Events/MonsterSummary.h"

namespace app {

/// What the player learns about a monster that he taps: its numbers, weak points, buffs and skills.
class MosterInfoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(const MonsterSummary& monster);
};

}  // namespace app
