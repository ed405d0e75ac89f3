#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// A fund: rewards by the day for those who hold its privilege.
class JiJinDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// By their privileges.
  enum class Fund { Heroes = 8, Family = 9 };
  void show(Fund fund);
};

}  // namespace app
