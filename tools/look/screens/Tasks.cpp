#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StepIds.h"
#include "app/Dlgs/Mail/ChatBar.h"
#include "app/Main/MainLayer.h"
#include "platform/scene/Stage.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

using Lines = std::vector<std::string>;

template <HubPlace place>
void fromHub() {
  MainLayer& hub = stage.scene().add<MainLayer>();
  look::afterLoading();
  hub.open(place);
}

void openWithClaimStep() {
  playerdata.setYindaoFlag(StepId::TaskClaim, 0);
  fromHub<HubPlace::Tasks>();
}

template <HubPlace place>
look::Screen full(std::string_view name, Lines steps = {}, Lines orders = {}) {
  steps.insert(steps.begin(), "wait 0.3");
  return {.name = name, .open = fromHub<place>, .orders = std::move(orders), .steps = std::move(steps)};
}

template <HubPlace place>
look::Screen ofNewFamily(std::string_view name, Lines steps = {}) {
  look::Screen screen = full<place>(name, std::move(steps), {"found"});
  screen.open = [] {
    passTutorial();
    fromHub<place>();
  };
  screen.account = "xinren";
  return screen;
}

void showChatBar() {
  Node& lanes = stage.scene().add<Node>().setSize({720, 260}).dock({0.5, 0.8});
  static Handle<ChatBar> bar;
  bar = stage.scene().add<ChatBar>(ChatBar::Owner{[] { bar->slide(true); }, [] { bar->slide(false); }}, lanes,
                                   true);
}

look::Screen chat(std::string_view name, Lines steps) {
  return {
      .name = name,
      .open = showChatBar,
      .orders = {"say 有人打过千年树人吗[4.png]", "say 带上火焰卡[7.png]就好", "say <div>这不是标记</div>"},
      .steps = std::move(steps)};
}

using enum HubPlace;

const look::Screens kScreens{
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
