#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct DriftingParcel;

/// A parcel of cards that other families have left, of which the player may take one.
class PresentCardDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(int mapID, const DriftingParcel& parcel);
};

}  // namespace app
