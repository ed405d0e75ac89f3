#pragma once
#include "app/Base/BaseLayer.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

/// The chapter map, the hub's third page. It covers the screen below the hub's top bar and tab bar.
class AdvListDlg : public BaseLayer {
 public:
  explicit AdvListDlg(Handle<HubHost> hub);
};

}  // namespace app
