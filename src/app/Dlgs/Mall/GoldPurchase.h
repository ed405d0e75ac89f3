#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Offers a bag of gold for gems. The hub shows the tip for the reply, whoever has asked.
BaseDlg& offerGold(DlgSlot& slot);

}  // namespace app
