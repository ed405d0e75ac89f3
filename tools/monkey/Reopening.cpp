#include "tools/monkey/Reopening.h"

#include "app/Dlgs/BaseDlg.h"
#include "app/Main/HubView.h"
#include "app/Main/MainLayer.h"
#include "tools/monkey/Fingers.h"
#include "tools/monkey/Looks.h"
#include "tools/session/Session.h"

namespace monkey {

using namespace app;

std::string Reopening::checkHub() const {
  constexpr int kMostDialogs = 5;
  dismissRewards();
  for (int closed = 0; onScene<BaseDlg>(); ++closed) {
    if (closed == kMostDialogs) return {};  // the player has a choice to make first
    fingers_.leave();
    dismissRewards();
  }
  auto* old = onScene<MainLayer>();
  if (!old) return {};
  const Looks shown = looksOf(old->view());
  const HubArea page = old->view().page();
  old->remove();
  MainLayer& hub = stage.scene().add<MainLayer>();
  while (auto* dialog = onScene<BaseDlg>()) dialog->remove();  // what an arrival opens
  hub.view().setTabState(page);
  rest_();
  return differences(shown, looksOf(hub.view()));
}

void Reopening::dismissRewards() const {
  do {
    rest_();
  } while (fingers_.dismiss());
}

}  // namespace monkey
