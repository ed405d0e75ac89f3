/*
 * Wires the sound switches and the account line into a view handed in by the caller, and turns the
 * reply to a redeem code into a yes or a tip. The stored flag is what the switches share: it is
 * true while a sound is off, and a switch is redrawn from it after each flip. The view must
 * already hold the named widgets.
 */
#include "app/Dlgs/SettingParts.h"

#include "app/Data/UserDefault.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Mall.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kInvalidCodeTip = "j167";

/// A switch is highlighted while its sound is off.
void showSwitch(Button& button, SoundHelper::Type type) {
  button.setHighlighted(userdefault.getSoundFlag(type));
}

/// Answers whether the sound is off now.
bool flip(Button& button, SoundHelper::Type type) {
  const bool stopped = !userdefault.getSoundFlag(type);
  userdefault.saveSoundFlag(type, stopped);
  showSwitch(button, type);
  return stopped;
}

}  // namespace

void showAccountID(Widget& view) {
  const auto account = userdefault.getUserAccount();
  view.text("z1_1").set(account ? std::to_string(*account) : std::string());
}

void wireSoundSwitches(Widget& view, std::function<void()> resumeMusic, std::optional<int> clickSound) {
  Button& music = view.button("kaiguan1");
  showSwitch(music, SoundHelper::music);
  music.onClick([&music, resumeMusic = std::move(resumeMusic)] {
    // Once the music is off, playback stops. Otherwise `resumeMusic` runs, so it must not be
    // empty: calling an empty std::function throws.
    flip(music, SoundHelper::music) ? soundhelper.stopAll() : resumeMusic();
  });

  Button& effects = view.button("kaiguan2");
  showSwitch(effects, SoundHelper::effect);
  effects.onClick([&effects, clickSound] {
    if (clickSound) soundhelper.simplePlayEffect(*clickSound);
    flip(effects, SoundHelper::effect);
  });
}

bool checkRedeemed(const RedeemCodeResult& reply) {
  if (reply.result == GiftOutcome::Claimed) return true;
  toast.tip(reply.result == GiftOutcome::NoRoom ? TipKey::WarehouseFull : kInvalidCodeTip);
  return false;
}

}  // namespace app
