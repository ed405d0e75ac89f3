#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The advert that comes before a free revive. Any tap closes it.
class GuangGaoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show();
};

}  // namespace app
