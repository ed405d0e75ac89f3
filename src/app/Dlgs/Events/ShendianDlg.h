#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct MazeElementRow;

/// The offering at a shrine, which buys the hero a buff.
class ShendianDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// `onEnd` is called once, as the dialog closes.
  void show(const MazeElementRow& shrine, std::function<void(bool offered)> onEnd);
};

}  // namespace app
