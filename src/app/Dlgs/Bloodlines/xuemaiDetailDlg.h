#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

struct XuemaiInfo;

/// One bloodline, to be unlocked or raised. Only the library opens it, which no screen opens.
class xuemaiDetailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(const XuemaiInfo& bloodline);

 private:
  void showLevel(const XuemaiInfo& bloodline);

  Handle<Layout> view_;
  bool raising_ = false;  ///< from a request to its success
};

}  // namespace app
