#include "app/Dlgs/Mail/MailDlg.h"

namespace app {

// Not built yet.
void MailDlg::show() {
  BaseDlg::show();
  close();
}

}  // namespace app
