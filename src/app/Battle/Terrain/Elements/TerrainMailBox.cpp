/*
 * Leaves only if the dialog reports use; otherwise the box stays.
 */
#include "app/Battle/Terrain/Elements/TerrainMailBox.h"

#include "app/Dlgs/Events/MailBoxDlg.h"

namespace app {

void TerrainMailBox::custom() {
  TerrainElement::custom();
  curDlg_.open<MailBoxDlg>(Shade::None, [this](bool used) {
    if (used) makeDelayDestory();
  });
}

}  // namespace app
