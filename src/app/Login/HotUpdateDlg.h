#pragma once
#include <memory>

#include "app/Dlgs/BaseDlg.h"
#include "platform/update/Updater.h"

namespace app {

class DevLoginLayer;

/// Looks for newer game files, asks before it fetches them, and shows how far it is. Whatever fails, the
/// player goes on with the files that are there; only his own "no" to an update keeps him out.
class HotUpdateDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<DevLoginLayer> login);
  void closeDlg();

 private:
  void onUpdateEvent(UpdateEvent event, double percent);
  void showProgress(double percent);
  void askPlayer();
  void skipToLogin();
  void finish();

  Handle<DevLoginLayer> login_;
  Handle<Layout> view_;
  std::unique_ptr<Updater> updater_;
};

}  // namespace app
