#include "app/Dlgs/Events/PresentCardDlg.h"

#include "app/Network/messages/RunEvents.h"

namespace app {

void PresentCardDlg::show(int /*mapID*/, const DriftingParcel& /*parcel*/) {
  // Not built yet.
  BaseDlg::show();
  close();
}

}  // namespace app
