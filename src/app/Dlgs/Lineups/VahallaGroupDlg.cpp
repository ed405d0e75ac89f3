#include "app/Dlgs/Lineups/VahallaGroupDlg.h"

#include "platform/widgets/Layout.h"

namespace app {

void VahallaGroupDlg::show() {
  Layout& view = showLineup(LineupKind::Defence);
  view.hide("attackTitle").hide("opponents").hide("kaishi");
  view.show("defenceTitle").show("defenceNote");
}

}  // namespace app
