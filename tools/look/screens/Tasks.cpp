/*
 * Opens the places of the hub and the chat bar. The function templates full and ofNewFamily build
 * the table entries for a place, on the default account or on a new one, and both go through
 * fromHub. The chat bar is set on the current scene by itself, with messages sent beforehand by
 * orders.
 */
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Mail/ChatBar.h"
#include "app/Main/MainLayer.h"
#include "platform/scene/Stage.h"
#include "tools/look/Openers.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

template <HubPlace place>
void fromHub() {
  openHub().open(place);
}

void openWithClaimStep() {
  // Must come before the hub opens, so that the claim step is already pending when the tasks
  // appear.
  leavePending({StepId::TaskClaim});
  fromHub<HubPlace::Tasks>();
}

template <HubPlace place>
Screen full(std::string_view name, const Lines& steps = {}, Lines orders = {}) {
  // The short wait precedes the caller's steps, so "tap zhuxian" is played as "wait 0.3", then
  // "tap zhuxian".
  return {.name = name,
          .open = fromHub<place>,
          .orders = std::move(orders),
          .steps = joined({"wait 0.3"}, steps)};
}

template <HubPlace place>
Screen ofNewFamily(std::string_view name, const Lines& steps = {}) {
  Screen screen = full<place>(name, steps, {"found"});
  // Replaces the opener from full, because a new family has to pass the tutorial before the hub
  // opens. The place is a template argument, so the lambda captures nothing.
  screen.open = [] {
    passTutorial();
    fromHub<place>();
  };
  screen.account = "xinren";
  return screen;
}

void showChatBar() {
  Node& lanes = stage.scene().add<Node>().setSize({720, 260}).dock({0.5, 0.8});
  // Static, because the bar's callbacks run after this function has returned. They are also made
  // before the bar exists, and find it through this handle once the assignment below is done.
  static Handle<ChatBar> bar;
  bar = stage.scene().add<ChatBar>(ChatBar::Owner{[] { bar->slide(true); }, [] { bar->slide(false); }}, lanes,
                                   true);
}

Screen chat(std::string_view name, Lines steps) {
  return {
      .name = name,
      .open = showChatBar,
      .orders = {"say 有人打过千年树人吗[4.png]", "say 带上火焰卡[7.png]就好", "say <div>这不是标记</div>"},
      .steps = std::move(steps)};
}

using enum HubPlace;

const Screens kScreens{
    full<Tasks>("tasks"),
    full<Tasks>("tasks-main", {"tap zhuxian"}),
    ofNewFamily<Tasks>("tasks-new"),
    {"tasks-tutorial", openWithClaimStep},
    full<TrialTrack>("trial-track"),
    ofNewFamily<TrialTrack>("trial-track-empty"),
    full<Achievements>("achievements"),
    ofNewFamily<Achievements>("achievements-empty"),
    full<SignIn>("events"),
    full<SignIn>("sign-in", {"tap yuekaUI/qiandao"}),
    ofNewFamily<SignIn>("sign-in-new", {"tap yuekaUI/qiandao"}),
    full<Mail>("mail"),
    full<Mail>("mail-detail", {"tap rongqi/1"}),
    ofNewFamily<Mail>("mail-empty"),
    chat("chat-folded", {"wait 1"}),
    chat("chat-typing", {"tap liaotian", "wait 0.2", "type TextField_11 我也去"}),
    chat("chat-emoticons",
         {"tap liaotian", "wait 0.2", "type TextField_11 我也去", "tap biaoqing", "tap bq/1"}),
};

}  // namespace

}  // namespace look
