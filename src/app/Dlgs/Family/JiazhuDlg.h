#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Hosts/HubHost.h"

namespace app {

struct SaveFamilyNameResult;

/// The page of the family's head: the family road, name, badge and counters, and the settings.
class JiazhuDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub);

 private:
  void wireProfile();
  void selectAHuizhang(int id);
  void showBadge();
  /// Shows name and badge as the player's record has them.
  void showSaved();
  void editName();
  void save();
  void onSaved(const SaveFamilyNameResult& reply);

  void wireSettings();

  Handle<HubHost> hub_;
  Handle<Layout> view_;
  Tabs tabs_;
  int huizhangID_ = 0;  ///< as chosen on the page
};

}  // namespace app
