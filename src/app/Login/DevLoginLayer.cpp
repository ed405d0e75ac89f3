/*
 * Runs the login screen as a chain of callbacks: the constructor builds the layout, starts the
 * music and plays the logo, whose end leads to the consent question, then to the intro, then to
 * the form, with the update dialog on a first login. The confirm buttons store the typed account
 * and call the base class's login(), which reads it back from the same storage. view_ doubles as
 * the sign that the screen is still asking for a login: onAccepted() empties it, and later steps
 * of the chain check it and stop.
 */
#include "app/Login/DevLoginLayer.h"

#include "app/Data/UserDefault.h"
#include "app/Dlgs/HelpDlg.h"
#include "app/Jni/JniUtil.h"
#include "app/Login/HotUpdateDlg.h"
#include "app/Login/YinsiGonggao.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/animation/Effect.h"
#include "platform/animation/Skeletons.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"
#include "platform/widgets/TextField.h"

namespace app {

namespace {

constexpr char kLogo[] = "animations/gui/vyrn/vyrn";
constexpr char kIntro[] = "animations/gui/kaichangdonghua2/kaichangdonghua2";
constexpr char kMusic[] = "sound/login_bgm.mp3";
constexpr char kClick[] = "sound/anniu.mp3";
constexpr double kCurtain = 0.4;       ///< seconds in which the logo's background fades
constexpr double kUpdateHeight = 550;  ///< of the update dialog over the screen's lower edge
constexpr std::string_view kConsentFirstTip = "j169";
constexpr std::string_view kConfirmButtons[] = {"queren", "queren1"};
constexpr std::string_view kControls[] = {"account", "diban2", "diban3", "xieyi", "nianling", "shezhi"};

/// The phone's host knows the account: nothing is typed here.
bool hostAsks() {
  return settings.device == Device::Phone && settings.hostLogin();
}

/// The first armature of an animation file, or one that does nothing but report its end.
std::string firstArmature(std::string_view stem) {
  // The file has to be loaded before its armatures can be listed.
  skeletons.load(stem);
  const auto names = skeletons.armatures(stem);
  return names.empty() ? std::string() : names.front();
}

}  // namespace

// On the Windows desktop the first-login flag is dropped, so onIntroShown() opens no update dialog
// there and leaves the confirm buttons alone.
DevLoginLayer::DevLoginLayer(std::function<void(int)> enter, bool isFirstLogin)
    : LoginLayer(std::move(enter)), isFirstLogin_(isFirstLogin && settings.device != Device::WindowsDesktop) {
  client.isEnterGameScence = false;
  // Comes before playLogo(), which takes its panel from view_.
  buildView();
  ResumeMusic();
  playLogo();
}

void DevLoginLayer::buildView() {
  Layout& view = add<Layout>("ui/dengluUI.json");
  view.center();
  view_ = view;
  showVersion();
  // With nothing stored yet, both fields start empty.
  view.field("zhanghao").set(userdefault.getUserName().value_or(""));
  view.field("mima").set(userdefault.getUserPsw().value_or(""));

  for (auto name : kConfirmButtons) view.button(name).onClick([this] { confirm(); });
  view.button("shezhi").onClick([this] { curDlg_.open<SettingDlg>(Shade::None, *this); });
  view.widget("yonghu").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::User); });
  view.widget("yinsi").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::Privacy); });
  view.widget("nianling").onClick([] { openDlg<HelpDlg>(Shade::Dark, Agreement::Age); });
}

void DevLoginLayer::showVersion() {
  view_->text("banhao").set(Json::parse(files.read("version.manifest"))["version"].text());
}

void DevLoginLayer::playLogo() {
  auto& logo = view_->panel("texiao2").add<Effect>(firstArmature(kLogo));
  logo.center();
  logo.playOnce({}, [this] { askConsent(); });
}

// Runs when the logo has ended. A stored flag of 1 means that GreeYinsi() has run before, so the
// intro follows at once; with any other value the intro waits for the player's answer.
void DevLoginLayer::askConsent() {
  if (!view_) return;
  // The panel is only faded, not removed, so its touch is switched off as well.
  view_->panel("texiao2").setTouchable(false).run(fadeOut(kCurtain));
  view_->show("xieyi");
  if (userdefault.getFirstLoginFlag() == 1) return playIntro();
  openDlg<YinsiGonggao>(Shade::Dark, *this);
}

void DevLoginLayer::GreeYinsi() {
  // Stored before the intro starts: from now on confirm() lets the player through, and the next
  // start passes over the question.
  userdefault.saveFirstLoginFlag(1);
  playIntro();
}

void DevLoginLayer::NOGreeYinsi() {
  stage.quit();
}

// Plays the opening clip once, then adds a second effect of the same armature that loops the
// resting clip. The callback holds its own copy of the name, since the local one is gone when the
// clip ends.
void DevLoginLayer::playIntro() {
  if (!view_) return;
  const std::string armature = firstArmature(kIntro);
  auto& intro = view_->panel("texiao").add<Effect>(armature);
  intro.center();
  intro.playOnce("kaishi", [this, armature] {
    // The login may have been accepted while the clip ran; then neither the loop nor the form is
    // wanted any more.
    if (!view_) return;
    auto& rest = view_->panel("texiao").add<Effect>(armature);
    rest.center();
    rest.play("chixu", Loop::Forever);
    onIntroShown();
  });
}

void DevLoginLayer::onIntroShown() {
  view_->show(settings.device == Device::WindowsDesktop ? "diban2" : "diban3");
  view_->widget("account").setVisible(!hostAsks());
  if (!isFirstLogin_) return;
  // With the buttons hidden, no login can be started from them during the update check.
  // JumpCheckUpdate() brings them back.
  for (auto name : kConfirmButtons) view_->hide(name);
  auto& update = openDlg<HotUpdateDlg>(Shade::None, *this);
  update.setPosition({0, kUpdateHeight});
  // Only from here on can JumpCheckUpdate() close the dialog, as it does so through this handle.
  update_ = update;
}

// Emptying the handle makes a second call harmless to the dialog. The view is checked only
// afterwards, so the dialog is closed even if the login has been accepted in the meantime.
void DevLoginLayer::JumpCheckUpdate() {
  if (update_) update_->closeDlg();
  update_.reset();
  if (!view_) return;
  for (auto name : kConfirmButtons) view_->show(name);
}

// Picks the way to log in. On a phone whose host knows the account, the host is asked and the form
// is not read; on another phone the server changes from the constructor's devServer to
// loginServer; other devices keep the server they have.
void DevLoginLayer::confirm() {
  if (userdefault.getFirstLoginFlag() == 0) return toast.tip(kConsentFirstTip);
  if (settings.device == Device::Phone) {
    if (hostAsks()) return jniutil.callJavaCallbackLogin();
    server = settings.loginServer;
  }
  directLogin();
}

void DevLoginLayer::directLogin() {
  soundhelper.simplePlayEffectPath(kClick);
  // Both fields go to the storage first because login() takes the account from there, not from the
  // form.
  userdefault.saveUserName(view_->field("zhanghao").get());
  userdefault.saveUserPsw(view_->field("mima").get());
  login();
}

// Called by the base class after the login server's yes and before the gateway is contacted. On a
// repeated call view_ is already empty and nothing happens.
void DevLoginLayer::onAccepted() {
  if (!view_) return;
  curDlg_.close();
  for (auto name : kControls) view_->hide(name);
  view_->show("jinru");
  // The background stays until the next scene; the remaining steps of the intro are skipped.
  view_.reset();
}

void DevLoginLayer::ResumeMusic() {
  soundhelper.simplePlaySoundPath(kMusic);
}

}  // namespace app
