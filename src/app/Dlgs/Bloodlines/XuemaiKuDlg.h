#pragma once
#include <vector>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Bloodlines/XuemaiUnit.h"
#include "app/Dlgs/Controls/Selection.h"

namespace app {

struct DrawBloodlineResult;

/// The family's bloodlines, and the draw that brings their fragments. No screen opens it.
class XuemaiKuDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  /// Builds the cells of the bloodlines anew.
  void UpdateCitiaoInfo();
  void ClickCurXuemai(XuemaiUnit& cell);
  void onDrawn(const DrawBloodlineResult& reply);

  Handle<Layout> view_;
  std::vector<Handle<XuemaiUnit>> cells_;
  Selection<XuemaiUnit, &XuemaiUnit::setSelectKuang> selected_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
