#pragma once
#include "app/Dlgs/CommonDlg.h"

namespace app {

/// The mail box of the maze. No message carries mail into a run, so it is always empty.
class MailBoxDlg : public CommonDlg {
 public:
  using CommonDlg::CommonDlg;

  /// `onEnd` is called as the dialog closes.
  void show(std::function<void(bool used)> onEnd) {
    CommonDlg::show("信箱里空空如也。", [onEnd = std::move(onEnd)] { onEnd(false); }, {}, Buttons::Confirm);
  }
};

}  // namespace app
