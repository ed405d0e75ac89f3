#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The picture box of the tutorial.
class YindaoImgDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(int picID, Callback callfuncOK);
};

}  // namespace app
