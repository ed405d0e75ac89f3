/*
 * Takes a picture in data of what a screen shows, removes the screen, opens it again and reports
 * where the two differ. Both checks go the same way: leave dialogs as a player would, wait for
 * rest, record the looks, open anew, wait again and compare. An empty answer means that nothing
 * differs or that no fair comparison was possible; the caller cannot tell which.
 */
#include "tools/monkey/Reopening.h"

#include <algorithm>
#include <typeinfo>

#include "app/Dlgs/BaseDlg.h"
#include "app/Main/HubView.h"
#include "app/Main/MainLayer.h"
#include "platform/base/Trace.h"
#include "platform/widgets/Button.h"
#include "tools/monkey/Fingers.h"
#include "tools/monkey/Looks.h"
#include "tools/monkey/Records.h"
#include "tools/session/Session.h"

namespace monkey {

using namespace app;

namespace {

// Bounds the loop in leaveDialogs, as a dialog that refuses to go would otherwise hold it for
// ever.
constexpr int kMostDialogs = 5;

int openDialogs() {
  const auto isDialog = [](const Node* node) { return dynamic_cast<const BaseDlg*>(node) != nullptr; };
  return int(std::ranges::count_if(stage.scene().children(), isDialog));
}

// Equality looks at the path alone, so a tab that has moved on the reopened dialog still counts as
// the same.
struct Tab {
  std::string path;
  Vec2 point;
  bool operator==(const Tab& other) const { return path == other.path; }
};

bool has(const std::vector<Tab>& tabs, const Tab& tab) {
  return std::ranges::count(tabs, tab) > 0;
}

/// The chosen tabs, the outer ones first.
std::vector<Tab> chosenTabs(const Node& around) {
  std::vector<Tab> tabs;
  // A hidden node hides all below it, so nothing in there counts as chosen.
  if (!around.visible()) return tabs;
  const auto* button = dynamic_cast<const Button*>(&around);
  // A chosen tab is a button that is disabled and yet drawn highlighted.
  if (button && !button->enabled() && button->look() == Button::Look::Highlighted)
    tabs.push_back({player::pathOf(around), around.screenBox().center()});
  for (const auto& child : around.drawnChildren())
    std::ranges::move(chosenTabs(*child), std::back_inserter(tabs));
  return tabs;
}

// Removes the dialogs without asking them, unlike leaveDialogs, which goes through the player's
// taps.
void closeDialogs() {
  while (auto* dialog = onScene<BaseDlg>()) dialog->remove();
}

}  // namespace

std::string Reopening::checkHub() const {
  leaveDialogs(0);
  auto* old = onScene<MainLayer>();
  if (!old || onScene<BaseDlg>()) return {};
  const Looks shown = looksOf(old->view());
  // The looks and the page have to be read before the removal, as `old` must not be used after it.
  const HubArea page = old->view().page();
  old->remove();
  MainLayer& hub = stage.scene().add<MainLayer>();
  closeDialogs();  // an arrival may open some
  hub.view().setTabState(page);
  rest_();
  const Looks anew = looksOf(hub.view());
  return isInLesson(shown) || isInLesson(anew) ? "" : differences(shown, anew);
}

std::string Reopening::checkDialog() const {
  leaveDialogs(1);
  if (openDialogs() != 1) return {};
  const Node& old = *onScene<BaseDlg>();
  const std::string name = readableName(typeid(old).name()), records = recordsOf(account_);
  const std::vector<Tab> tabs = chosenTabs(old);
  const Looks shown = looksOf(old);
  closeDialogs();
  if (!fingers_.reenter()) return {};
  rest_();
  const Node* anew = onScene<BaseDlg>();
  if (!anew || readableName(typeid(*anew).name()) != name) return {};
  // Outer tabs come first, because tapping one may bring up the inner ones. Hence the chosen tabs
  // are gathered afresh for each.
  for (const Tab& tab : tabs)
    if (!has(chosenTabs(*anew), tab) && fingers_.tapAgain(tab.path, tab.point)) rest_();
  // The player may have turned to another page, and a visit may change the records.
  const bool isSame = std::ranges::equal(tabs, chosenTabs(*anew)) && recordsOf(account_) == records;
  return isSame && showSamePage(shown, looksOf(*anew)) ? differences(shown, looksOf(*anew)) : "";
}

/// Goes back as the player would. Some dialogs let him go only when he has made a choice.
void Reopening::leaveDialogs(int but) const {
  dismissRewards();
  for (int tries = 0; openDialogs() > but && tries < kMostDialogs; ++tries) {
    fingers_.leave();
    dismissRewards();
  }
}

void Reopening::dismissRewards() const {
  do {
    rest_();
  } while (fingers_.dismiss());
}

}  // namespace monkey
