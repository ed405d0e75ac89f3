/*
 * Walks from the hub to the family's dialogs: its road, profile and settings, the choice of a
 * spouse, the hall and the heirs. Nearly all the screens load the hub past the tutorial and reach
 * their subject by tapping, so each depends on the orders that prepare the account and on the
 * widget names it taps. Only the starting skills are drawn on a page of their own.
 */
#include "app/Dlgs/Cards/InitTianfuUnit.h"
#include "tools/look/Openers.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

// The tutorial is passed first, so that no step of it starts over the hub and catches the taps.
void loadHubPastTutorial() {
  passTutorial();
  loadHub();
}

/// What the hub of an account leads to, after some orders and commands.
Screen fromHub(std::string_view name, std::string account, Lines orders, const Lines& steps) {
  // The hub has to be up before anything is tapped, so the wait for it goes ahead of the caller's
  // steps.
  return {.name = name,
          .open = loadHubPastTutorial,
          .account = std::move(account),
          .orders = std::move(orders),
          .steps = joined({"waitfor hubUI"}, steps)};
}

/// After a confession to the first candidate.
Lines married(const Lines& steps) {
  // The given steps begin once "jinru" has appeared. For "hall-entry" the whole run is: waitfor
  // hubUI, wait 1, tap biaobai, waitfor jinru, wait 0.3, tap jinru.
  return joined({"wait 1", "tap biaobai", "waitfor jinru", "wait 0.3"}, steps);
}

void showStartingSkills() {
  Page& page = Page::open();
  page.heading("InitTianfuUnit");
  page.show<InitTianfuUnit>("active", 301, 1);
  page.show<InitTianfuUnit>("selected", 307, 3).SetSelected(true);
  page.show<InitTianfuUnit>("passive", 555, 2);
  page.show<InitTianfuUnit>("profession", 201, 1);
}

const Screens kScreens{
    fromHub("first-hero-intro", "xinren", {}, {}),
    fromHub("first-hero", "xinren", {}, {"tap Panel_15"}),
    fromHub("family-road", "linhai", {}, {"tap jiazuhuizhang"}),
    fromHub("family-road-new", "xinren", {"found", "progress 3"}, {"tap jiazuhuizhang"}),
    fromHub("family-profile", "linhai", {}, {"tap jiazuhuizhang", "wait 0.3", "tap biaoqian2"}),
    fromHub("family-settings", "linhai", {}, {"tap jiazuhuizhang", "wait 0.3", "tap biaoqian3"}),
    fromHub("spouses", "linhai", {"suitors"}, {}),
    fromHub("spouses-none", "linhai", {"suitors 0"}, {}),
    fromHub("spouse-summon", "linhai", {"suitors"}, {"wait 1", "tap zhaohuan"}),
    fromHub("hall-offer", "linhai", {"suitors"}, married({})),
    fromHub("hall-offer-no-profession", "xinren", {"found", "progress 3", "suitors"}, married({})),
    fromHub("hall-entry", "linhai", {"suitors"}, married({"tap jinru"})),
    fromHub("dismissal", "linhai", {"suitors"}, married({"tap likai"})),
    fromHub("heirs", "linhai", {"suitors"},
            married({"tap jinru", "waitfor yingxiongming", "tap jinruyuanlaohui"})),
    fromHub("heirs-left-over", "linhai", {"children 2"}, {}),
    fromHub("heirs-cards", "linhai", {"children"}, {"wait 0.3", "tap zisi6", "tap kabutton"}),
    {"starting-skills", showStartingSkills},
};

}  // namespace

}  // namespace look
