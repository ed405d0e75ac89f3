/*
 * Reads and raises the state of help pages held in the player data, and sends each raise to the
 * server. A screen moves a page from locked to new, and the button's shake is switched by whether
 * a page is still new.
 */
#include "app/Dlgs/Guide/HelpHints.h"

#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"

namespace app {

namespace {

constexpr Vec2 kShakePlace{35, 35};

bool anyPageIsNew() {
  // Pages count from 1, so index 0 is passed over, just as raiseHelpState() refuses it.
  for (int page = 1; page < std::ssize(playerdata.roleInfo.bootInfo); ++page)
    if (helpState(page) == HelpState::New) return true;
  return false;
}

}  // namespace

HelpState helpState(int page) {
  const auto state = HelpState(playerdata.getTipInfo(page));
  // A stored value other than New or Read counts as Locked.
  return state == HelpState::New || state == HelpState::Read ? state : HelpState::Locked;
}

void raiseHelpState(int page, HelpState state) {
  if (page < 1 || helpState(page) >= state) return;
  playerdata.setTipInfo(page, int(state));
  client.sendMsg(SetHelpHint{page, state});
}

void ShakeHelpIcon(Node& screen, int page, double delay) {
  if (helpState(page) == HelpState::Locked)
    screen.after(delay, [page] { raiseHelpState(page, HelpState::New); });
}

void followHelpHints(Node& button) {
  follow(button, [&button] {
    switchEffect(button, EffectId::HelpShake, anyPageIsNew(), {.at = kShakePlace, .loop = Loop::Forever});
  });
}

}  // namespace app
