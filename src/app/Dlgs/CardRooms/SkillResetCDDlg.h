#pragma once
#include <memory>
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardCell.h"

namespace app {

/// Lets the player choose one of his cooling cards, which is then ready again.
class SkillResetCDDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(const std::vector<std::shared_ptr<SkillCardInfo>>& cooling);

 private:
  CardSelection selected_;
};

}  // namespace app
