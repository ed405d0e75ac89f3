#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct MailInfo;

/// The text of a mail and what is attached to it. It tells which button the player chose, then closes.
class MailDetailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(const MailInfo& mail, Callback read, Callback claim);
};

}  // namespace app
