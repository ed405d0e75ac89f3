#include "app/Dlgs/Adventure/AdvListDlg.h"

namespace app {

// Not built yet.
AdvListDlg::AdvListDlg(Handle<HubHost>) {}

}  // namespace app
