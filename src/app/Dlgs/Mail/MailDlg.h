#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The mailbox.
class MailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();
};

}  // namespace app
