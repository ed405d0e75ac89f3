#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The story of a chapter.
class GuanDetail : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(int chapter);
};

}  // namespace app
