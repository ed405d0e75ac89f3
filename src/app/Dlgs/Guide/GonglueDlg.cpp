/*
 * Shows a guide whose main panel leads to five topic panels, and whose shortcuts open places in
 * the hub. The counters on it are kept current by a follow on the layout. Two loops wire the
 * buttons from tables, so a new topic or shortcut needs an entry there and its widgets in the
 * layout.
 */
#include "app/Dlgs/Guide/GonglueDlg.h"

#include <algorithm>

#include "app/Base/Follow.h"
#include "app/Data/PlayerData.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr std::string_view kMainPanel = "gonglue";
/// The panels behind the buttons "z1" to "z5".
constexpr std::string_view kTopics[] = {"zuo", "zhishi", "liliang", "caifu", "kejin"};

/// Unless the guide closes itself, it stays until the hub replaces it, and so outlasts a refusal.
constexpr bool kCloses = true;
// clang-format off
constexpr struct Shortcut {
  // Rows are keyed by button, since one place may stand behind several, as MallDraws does behind
  // three.
  std::string_view button;
  HubPlace place;
  // False unless a row names kCloses, so a plain row keeps the guide open when it is tapped.
  bool closes = false;
} kShortcuts[] = {
    {"rwu",        HubPlace::Tasks},
    {"maoxian",    HubPlace::AdventureTab, kCloses},
    {"shendian",   HubPlace::TrialTemple},
    {"moku",       HubPlace::DailyRealm},
    {"pata",       HubPlace::Tower},
    {"rongyao",    HubPlace::Arena},

    {"xunlian",    HubPlace::TrainingCamp},
    {"maoxian2",   HubPlace::HelpBook, kCloses},
    {"tujian",     HubPlace::Bestiary},

    {"xumai1",     HubPlace::FamilyHall},
    {"hz1",        HubPlace::GemShop, kCloses},
    {"qianghua1",  HubPlace::HeroSheet},
    {"zhuangbei1", HubPlace::MallDraws},
    {"jingjie1",   HubPlace::Professions},
    {"suipian1",   HubPlace::MallDraws},

    {"jingmao1",   HubPlace::AdventureTab, kCloses},
    {"mijing1",    HubPlace::ChallengeTab, kCloses},
    {"zhuangbei2", HubPlace::MallGifts},
    {"suipian2",   HubPlace::BuyGold},

    {"maita1",     HubPlace::MallGifts},
    {"zhuangbei3", HubPlace::MallDraws},
    {"weika1",     HubPlace::GoldShop, kCloses},
};
// clang-format on

void showPanel(Layout& view, std::string_view shown) {
  // The main panel is not among kTopics and is switched on its own. Each call sets all six panels,
  // so exactly one is visible afterwards when the name is known.
  view.widget(kMainPanel).setVisible(shown == kMainPanel);
  for (const auto topic : kTopics) view.widget(topic).setVisible(topic == shown);
}

}  // namespace

void GonglueDlg::show(Handle<HubHost> hub) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/gonglueUI.json");
  popIn(view);
  follow(view, [&view] {
    // Counts the tasks whose isGotAward is 0, whether or not they are finished.
    view.text("cishu1").set(int(std::ranges::count(playerdata.getAllTask(), 0, &TaskInfo::isGotAward)));
    view.text("cishu2").set(playerdata.roleInfo.basicInfo.curTiliNum);
    view.text("cishu3").set(playerdata.shendianGateInfo.gateRecode);
  });
  client.sendMsg(ReportGuideOpened{});

  for (int number = 1; const auto topic : kTopics) {
    view.button(concat("z", number)).onClick([&view, topic] { showPanel(view, topic); });
    // The number rises here, after its second use, so that "z1" and "fanhui1" belong to the same
    // topic.
    view.button(concat("fanhui", number++)).onClick([&view] { showPanel(view, kMainPanel); });
  }
  for (const Shortcut& shortcut : kShortcuts) {
    // The reference to the shortcut stays valid after the loop because the table is a constant at
    // namespace scope.
    view.button(shortcut.button).onClick([this, hub, &shortcut] {
      if (shortcut.closes) close();
      hub->open(shortcut.place);
    });
  }
  closeOn(view.button("guanbi"));
}

}  // namespace app
