#pragma once
#include <string>

#include "app/Dlgs/BaseDlg.h"

namespace app {

enum class Agreement { Privacy = 1, User = 2, Age = 3 };

/// Shows what the player agrees to, before any data sheet is loaded.
class HelpDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Agreement kind);
};

/// The text of an agreement, joined from its sheet; empty without one.
std::string agreementText(Agreement kind);

}  // namespace app
