#include "app/Dlgs/SettingDlg.h"

#include "app/Common/SoundHelper.h"
#include "app/Data/UserDefault.h"
#include "app/Network/messages/Mall.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kNoRoom = 2;

/// A switch is highlighted while its sound is off.
void showSwitch(Button& button, SoundHelper::Type type) {
  button.setLook(userdefault.getSoundFlag(type) ? Button::Look::Highlighted : Button::Look::Normal);
}

/// Answers whether the sound is off now.
bool flip(Button& button, SoundHelper::Type type) {
  const bool stopped = !userdefault.getSoundFlag(type);
  userdefault.saveSoundFlag(type, stopped);
  showSwitch(button, type);
  return stopped;
}

}  // namespace

void SettingDlg::show(Handle<SettingOwner> owner) {
  BaseDlg::show();
  owner_ = std::move(owner);
  listen<RedeemCodeResult>([this](const RedeemCodeResult& reply) { onRedeemed(reply); });

  Layout& view = addLayout("ui/shezhiUI.json");
  const auto account = userdefault.getUserAccount();
  view.text("z1_1").set(account ? std::to_string(*account) : std::string());
  closeOn(view.button("fanhui"));
  wireSounds(view);
  wirePush(view);
}

void SettingDlg::wireSounds(Layout& view) {
  Button& music = view.button("kaiguan1");
  showSwitch(music, SoundHelper::music);
  music.onClick(
      [this, &music] { flip(music, SoundHelper::music) ? soundhelper.stopAll() : owner_->ResumeMusic(); });

  Button& effects = view.button("kaiguan2");
  showSwitch(effects, SoundHelper::effect);
  effects.onClick([&effects] {
    soundhelper.simplePlayEffect(SoundId::Switch);
    flip(effects, SoundHelper::effect);
  });
}

void SettingDlg::wirePush(Layout& view) {
  const auto showPush = [&view] {
    view.showOnly(userdefault.getTuisongFlag() ? "kai" : "guan", {"kai", "guan"});
  };
  for (auto [name, push] : {std::pair{"kai", 0}, std::pair{"guan", 1}}) {
    view.button(name).onClick([showPush, push = push] {
      userdefault.saveTuisongFlag(push);
      showPush();
    });
  }
  showPush();
}

void SettingDlg::onRedeemed(const RedeemCodeResult& reply) {
  if (reply.result == 0) return owner_->DisMijingItems(reply.items, *this);
  toast.tip(reply.result == kNoRoom ? "j131" : "j167");
}

}  // namespace app
