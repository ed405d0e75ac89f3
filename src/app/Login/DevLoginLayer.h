#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/SettingDlg.h"
#include "app/Login/LoginLayer.h"
#include "platform/widgets/Layout.h"

namespace app {

class HotUpdateDlg;

/// The login screen: logo, consent, intro, on the first showing the search for updates, then the login.
class DevLoginLayer : public LoginLayer, public SettingOwner {
 public:
  DevLoginLayer(std::function<void(int mapID)> enter, bool isFirstLogin);

  /// The update check is over, whatever it found: the player may log in.
  void JumpCheckUpdate();
  /// The player agreed to the terms, or refused them, which ends the program.
  void GreeYinsi();
  void NOGreeYinsi();

  void ResumeMusic() override;

 private:
  void onAccepted() override;
  void buildView();
  void showVersion();
  void playLogo();
  void askConsent();
  void playIntro();
  void onIntroShown();
  void confirm();
  void directLogin();

  bool isFirstLogin_;
  Handle<Layout> view_;
  Handle<HotUpdateDlg> update_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
