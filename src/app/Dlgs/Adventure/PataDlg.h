#pragma once
#include "app/Common/Config/MapTables.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

/// The endless tower: the floors cleared, its checkpoints and the way in.
class PataDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit PataDlg(Shade) : BaseDlg(Shade::Dark) {}

  void show();

 private:
  Task buildFloors(Row<MapRow> gate);

  Handle<Layout> view_;
};

}  // namespace app
