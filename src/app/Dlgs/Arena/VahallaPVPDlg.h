#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct ArenaOpponent;

/// The result of an arena fight. A tap anywhere returns to the hub.
class VahallaPVPDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(const ArenaOpponent& fight);
};

}  // namespace app
