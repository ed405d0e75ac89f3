#pragma once
#include <memory>

#include "app/Dlgs/BaseDlg.h"

namespace app {

class HeroData;
struct SpouseInfo;

/// The choice of the heir. It closes only when one is chosen.
class ChildrenDisplayDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Without parents when the choice was left over from an earlier visit.
  void show(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse);
};

}  // namespace app
