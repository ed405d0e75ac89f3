#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct UseQuickIdleResult;

/// Idle rewards without the wait: the free use, or a refresh for gems.
class QuikyGuajiDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void onCmdQuickIdle(const UseQuickIdleResult& reply);

  Handle<Layout> view_;
};

}  // namespace app
