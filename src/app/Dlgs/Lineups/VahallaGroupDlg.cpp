/*
 * Opens the shared editor for the defence and swaps the attack widgets for the defence ones.
 */
#include "app/Dlgs/Lineups/VahallaGroupDlg.h"

#include "platform/widgets/Layout.h"

namespace app {

void VahallaGroupDlg::show() {
  Layout& view = showLineup(LineupKind::Defence);
  view.hide("attackTitle").hide("versus").hide("opponents").hide("kaishi");
  view.show("defenceTitle").show("defenceHint").show("defenceNote");
  // With "kaishi" hidden, "xia" moves to the middle and keeps its height.
  Widget& onlyButton = view.widget("xia");
  onlyButton.setPosition({view.size().x / 2, onlyButton.position().y});
}

}  // namespace app
