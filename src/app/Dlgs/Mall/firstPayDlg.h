#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "app/Network/messages/Mall.h"

namespace app {

class LevelAwardUnit;

/// The gift for the first top-up. Until the server unlocks it, the dialog leads to the mall.
class firstPayDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Leaving by either button finishes the step of the tutorial that opens this dialog.
  void show(Handle<HubHost> hub);

 private:
  Handle<Layout> view_;
  std::vector<Handle<LevelAwardUnit>> unitus_;
};

}  // namespace app
