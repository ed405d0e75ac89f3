#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct JieSuoRow;

/// Tells the player which gate opens a feature that he has tapped too early.
class JiesuoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(const JieSuoRow& feature);
};

/// Whether the player is past the gate of a feature. One without a row is open.
bool Is2OpenLevel(int featureID);
/// The same for a tap, and more than a query: for a closed feature it opens `JiesuoDlg`.
bool IsOpenLevel(int featureID);

}  // namespace app
