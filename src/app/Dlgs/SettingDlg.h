#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "app/Dlgs/BaseDlg.h"

namespace app {

struct RewardItem;
struct RedeemCodeResult;

/// What the settings dialog asks of the screen that opened it.
class SettingOwner {
 public:
  virtual ~SettingOwner() = default;
  /// Music was switched on again.
  virtual void ResumeMusic() = 0;
  /// Shows rewards over `parent`. A screen that has none to show does nothing.
  virtual void DisMijingItems(const std::vector<RewardItem>& /*items*/, Node& /*parent*/,
                              std::string_view /*text*/ = {}) {}
};

/// The player's switches: music, effects, push notices.
class SettingDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<SettingOwner> owner);

 private:
  void wirePush(Layout& view);
  void onRedeemed(const RedeemCodeResult& reply);

  Handle<SettingOwner> owner_;
};

}  // namespace app
