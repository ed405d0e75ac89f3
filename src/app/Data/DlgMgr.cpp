#include "app/Data/DlgMgr.h"

namespace app {

DlgMgr dlgmgr;

}  // namespace app
