#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// Summons a spouse candidate of a chosen quality into a slot of the spouse choice, which hears the reply.
class zhaopeiouDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(int slot);

 private:
  void showPrivileges();
  void summon(int quality, bool isFree);

  Handle<Layout> view_;
  DlgSlot curDlg_{*this};
  int slot_ = 0;
};

}  // namespace app
